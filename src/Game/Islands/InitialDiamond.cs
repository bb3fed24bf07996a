using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond that lies on the home island to be found on a first walk. Once taken, it never comes back.</summary>
public sealed class InitialDiamond : Reward, ITriggerEnter
{
    const float FallHeight = 14, FallSeconds = .9f;

    /// <summary>Share of the screen along each edge where the diamond doesn't fall: buttons are there, and the player wouldn't notice it.</summary>
    const float Edge = .2f;

    bool hasLanded;

    /// <summary>The diamond's figure, which falls from the sky to this object's place.</summary>
    public required SceneObject Diamond { get; init; }

    public required ShadowView Shadow { get; init; }

    public readonly Signal OnTaken = new();

    protected override void OnCreated()
    {
        if (!GameData.WasInitialDiamondCollected())
        {
            StartRoutine(Fall());
            return;
        }
        // Switched off at once, or a creature that stands right here would still collect it.
        Owner.SetActive(false);
        Owner.Destroy();
    }

    protected override bool IsOutOfReach => !hasLanded;

    // The diamond also waits until the player can send the creature to it.
    bool IsInSight => LoadingCanvas.IsOpen && !Hold.Keeps(Control.Creature)
        && Camera.Main?.WorldToViewport(Place.Position) is { X: > Edge and < 1 - Edge, Y: > Edge and < 1 - Edge, Z: > 0 };

    /// <summary>Lets the diamond fall as soon as the player sees it.</summary>
    IEnumerator<Wait?> Fall()
    {
        Show(false);
        yield return Wait.Until(() => IsInSight);
        Show(true);
        Diamond.Place.LocalPosition = Vector3.UnitY * FallHeight;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, Owner);
        Diamond.TweenMove(Place.Position, FallSeconds).Ease(Ease.OutBounce).OnComplete(() => hasLanded = true);
    }

    // The shadow is hidden with the diamond: while that waits to fall, either could be seen at the edge of the screen.
    void Show(bool isShown)
    {
        Diamond.SetActive(isShown);
        Shadow.Enabled = isShown;
    }

    public void OnTriggerEnter(Collider other)
    {
        if (hasLanded && Player.Is(other.Owner))
            Collect();
    }

    protected override void Leave()
    {
        CelebrateCatch(Place.Position);
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, Owner);
        Wallet.WinDiamonds(1, areFlying: true);
        GameData.InitialDiamondCollected();
        GameData.SaveHomeIsland();
        OnTaken.Raise();
        FlyToTarget(static () => UIDiamondBar.Instance?.WorldPosition ?? default, static () => Wallet.Instance?.CountIn(1));
    }
}
