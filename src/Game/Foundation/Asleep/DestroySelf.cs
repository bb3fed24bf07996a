using Zindlewood.Engine;

/// <summary>Destroys its object after a while; for effects that no other code ends.</summary>
[Asleep]
public sealed class DestroySelf : Component, IUpdate
{
    /// <summary>Seconds to live.</summary>
    public float Timer { get; set; } = 1;

    public void Update()
    {
        Timer -= Time.Delta;
        if (Timer <= 0)
            Owner.Destroy();
    }
}
