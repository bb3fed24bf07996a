using Zindlewood.Engine;

namespace Zindle;

/// <summary>Knows when a creature is hungry again.</summary>
public class FeedingTimer : Component
{
    float passedTimeAfterEating, hungryInterval;

    /// <summary>True until the next meal when the player hasn't had the lesson in the first house yet: the time since the last meal doesn't matter then.</summary>
    protected bool IsTimerIgnored { get; private set; }

    protected bool IsTimeOver => passedTimeAfterEating >= hungryInterval;

    public virtual bool HasTimerPassed => !IsTimerIgnored && IsTimeOver;

    /// <summary>Raised in each counted frame for as long as the creature is hungry.</summary>
    public readonly Signal OnCanBeFed = new();

    public void Init(ResidentData data)
    {
        passedTimeAfterEating = data.GetSecondsPassedAfterFeeding;
        hungryInterval = HomeConfig.GetResidentSatedDuration(data.ResidentType);
        IsTimerIgnored = !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Interior);
    }

    /// <summary>Counts on; the owner calls it each frame.</summary>
    public void UpdateTimer()
    {
        passedTimeAfterEating += Time.Delta;
        if (HasTimerPassed)
            OnCanBeFed.Raise();
    }

    public void OnFeedingComplete() => (passedTimeAfterEating, IsTimerIgnored) = (0, false);
}
