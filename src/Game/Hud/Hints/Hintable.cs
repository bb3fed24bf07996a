using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something that can point a hand at what it wants tapped.</summary>
public abstract class Hintable : Component
{
    Hint? hint;

    /// <param name="position">Where the hand comes up.</param>
    /// <param name="parent">What it belongs to.</param>
    /// <param name="target">What it follows.</param>
    /// <param name="initialScale">Its size; 0 is the usual one.</param>
    protected void InitializeHint(Vector3 position, SceneObject? parent, SceneObject? target, float initialScale = 0)
    {
        if (hint.OrNull() is null)
        {
            hint = App.World.Spawn(new HandTemplate(), parent).Need<Hint>();
            hint.Place.Position = position;
        }
        hint!.Initialize(target, initialScale);
    }

    protected void PlayHintTap(float waitTime = 0, int repeatCount = -1) => hint.OrNull()?.Appear(Hint.HintState.TAP, waitTime, repeatCount);

    protected void DestroyHint()
    {
        hint.OrNull()?.End();
        hint = null;
    }
}
