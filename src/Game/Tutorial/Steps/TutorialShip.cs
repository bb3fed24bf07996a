using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The ship comes to take the creature home.</summary>
public sealed class TutorialShip : TutorialActivity
{
    /// <summary>Seconds of the ship's way in, and of its way out; <see cref="Far"/> is how far both lead.</summary>
    const float SailSeconds = 2;

    static readonly Vector3 Far = new(50, 0, 0);

    /// <summary>From the ring to where the creature waits.</summary>
    static readonly Vector3 BesideArea = new(-7, 0, 0);

    public required TutorialActiveArea ActiveArea { get; init; }
    public required ShipAnimations Ship { get; init; }
    public ActionSounds SwimSound { get; init; } = ActionSounds.SwimFromJungleToHome;

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        Ship.Owner.SetActive(false);
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        var arriving = StartRoutine(Ship.ComeIn(Ship.Place.Position + Far, SailSeconds));
        Character.GoTo(ActiveArea.Position + BesideArea);
        Ground.SetWalkable(true);
        ActiveArea.Play();
        PointAt(ActiveArea.Owner);
        StartRoutine(SailHome(arriving));
    }

    IEnumerator<Wait?> SailHome(Routine arriving)
    {
        var (entered, stopped) = (new Callback(), ActiveArea.OnCharacterStoppedInArea);
        ActiveArea.OnCharacterEnteredArea.Add(_ => entered.Call());
        yield return entered;
        Ground.SetWalkable(false);
        var isThere = stopped.Next();
        Character.GoTo(ActiveArea.Position);
        SaveProgress();
        yield return isThere;

        DestroyHint();
        ActiveArea.Stop();
        // The creature may be there before the ship.
        yield return arriving;
        Character.Owner.SetParent(Ship.TravellersHandle);
        yield return Character.JumpTo(Character.Position, Ship.TravellersHandle.Place.Position);
        Character.PlayJumpInAirAnim();
        TutorialFunnel.Track("15_SailedHome");
        SoundInterface.PlaySoundOneShot(SwimSound);
        Ship.PlayAnimationLoop(ShipAnimation.Swim);
        FollowShip();
        // Usually the gate on the ship's way leads home. In a long frame the ship can leap past it, so the end of its way leads home, too.
        Ship.Owner.TweenMove(Ship.Place.Position + Far, SailSeconds).Ease(Ease.InCubic).OnComplete(TutorialLoadHomeTriggerArea.GoHome);
        Character.PlayHappy();
    }

    /// <summary>Lets the camera follow the ship, so that the player sees the creature until the curtain has closed.</summary>
    void FollowShip()
    {
        var focus = FocusTransform!;
        focus.Place.Position = focus.Place.Position with { X = Ship.Place.Position.X };
        focus.SetParent(Ship.Owner);
        TutorialCamera.Instance?.SetFOV(FOV, ZoomSpeed.FAST);
    }

    /// <summary>Saves the egg, and that the first island is over: from now on, the game opens at home.</summary>
    void SaveProgress()
    {
        TutorialDataManager.Instance.SetTutorialCompleted(TutorialTypes.Intro);
        Character.SaveItemsInBag();
    }
}

/// <summary>The gate on the ship's way out: when the creature sails through it, the game goes home.</summary>
public sealed class TutorialLoadHomeTriggerArea : Component, ITriggerEnter
{
    public void OnTriggerEnter(Collider other)
    {
        if (other.Owner.Get<TutorialCharacter>() is not null)
            GoHome();
    }

    /// <summary>Goes home behind the curtain. Further calls are ignored while the curtain is there.</summary>
    public static void GoHome() =>
        LoadingCanvas.ChangeBehind(Island.Home, static () => SceneLoader.StartLoadingAsync(Scenes.Home, SceneLoader.FinishLoadingAsync));
}

public sealed class TutorialShipTemplate : Template
{
    /// <summary>Units; large, because the ship rushes through the gate.</summary>
    static readonly Vector3 GateSize = new(10, 12, 12);

    public override string Name => "Way home";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("ship");
        var gate = root.Mark("ship-gone");
        gate.Layer = ObjectLayers.Area;
        gate.Add(new BoxCollider { Size = GateSize, IsTrigger = true });
        gate.Add(new TutorialLoadHomeTriggerArea());
        var ship = root.AddChild("Ship");
        root.Add(new TutorialShip
        {
            FOV = TutorialCameraFOV.FOURTEEN,
            FocusTransform = root.Mark("look-ship"),
            ActiveArea = root.AddArea("ship-area", new(12, 10)),
            Ship = ShipTemplate.AddFigure(ship),
        });
    }
}
