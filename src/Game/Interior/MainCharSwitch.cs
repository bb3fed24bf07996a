using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Makes a grown friend the creature that the player walks as. It gets a crown for a moment.</summary>
public sealed class MainCharSwitch : Component
{
    const float IndicatorSeconds = 1.5f, IndicatorFades = .5f;

    static readonly Vector3 charSwitchFXOffset = new(0, 3.6f, -.5f);

    public required InteriorStage Stage { get; init; }
    public required AnimatableButton ChangeCharBtn { get; init; }
    public required SceneObject MainCharIndicator { get; init; }

    /// <summary>They wait until the friend has been admired.</summary>
    public required IReadOnlyList<AnimatableButton> OtherButtons { get; init; }

    bool CanBecomeMain => Stage.IsPombyAdult && Stage.Resident.ResidentType != GameData.GetPlayerData().MainCharType;

    public void TryShowButton()
    {
        if (CanBecomeMain)
            ChangeCharBtn.Show();
    }

    public void OnCharSwitch()
    {
        if (!CanBecomeMain)
            return;
        GameData.GetPlayerData().MainCharType = Stage.Resident.ResidentType;
        GameData.SaveCharacter();
        ChangeCharBtn.Hide();
        StartRoutine(CelebrateSwitch(Stage.HouseCharAdult));
    }

    IEnumerator<Wait?> CelebrateSwitch(FakeAnimalAdult friend)
    {
        foreach (var button in OtherButtons)
            button.Disable();
        Stage.StopIdleRoutine(isOwnerReturning: false);
        friend.PlayCoolAnim();
        friend.QueueIdle();
        friend.HideThoughtBubble();
        Effects.Confetti.PlayOnce(null, friend.Place.Position + charSwitchFXOffset);
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick);

        MainCharIndicator.SetParent(friend.Owner, keepWorldPlacement: false);
        MainCharIndicator.SetActive(true);
        MainCharIndicator.Place.LocalScale = Vector3.Zero;
        var crown = MainCharIndicator.Need<SpriteView>();
        crown.Tint = Tint.White;
        yield return MainCharIndicator.TweenScale(1, IndicatorSeconds).Ease(Ease.OutElastic);
        yield return crown.TweenAlpha(0, IndicatorFades);

        Stage.StartIdleRoutine();
        friend.TryShowThoughtBubble();
        foreach (var button in OtherButtons)
            button.Enable();
    }
}
