using Zindlewood.Engine;

namespace Zindle;

/// <summary>A key to collect. It flies to its counter, and counts when it is there.</summary>
public sealed class Key : Reward
{
    /// <summary>Seconds in which the player can look at the key before it runs to the creature.</summary>
    const float SpawnTakeDelay = 1;

    protected override float MaxVelocity => 30;
    protected override float MaxDistanceSqr => 3000;

    protected override void OnCreated()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.KeySpawn, Owner);
        CallLater(SpawnTakeDelay, SetToIdle);
    }

    protected override void Leave()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.KeyCollect, Owner);
        FlyToTarget(static () => UIKeysBar.Instance?.WorldPosition ?? default, static () => Wallet.Instance?.AddKeys(1));
    }
}

public sealed class KeyTemplate : Template
{
    public override string Name => "Key";

    public override void Compose(SceneObject root)
    {
        root.AddChild("Picture", new(0, 1, 0)).Add(new SpriteView { Sprite = root.App.Resources.Sprite("ui/icon-key") });
        root.Add(new ShadowView { Size = new(1.4f, .7f) });
        root.Add(new Key());
    }
}
