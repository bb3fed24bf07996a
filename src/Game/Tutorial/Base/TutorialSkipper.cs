using Zindlewood.Engine;

namespace Zindle;

/// <summary>The button that ends the first island at once. The egg that would have been freed comes along.</summary>
public sealed class TutorialSkipper : Component
{
    bool isLoading;

    public required TutorialCharacter Character { get; init; }
    public TutorialEggBailoutEgg? Egg { get => field.OrNull(); init; }
    public required AnimatableButton SkipButton { get; init; }

    protected override void OnCreated() => SkipButton.AddTriggerAction(OnSkipButtonClick);

    public void ToggleSkipButton(bool isEnabled) => SkipButton.Owner.SetActive(isEnabled);

    // While the curtain opens, it still covers the button.
    void OnSkipButtonClick()
    {
        if (!isLoading && LoadingCanvas.IsOpen)
            Skip();
    }

    public void Skip()
    {
        isLoading = true;
        Character.KeepEgg(Egg);
        ToggleSkipButton(false);
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Intro);
        SoundInterface.PlaySoundOneShot(UISounds.ClickGeneric);
        TutorialLoadHomeTriggerArea.GoHome();
    }
}
