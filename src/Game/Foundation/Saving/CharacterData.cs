/*
 * Bundles the creature's separate records into one, so that they are saved together through
 * GameData.SaveCharacter. Describe passes them on for storage, ResetData starts them afresh, and
 * Repair drops values that the game no longer accepts.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What belongs to the player's creature across runs.</summary>
public sealed class CharacterData : ObjectDataBase<CharacterData>
{
    /// <summary>
    /// Fields stand behind the properties because Describe passes them by ref, which a property
    /// doesn't allow.
    /// </summary>
    PlayerData playerData = new();
    CarryingItemsData carryingItemsData = new();
    CharacterDressUpData dressUpData = new();
    DailyBonusData dailyBonusData = new();
    PortalData portalData = new();
    WalletData? walletOfEarlierVersions;

    public PlayerData PlayerData { get => playerData; set => playerData = value; }
    public CarryingItemsData CarryingItemsData { get => carryingItemsData; set => carryingItemsData = value; }
    public CharacterDressUpData DressUpData { get => dressUpData; set => dressUpData = value; }
    public DailyBonusData DailyBonusData { get => dailyBonusData; set => dailyBonusData = value; }
    public PortalData PortalData { get => portalData; set => portalData = value; }

    /// <summary>The balances that character files of earlier versions carried; read once, never written.</summary>
    public WalletData? TakeOldWallet()
    {
        // Cleared as it is handed over, so a second call gives null. GameData takes it even when a
        // wallet file exists and then ignores it.
        var old = walletOfEarlierVersions;
        walletOfEarlierVersions = null;
        return old;
    }

    public override void Describe(RecordFields fields)
    {
        fields.Always.Record(ref playerData);
        fields.Record(ref carryingItemsData);
        fields.Record(ref dressUpData);
        fields.Record(ref dailyBonusData);
        fields.Record(ref portalData);
        fields.FormerRecord(ref walletOfEarlierVersions, "walletData");
    }

    public override void ResetData()
    {
        playerData = new();
        carryingItemsData = new();
        // Marked as formatted, or Repair would throw away what is put in later.
        dressUpData = new() { isFormatted = true };
        dailyBonusData = new();
        portalData = new();
        walletOfEarlierVersions = null;
    }

    protected override void Repair()
    {
        // A creature whose kind was replaced becomes Black, so the player always has a usable one.
        if (HomeConfig.IsPombyTypeWasReplaced(playerData.MainCharType.ToString()))
            playerData.MainCharType = PombyType.Black;
        carryingItemsData.eggs.RemoveAll(egg => !CanHatch(egg.skinName));
        if (!dressUpData.isFormatted)
            dressUpData = new() { isFormatted = true };
    }

    /// <summary>
    /// The name must parse as a PombyType, and that kind must be neither Panda nor replaced. Text
    /// that doesn't parse fails at the first test.
    /// </summary>
    static bool CanHatch(string skin) =>
        EnumExtensions.TryParseName(skin, out PombyType creature) && creature != PombyType.Panda && !HomeConfig.IsPombyTypeWasReplaced(skin);
}
