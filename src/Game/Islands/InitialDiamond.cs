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
        // It is the player's from the first touch; the flight to the counter is only for the eye.
        Wallet.Instance?.AddDiamonds(1);
        GameData.InitialDiamondCollected();
        GameData.SaveHomeIsland();
        OnTaken.Raise();
        var start = Place.Position;
        Owner.TweenValue(0, 1, FlightSeconds, share => Place.Position = Vector3.Lerp(start, FlyTargetPosition(start), share));
        Owner.TweenScale(0, FlightSeconds).OnComplete(() => Owner.Destroy());
    }

    /// <summary>Where the counter is for the camera, as far away as the diamond was.</summary>
    static Vector3 FlyTargetPosition(Vector3 start)
    {
        if (UIDiamondBar.Instance is not { } counter || Canvas.Of(counter.Owner) is not { } canvas || Camera.Main is not { } camera)
            return start;
        var at = canvas.ToScreenPoint(new(counter.WorldPosition.X, counter.WorldPosition.Y));
        return camera.ScreenToWorld(new(at, camera.WorldToScreen(start).Z));
    }
}
