using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks a house that stands.</summary>
public sealed class HouseBuilt : Component;

/// <summary>A plot with a price.</summary>
public sealed class HouseConstructionSite : Component
{
    public void Initialize(int price) => GetInChildren<HousePriceTag>()?.Initialize(price);
}

/// <summary>Shows a price on the label below it.</summary>
public sealed class HousePriceTag : Component
{
    public void Initialize(int price) => GetInChildren<WorldLabel>()?.Text = $"{price}";
}

/// <summary>Lets the effect on its object play.</summary>
public sealed class HouseUpgradeParticles : Component
{
    public void Play() => Get<ParticleView>()?.Play();
}
