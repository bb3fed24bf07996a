using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A diamond that lies on the home island to be found on a first walk. Once taken, it never comes back.</summary>
public sealed class InitialDiamond : Component, ITriggerEnter
{
    const float FlightSeconds = .5f;

    bool isTaken;

    public readonly Signal OnTaken = new();

    protected override void OnCreated()
    {
        isTaken = GameData.WasInitialDiamondCollected();
        if (isTaken)
            Owner.Destroy();
    }

    public void OnTriggerEnter(Collider other)
    {
        if (!isTaken && other.Get<Character>() is not null)
            Collect();
    }

    void Collect()
    {
        isTaken = true;
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, Owner);
        Wallet.Instance?.WinDiamonds(1);
        GameData.InitialDiamondCollected();
        GameData.SaveHomeIsland();
        OnTaken.Raise();
        var start = Place.Position;
        Owner.TweenValue(0, 1, FlightSeconds, share => Place.Position = Vector3.Lerp(start, FlyTargetPosition, share));
        Owner.TweenScale(0, FlightSeconds).OnComplete(Arrive);
    }

    static Vector3 FlyTargetPosition => UIDiamondBar.Instance?.WorldPosition ?? default;

    void Arrive()
    {
        Wallet.Instance?.CountIn(1);
        Owner.Destroy();
    }
}
