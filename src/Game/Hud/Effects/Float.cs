using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Bobs up and down; things at different heights bob out of step.</summary>
public sealed class Float : Component, IUpdate
{
    Vector3 initPosition;
    bool isFloating;

    public float SwingAmt { get; init; } = .5f;
    public float SwingSpeed { get; init; } = 5;
    public bool RandomizeStartHeight { get; init; }

    protected override void OnCreated() => Init();

    /// <summary>Begins to bob around the place where the object is now.</summary>
    public void Init()
    {
        (initPosition, isFloating) = (Place.LocalPosition, true);
        if (RandomizeStartHeight)
            initPosition.Y += App.Random.Range(-SwingAmt, SwingAmt);
    }

    /// <summary>Comes to rest where it began.</summary>
    public void Stop() => (isFloating, Place.LocalPosition) = (false, initPosition);

    public void Update()
    {
        if (isFloating)
            Place.LocalPosition = initPosition with { Y = initPosition.Y + SwingAmt * MathF.Sin(SwingSpeed * ((float)Time.Now + initPosition.Y) - MathF.PI / 2) };
    }
}
