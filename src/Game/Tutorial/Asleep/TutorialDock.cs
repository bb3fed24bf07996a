/*
 * Plays the step in which the creature boards a boat and leaves the first island. Initialize hides
 * the boat and the boarding place, and SetToWaiting brings both back, sends the creature to its
 * waiting spot and unlocks the ground. When the creature enters the ring, Leave marks the intro as
 * completed, saves the bag and fades home. Neither class calls Complete, so this step hands over
 * to no next one.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A boat lies at the dock, and the creature only has to walk aboard.</summary>
[Asleep]
public sealed class TutorialDock : TutorialActivity
{
    const float GrowSeconds = .5f;

    Vector3 boatInitialScale;

    public required SceneObject WaitPosition { get; init; }
    public required SceneObject Boat { get; init; }
    public TutorialCameraFOV InProgressCameraFov { get; init; } = TutorialCameraFOV.EIGHT;
    public required SceneObject InProgressCameraFocus { get; init; }
    public required TutorialSailAway SailAway { get; init; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        // Read before the scale is zeroed, since SetToWaiting grows the boat back to this size.
        boatInitialScale = Boat.Place.LocalScale;
        Boat.Place.LocalScale = Vector3.Zero;
        SailAway.Owner.SetActive(false);
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        Boat.TweenScale(boatInitialScale, GrowSeconds).Ease(Ease.OutBack);
        Character.GoTo(WaitPosition.Place.Position);
        TutorialCamera.Instance?.Focus(InProgressCameraFocus, InProgressCameraFov, ZoomSpeed.MEDIUM);
        TutorialFunnel.Track("17_BoatUnlocked");
        SailAway.Owner.SetActive(true);
        SailAway.Init();
        PointAt(SailAway.Owner);
        // Steps that use Welcome lock the ground, and the player must be able to walk the creature
        // into the ring.
        Ground.SetWalkable(true);
        SoundInterface.PlaySoundOneShot(ActionSounds.TutorialFingerTap);
    }
}

/// <summary>The place at the dock where the creature goes aboard; from there the game goes on at home.</summary>
[Asleep]
public sealed class TutorialSailAway : Component
{
    /// <summary>If null, the HUD's fader is used.</summary>
    public BlackFader? BlackFader { get => field.OrNull(); init; }
    public required TutorialActiveArea ActiveArea { get; init; }

    public void Init()
    {
        ActiveArea.Play();
        ActiveArea.OnCharacterEnteredArea.Add(Leave);
    }

    void Leave(TutorialCharacter character)
    {
        // Removed first, so that entering the ring again can't complete the intro and fade home
        // twice.
        ActiveArea.OnCharacterEnteredArea.Remove(Leave);
        ActiveArea.Stop();
        TutorialFunnel.Track("18_BoardedShip");
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Intro);
        character.SaveItemsInBag();
        TutorialSkip.FadeHome(BlackFader);
    }
}

[Asleep]
public sealed class TutorialDockTemplate : Template
{
    public override string Name => "Dock";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("dock");
        var boat = root.AddChild("Boat");
        ShipTemplate.AddFigure(boat).PlayAnimationLoop(ShipAnimation.Idle);
        var look = root.Mark("look-ship");
        // TutorialSailAway is added to the area's own object, so switching its Owner off or on
        // does the same to the ring's trigger.
        var area = root.AddArea("dock-area", new(12, 10));
        root.Add(new TutorialDock
        {
            FocusTransform = look,
            InProgressCameraFocus = look,
            WaitPosition = root.Mark("dock-wait"),
            Boat = boat,
            SailAway = area.Owner.Add(new TutorialSailAway { ActiveArea = area }),
        });
    }
}
