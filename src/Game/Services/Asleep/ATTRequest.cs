using Zindlewood.Engine;

namespace Lumoria;

[Asleep]
public delegate void ATTRequestResponse(string status);
[Asleep]
public delegate void ATTStatusResponse(string status);

/// <summary>
/// Asks the player whether he may be recognised in other apps. Only one kind of phone has such a question; here it is never
/// asked, and no callback is called.
/// </summary>
[Asleep]
public static class ATTRequest
{
    public const string ATT_MESSAGE = "By allowing tracking, we'll be able to continue developing the game and improving your in-game experience, including better tailored-ads";

    public const string ATT_CALLBACK_AUTHORIZED = "ATTrackingManagerAuthorizationStatusAuthorized";
    public const string ATT_CALLBACK_DENIED = "ATTrackingManagerAuthorizationStatusDenied";
    public const string ATT_CALLBACK_RESTRICTED = "ATTrackingManagerAuthorizationStatusRestricted";
    public const string ATT_CALLBACK_NOT_DETERMINED = "ATTrackingManagerAuthorizationStatusNotDetermined";
    public const string ATT_CALLBACK_IOS_LOWER_THAN_14 = "iOSVersionLowerThan14";
    public const string ATT_CALLBACK_NOT_SUPPORTED = "ATTrackingManagerNotSupported";

    public static void Request(ATTRequestResponse callback) { }

    public static void GetStatus(ATTStatusResponse callback) { }
}
