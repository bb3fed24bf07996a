using Zindlewood.Engine;

namespace Zindle;

/// <summary>The movements of houses that grow by floors.</summary>
[Asleep]
public enum HomeAnimation
{
    JungleDestroyedInactive = 0, JungleDestroyedActive = 1, JungleBuildingFirstFloor = 2, JungleIdleFirstFloor = 3,
    JungleBuildingSecondFloor = 4, JungleIdleSecondFloor = 5, JungleBuildingThirdFloor = 6, JungleIdleThirdFloor = 7,
    DesertDestroyedInactive = 8, DesertDestroyedActive = 9, DesertBuildingFirstFloor = 10, DesertIdleFirstFloor = 11,
    DesertBuildingSecondFloor = 12, DesertIdleSecondFloor = 13, DesertBuildingThirdFloor = 14, DesertIdleThirdFloor = 15,
}

/// <summary>How a floor of a house is built, and how it looks then. The lowest one is a ruin.</summary>
[Asleep]
public sealed record HomeTierAnimation(int Tier, string BuildingAnimation, string IdleAnimation);

/// <summary>The houses of one area.</summary>
[Asleep]
public sealed record HomeIslandsAnimations(HomeType TargetIsland, IReadOnlyList<HomeTierAnimation> Animations)
{
    public string GetActiveAnimationString(int tier) => Find(tier)?.BuildingAnimation ?? "";
    public string GetIdleAnimationString(int tier) => Find(tier)?.IdleAnimation ?? "";

    HomeTierAnimation? Find(int tier) => Animations.FirstOrDefault(floor => floor.Tier == tier);
}

/// <summary>Moves a house that grows by floors.</summary>
[Asleep]
public sealed class HomeAnimations : SpineAnimationBase
{
    const int Ruin = 0;

    public required IReadOnlyList<HomeIslandsAnimations> Areas { get; init; }

    /// <summary>What the figure calls its movements.</summary>
    public IReadOnlyDictionary<HomeAnimation, string> Names { get; init; } = new Dictionary<HomeAnimation, string>();

    HomeIslandsAnimations? Of(HomeType area) => Areas.FirstOrDefault(houses => houses.TargetIsland == area);

    public void PlayIdleAnimation(HomeType area, int tier) => PlayAnimationLoop(Of(area)?.GetIdleAnimationString(tier));

    /// <param name="area">Whose ruin it is.</param>
    /// <param name="isActive">True when the player may build there.</param>
    public void PlayDestroyedAnimation(HomeType area, bool isActive) =>
        PlayAnimationLoop(isActive ? Of(area)?.GetActiveAnimationString(Ruin) : Of(area)?.GetIdleAnimationString(Ruin));

    /// <summary>Builds a floor, calls back, and shows it from then on.</summary>
    public void PlayBuildingAnimation(HomeType area, int tier, Action? callback) =>
        PlayAnimation(Named(Of(area)?.GetActiveAnimationString(tier)), false, 1, callback + (() => PlayIdleAnimation(area, tier)));

    public void PlayAnimationLoop(HomeAnimation animation) => PlayAnimationLoop(GetAnimationString(animation));

    public string GetAnimationString(HomeAnimation animation)
    {
        if (Names.TryGetValue(animation, out var name))
            return name;
        Log.Error($"House animation was not found: {animation}", this);
        return "";
    }

    public void PlayAnimationLoop(string? animation) => PlayAnimation(Named(animation), true, 1, null);

    Animation? Named(string? animation) => string.IsNullOrEmpty(animation) ? null : SkeletonAnimation.Puppet.Data.FindAnimation(animation);
}
