using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that can point a hand at what it wants tapped.</summary>
public abstract class Hintable : Component
{
    Hint? Hint { get => field.OrNull(); set; }

    /// <param name="position">Where the hand appears.</param>
    /// <param name="parent">The hand's parent object.</param>
    /// <param name="target">The object that the hand follows.</param>
    /// <param name="initialScale">The hand's size; 0 is the usual one.</param>
    protected void InitializeHint(Vector3 position, SceneObject? parent, SceneObject? target, float initialScale = 0)
    {
        if (Hint is null)
        {
            Hint = App.World.Spawn(new HandTemplate(), parent).Need<Hint>();
            Hint.Place.Position = position;
        }
        Hint.Initialize(target, initialScale);
    }

    protected void PlayHintTap(float waitTime = 0, int repeatCount = -1) => Hint?.Appear(Hint.HintState.TAP, waitTime, repeatCount);

    protected void DestroyHint()
    {
        Hint?.End();
        Hint = null;
    }
}
