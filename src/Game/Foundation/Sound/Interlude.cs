using Zindlewood.Engine;

namespace Zindle;

/// <summary>Plays a track in place of the scene's own one until it is disposed.</summary>
public sealed class Interlude : Lease
{
    SoundInterface? Music { get => field.OrNull(); }

    public Interlude(Component owner, BackgroundMusic track) : base(owner)
    {
        Music = SoundInterface.Instance;
        Music?.PlayMusic(track, useCrossFade: true);
    }

    protected override void OnEnded() => Music?.PlayMusic(Music.IslandBackground, useCrossFade: Music.IsRunning);
}
