using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Makes a grown friend the creature that the player walks as. Both are still in the room then, so the old one hands its
/// crown to the new one and the button stays lit, to make the choice plain.
/// </summary>
public sealed class MainCharSwitch : Component
{
    const float IndicatorSeconds = 1.5f, IndicatorFades = .5f;

    // The crown's way from one head to the other.
    const float TakenOffSeconds = .4f, HandedOverSeconds = .8f, HighUp = 2, LandedSize = .6f;

    static readonly Vector3 charSwitchFXOffset = new(0, 3.6f, -.5f);

    public required InteriorStage Stage { get; init; }
    public required AnimatableButton ChangeCharBtn { get; init; }

    /// <summary>The ring around the button while its friend is the chosen one.</summary>
    public required SceneObject ActiveIndicator { get; init; }

    /// <summary>The crown, out of sight until the player chooses the friend.</summary>
    public required SceneObject MainCharIndicator { get; init; }

    /// <summary>Switched off from the player's choice until the friend has shown its crown.</summary>
    public required IReadOnlyList<AnimatableButton> OtherButtons { get; init; }

    bool CanBecomeMain => Stage.IsPombyAdult && Stage.Resident.ResidentType != GameData.GetPlayerData().MainCharType;

    public void TryShowButton()
    {
        if (CanBecomeMain)
            ChangeCharBtn.Show();
    }

    public void HideButton()
    {
        ActiveIndicator.SetActive(false);
        ChangeCharBtn.Hide();
    }

    public void OnCharSwitch()
    {
        if (!CanBecomeMain)
            return;
        GameData.GetPlayerData().MainCharType = Stage.Resident.ResidentType;
        GameData.SaveCharacter();
        ChangeCharBtn.Disable();
        ActiveIndicator.SetActive(true);
        StartRoutine(CelebrateSwitch(Stage.HouseCharAdult));
    }

    IEnumerator<Wait?> CelebrateSwitch(FakeAnimalAdult friend)
    {
        foreach (var button in OtherButtons)
            button.Disable();
        Stage.StopIdleRoutine(isOwnerReturning: false);
        // It may have been on a walk, and its legs would go on until it has its crown.
        friend.PlayIdleAnim();
        var order = Stage.Orders;
        friend.HideThoughtBubble();
        var crown = MainCharIndicator.Need<SpriteView>();
        crown.Tint = Tint.White;
        MainCharIndicator.Place.LocalScale = Vector3.Zero;
        var head = AddHead(friend);
        if (Stage.VisitorChar is { Owner.IsActive: true } before)
            yield return StartRoutine(HandOver(before, head));
        else
            MainCharIndicator.SetParent(head, keepWorldPlacement: false);

        if (!friend.IsEating)
        {
            friend.PlayCoolAnim();
            friend.QueueIdle();
        }
        Effects.Confetti.PlayOnce(null, friend.Place.Position + charSwitchFXOffset);
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick);
        MainCharIndicator.SetActive(true);
        yield return MainCharIndicator.TweenScale(1, IndicatorSeconds).Ease(Ease.OutElastic);
        yield return crown.TweenAlpha(0, IndicatorFades);

        // The friend may have got a meal meanwhile, and stand at its birthday cake.
        if (Stage.Orders == order)
        {
            Stage.StartIdleRoutine();
            friend.TryShowThoughtBubble();
        }
        foreach (var button in OtherButtons)
            button.Enable();
    }

    /// <summary>Adds the place where a crown sits. It follows the head when the creature moves.</summary>
    static SceneObject AddHead(FakeAnimal animal)
    {
        var head = animal.Owner.AddChild("Head");
        head.Add(new BoneFollower { Target = animal.SkeletonAnimation, Bone = "hat", Turns = true, Stretches = true });
        return head;
    }

    IEnumerator<Wait?> HandOver(FakeAnimal before, SceneObject head)
    {
        MainCharIndicator.SetParent(AddHead(before), keepWorldPlacement: false);
        MainCharIndicator.SetActive(true);
        yield return MainCharIndicator.TweenScale(1, TakenOffSeconds).Ease(Ease.OutBack);

        before.PlayReactionAnimation(playSound: true);
        MainCharIndicator.SetParent(head);
        MainCharIndicator.TweenAngle(0, HandedOverSeconds);
        var (start, up) = (MainCharIndicator.Place.LocalPosition, Vector3.UnitY * HighUp);
        yield return MainCharIndicator.TweenBezierLocal(start, start + up, up, Vector3.Zero, HandedOverSeconds).Ease(Ease.InOutSine);
        MainCharIndicator.Place.LocalScale = new(LandedSize);
    }
}
