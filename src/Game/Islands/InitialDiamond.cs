using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond that lies on the home island to be found on a first walk. Once taken, it never comes back.</summary>
public sealed class InitialDiamond : Reward, ITriggerEnter
{
    const float FallHeight = 14, FallSeconds = .9f;

    /// <summary>The share of the picture along each edge where buttons are and nobody would notice it.</summary>
    const float Edge = .2f;

    bool hasLanded;

    /// <summary>What falls.</summary>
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

    // Whoever can't go there yet would only long for it.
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

    // While it waits, its shadow or the diamond itself could be at the edge of the picture.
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
