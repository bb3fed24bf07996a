using Zindlewood.Engine;

namespace Zindle;

// Plain parts to try out a house with. The houses of the home island are made of Upgrade, ConstructionSite and PriceTag.

/// <summary>Marks a house that stands.</summary>
[Asleep]
public sealed class HouseBuilt : Component;

/// <summary>A plot with a price; the building sites of the home island are <see cref="ConstructionSite"/>.</summary>
[Asleep]
public sealed class HouseConstructionSite : Component
{
    public void Initialize(int price) => GetInChildren<HousePriceTag>()?.Initialize(price);
}

/// <summary>Shows a price on the label below it; the tag that a player taps is <see cref="PriceTag"/>.</summary>
[Asleep]
public sealed class HousePriceTag : Component
{
    public void Initialize(int price) => GetInChildren<WorldLabel>()?.Text = $"{price}";
}

/// <summary>Lets the effect on its object play.</summary>
[Asleep]
public sealed class HouseUpgradeParticles : Component
{
    public void Play() => Get<ParticleView>()?.Play();
}
