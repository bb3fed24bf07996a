using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that can point a hand at what it wants tapped.</summary>
public abstract class Hintable : Component
{
    Hint? Hint { get => field.OrNull(); set; }

    /// <param name="position">Where the hand comes up.</param>
    /// <param name="parent">What it belongs to.</param>
    /// <param name="target">What it follows.</param>
    /// <param name="initialScale">Its size; 0 is the usual one.</param>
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
