using Zindlewood.Engine;

namespace Zindle;

/// <summary>A decoration that fades in when something was done.</summary>
public abstract class DragDropReward : Component, IUpdate
{
    public enum DragDropRewardState { STATE_STATIC = 0, STATE_APPEARING = 1 }

    const float AnimDuration = .25f;

    DragDropRewardState state;
    float timer;

    public required PieceView Picture { get; init; }

    /// <summary>The picture's opacity, from 0 to 1, when it begins to fade in and when that ends. After that, it is 1.</summary>
    public float Transparent { get; init; }
    public float Opaque { get; init; } = 1;

    public void Initialize()
    {
        Reset();
        Disable();
    }

    public void Enable() => Owner.SetActive(true);
    public void Disable() => Owner.SetActive(false);

    public void Show()
    {
        Enable();
        state = DragDropRewardState.STATE_APPEARING;
    }

    public void Update()
    {
        if (state != DragDropRewardState.STATE_APPEARING)
            return;
        timer += Time.Delta;
        if (timer < AnimDuration)
        {
            Show(float.Lerp(Transparent, Opaque, timer / AnimDuration));
            return;
        }
        (timer, state) = (0, DragDropRewardState.STATE_STATIC);
        Show(1);
    }

    public void Reset()
    {
        (timer, state) = (0, DragDropRewardState.STATE_STATIC);
        Show(Transparent);
    }

    void Show(float alpha) => Picture.Tint = Picture.Tint.WithAlpha(alpha);
}

/// <summary>Appears when the last part of its batch is in place.</summary>
public sealed class DragDropBatchReward : DragDropReward;

/// <summary>Appears when a part is put in its place.</summary>
public sealed class DragDropPartReward : DragDropReward;
