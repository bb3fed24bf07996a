namespace Zindle;

/// <summary>Inside of a house a creature is hungry at once while the player still has to learn how to feed it there.</summary>
public sealed class InteriorFeedingTimer : FeedingTimer
{
    public override bool HasTimerPassed => IsTimeOver || IsTimerIgnored;
}
