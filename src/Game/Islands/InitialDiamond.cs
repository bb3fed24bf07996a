using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond that lies on the home island to be found on a first walk. Once taken, it never comes back.</summary>
public sealed class InitialDiamond : Reward, ITriggerEnter
{
    public readonly Signal OnTaken = new();

    protected override void OnCreated()
    {
        if (!GameData.WasInitialDiamondCollected())
            return;
        // The creature may stand right here.
        Owner.SetActive(false);
        Owner.Destroy();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (Player.Is(other.Owner))
            Collect();
    }

    protected override void Leave()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, Owner);
        Wallet.Instance?.WinDiamonds(1);
        GameData.InitialDiamondCollected();
        GameData.SaveHomeIsland();
        OnTaken.Raise();
        FlyToTarget(static () => UIDiamondBar.Instance?.WorldPosition ?? default, static () => Wallet.Instance?.CountIn(1));
    }
}
