/*
 * Sets up the tents of the home island and turns the camera to the one found last.
 * HomeIslandManager calls InitActivities during its set-up and, only if HasNews holds, leaves
 * FocusOnDressupGift to a later signal. That method looks up the tent and starts FocusSequence,
 * which sets the flag that turns HasNews false.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The home island's tents. Once, the player is shown that the tent found last has come here too.</summary>
public sealed class HomeDressupHolder : Component
{
    const float LookAfter = .5f, LookSeconds = 2.25f;

    public required IReadOnlyList<DressUpActivity> Activities { get; init; }

    /// <summary>True when there is a tent to show, and none has been shown before.</summary>
    public static bool HasNews =>
        GeneralDataManager.Instance is { IsDressupGiftSequenceShown: false, LastFoundDressupActivity: not (null or "") };

    public void InitActivities()
    {
        foreach (var activity in Activities)
            activity.Initialize();
    }

    public void FocusOnDressupGift()
    {
        // HasNews must hold before this call, as it rules out a missing manager and an empty name.
        // If a lookup fails, no flag changes, so HasNews stays true.
        var name = GeneralDataManager.Instance.LastFoundDressupActivity;
        if (!EnumExtensions.TryParseName<Island>(name, out var island))
            Log.Error($"Failed to parse dressup type from {name}", this);
        else if (Activities.FirstOrDefault(activity => activity.Type == island) is not { } found)
            Log.Error($"Failed to find dressup type for {island}", this);
        else
            StartRoutine(FocusSequence(found));
    }

    IEnumerator<Wait?> FocusSequence(DressUpActivity found)
    {
        using var hold = new Hold(this, Control.Creature | Control.Buttons);
        TempDataManager.Instance.IsShowingDressUpGiftSequence = true;
        // Set before the first wait, so HasNews is false even if the sequence is cut short.
        GeneralDataManager.Instance.IsDressupGiftSequenceShown = true;
        try
        {
            yield return Wait.Until(static () => LoadingCanvas.IsOpen);
            yield return Yielder.Wait(LookAfter);
            yield return CameraController.Instance?.LookAt(found.Owner, ZoomFactors.Close, LookSeconds);
        }
        finally
        {
            TempDataManager.Instance.IsShowingDressUpGiftSequence = false;
        }
    }
}
