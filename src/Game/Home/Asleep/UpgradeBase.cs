using Zindlewood.Engine;

namespace Zindle;

/// <summary>A picture that an upgrade changes.</summary>
[Asleep]
public sealed class UpgradeTarget(SpriteView? renderer, Sprite sprite)
{
    public SpriteView? TargetRenderer { get => field.OrNull(); } = renderer;
    public Sprite TargetSprite => sprite;
}

/// <summary>One step of an upgrade and its price in diamonds.</summary>
[Asleep]
public sealed class UpgradeObject
{
    public int Price { get; set; }
    public required IReadOnlyList<UpgradeTarget> UpgradeTargets { get; init; }
}

/// <summary>
/// Something that grows more splendid in steps: each one changes some of its pictures. Houses of the home island have only one
/// step, <see cref="Upgrade"/>.
/// </summary>
[Asleep]
public sealed class UpgradeBase : Component
{
    const int NoPrice = -1;

    readonly List<(SpriteView Renderer, Sprite? Sprite)> initialValues = [];
    int lastAppliedTier;

    public IReadOnlyList<UpgradeObject> UpgradeObjects { get; init; } = [];

    int LastTier => UpgradeObjects.Count - 1;

    protected override void OnCreated()
    {
        foreach (var target in UpgradeObjects.SelectMany(static step => step.UpgradeTargets))
            if (target.TargetRenderer is { } renderer)
                initialValues.Add((renderer, renderer.Sprite));
    }

    /// <summary>Adds the changes of a step to those before.</summary>
    public void UpgradeTo(int tier, Action<int>? callback)
    {
        if (UpgradeObjects.Count == 0)
            return;
        lastAppliedTier = Math.Clamp(tier, 0, LastTier);
        foreach (var target in UpgradeObjects[lastAppliedTier].UpgradeTargets)
            if (target.TargetRenderer is { } renderer)
                renderer.Sprite = target.TargetSprite;
            else
                Log.Error("Target Sprite Renderer was not assigned to UpgradeBase", this);
        callback?.Invoke(lastAppliedTier);
    }

    /// <summary>Shows one step alone.</summary>
    public void SetTier(int tier, Action<int>? callback)
    {
        foreach (var (renderer, sprite) in initialValues)
            renderer.Sprite = sprite;
        UpgradeTo(tier, callback);
    }

    public void UpgradeToNextTier(Action<int>? callback)
    {
        if (lastAppliedTier < LastTier)
            UpgradeTo(lastAppliedTier + 1, callback);
    }

    public void SetNextTier(Action<int>? callback)
    {
        if (lastAppliedTier < LastTier)
            SetTier(lastAppliedTier + 1, callback);
    }

    /// <param name="prices">Of the steps after the first one, which is there from the start.</param>
    public void SetTierPrices(IReadOnlyList<int> prices)
    {
        foreach (var (step, price) in UpgradeObjects.Skip(1).Zip(prices))
            step.Price = price;
    }

    public int GetPrice(int tier) => tier > LastTier ? NoPrice : UpgradeObjects[Math.Max(0, tier)].Price;
    public int GetNextTierPrice(int tier) => GetPrice(Math.Max(0, tier) + 1);
}
