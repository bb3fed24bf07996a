using Zindlewood.Engine;

namespace Zindle;

/// <summary>What is in a gift box. It travels unchanged from the island through the bag to the home island.</summary>
public sealed class IslandGiftData : IRecord
{
    const string General = "General";
    const string Default = "default";

    /// <summary>The kind of creature whose egg is in the box; empty for none.</summary>
    public string eggSkinName = "";
    string giftSkinName = "";

    // The diamonds, as base-2 digits.
    string acc = "0";
    FoodType foodType;
    Island initIsland;
    int unlockDuration;

    public IslandGiftData() { }

    public IslandGiftData(string giftSkin, Island island, int duration) => (giftSkinName, initIsland, unlockDuration) = (giftSkin, island, duration);

    /// <summary>A gift of food, ready at once.</summary>
    public IslandGiftData(Island island, FoodType food)
    {
        (giftSkinName, initIsland, foodType) = (General, island, food);
        DiamondsCount = 2;
    }

    public int DiamondsCount
    {
        get
        {
            var count = 0;
            foreach (var digit in acc)
            {
                if (digit is not ('0' or '1') || count >= 1 << 29)
                    return 0;
                count = count * 2 + (digit - '0');
            }
            return count;
        }
        set => acc = Convert.ToString(Math.Max(0, value), 2);
    }

    public string GiftSkinName
    {
        get
        {
            if (giftSkinName == Default)
                giftSkinName = General;
            return giftSkinName;
        }
    }

    public string EggSkinName
    {
        get => eggSkinName;
        set => eggSkinName = value;
    }

    /// <summary>Seconds to wait on the home island before the box opens.</summary>
    public int Duration
    {
        get => unlockDuration;
        set => unlockDuration = value;
    }

    public FoodType FoodType => foodType;
    public Island Island => initIsland;
    public bool GiveEgg => eggSkinName is not ("" or Default);
    public bool GiveFood => foodType != FoodType.Bottle;

    public void ReduceDiamondAwardCount(int by) => DiamondsCount -= by;

    /// <summary>Takes the food out, once it was granted.</summary>
    public void RemoveFood() => foodType = FoodType.Bottle;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref eggSkinName);
        fields.Field(ref giftSkinName);
        fields.Field(ref acc);
        fields.Choice(ref foodType);
        fields.Choice(ref initIsland);
        fields.Field(ref unlockDuration);
        unlockDuration = Math.Max(0, unlockDuration);
    }
}
