using Zindlewood.Engine;

namespace Zindle;

/// <summary>The first visit to a friend at home is about a meal and the birthday that it brings; everything else comes after that.</summary>
public sealed class InteriorLesson : UIHintable
{
    const float HintWait = 5, HintScale = .68f, FeedHintWait = 3;

    bool hasEnded;

    /// <summary>Switched off until the birthday in this lesson is over.</summary>
    public required IReadOnlyList<AnimatableButton> Buttons { get; init; }
    public required AnimatableButton BackBtn { get; init; }

    public bool IsOn { get; private set; }

    protected override void OnCreated() => IsOn = !TutorialDataManager.Instance.IsTutorialCompleted(TutorialTypes.Interior);

    // A closed game begins the lesson anew.
    protected override void OnDestroyed() => TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.Interior, false);

    /// <param name="friend">Who is to be fed.</param>
    public void BeginTutorial(FakeAnimal friend)
    {
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.Interior, true);
        UIHomeCanvas.DisableFoodAdLocks();
        ActivateButtons(false);
        StartRoutine(ShowWhatToFeed(friend));
    }

    IEnumerator<Wait?> ShowWhatToFeed(FakeAnimal friend)
    {
        yield return Wait.Until(() => friend.IsHungry);
        if (UIHomeCanvas.Instance?.FoodItems.Where(static food => food.Owner.IsActive).MaxBy(food => friend.LongingFor(food.FoodType)) is not { } food)
            yield break;
        InitializeHint();
        PlayHintSwipe(food.Owner, friend.Owner, FeedHintWait);
    }

    public void StopPointing() => DestroyHint();

    /// <summary>From now on the lesson counts as learned, also when the player leaves before its end.</summary>
    public void Complete()
    {
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Interior);
        TutorialDataManager.Instance.SetTutorialActive(TutorialTypes.Interior, false);
    }

    void ActivateButtons(bool isOn)
    {
        foreach (var button in Buttons)
        {
            // Without a size, so that it grows when it is shown again.
            button.HideImmediately();
            button.Activate(isOn);
        }
    }

    /// <summary>Switches the buttons on: the player finds out alone what they do.</summary>
    public void End()
    {
        (IsOn, hasEnded) = (false, true);
        ActivateButtons(true);
    }

    /// <summary>Points at the way out after the lesson, because the player doesn't know yet how to leave.</summary>
    public void TryShowWayOut()
    {
        if (!hasEnded)
            return;
        InitializeHint();
        PlayHintTap(BackBtn.Owner, HintWait, tapsPerAppearance: 1, scale: HintScale, flipX: true);
    }
}
