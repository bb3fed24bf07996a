using Zindlewood.Engine;

namespace Zindle;

/// <summary>Plays the movements of a figure on a canvas, by name.</summary>
public class SpineAnimationBaseUI : Component
{
    public required SkeletonGraphicsCustom Graphic { get; init; }

    /// <summary>The figure itself.</summary>
    public Puppet Skeleton => Graphic.Puppet;

    protected override void OnStarted() => Skeleton.Apply();

    public virtual void SetSkin(string skinName)
    {
        Skeleton.SetSkin(skinName);
        ShowAtRest();
    }

    public void SetSkin(Skin skin)
    {
        Skeleton.Skin = skin;
        ShowAtRest();
    }

    void ShowAtRest()
    {
        Skeleton.FreeSlots();
        Skeleton.Apply();
    }

    public void SetColor(Tint color) => Graphic.Tint = color;

    public void PlayAnimationSimple(int track, string animName, bool loop) => Skeleton.Play(track, animName, loop);

    /// <summary>Plays one movement once and loops another one after it.</summary>
    /// <param name="track">0 to 2.</param>
    /// <param name="animName">What plays once.</param>
    /// <param name="loopAnimName">What loops from then on.</param>
    /// <param name="checkIfPlaying">Does nothing while the first one plays already.</param>
    /// <param name="delay">Seconds between the two.</param>
    /// <param name="onLoopingAnimStart">Called when the loop begins.</param>
    public void PlayAnimationOneShot(int track, string animName, string loopAnimName, bool checkIfPlaying, float delay, Action? onLoopingAnimStart)
    {
        if (checkIfPlaying && Skeleton.Current(track)?.Animation?.Name == animName)
            return;
        Skeleton.Play(track, animName);
        if (Skeleton.Queue(track, loopAnimName, true, delay) is { } entry && onLoopingAnimStart is not null)
            entry.Started.Add(_ => onLoopingAnimStart());
    }

    public void ClearTrack(int track) => Skeleton.Clear(track);

    /// <summary>Changes to a figure of another build. Does nothing if the figure has that build already.</summary>
    public void ChangeSkeletonData(SkeletonData targetData, string skinName)
    {
        if (Skeleton.Data == targetData)
            return;
        Graphic.Skeleton = targetData.Name;
        SetSkin(skinName);
    }
}
