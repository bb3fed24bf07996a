using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Plays the game's mixed sound. A machine without a sound device plays nothing, and that is all right.</summary>
sealed unsafe class SpeakerOutput(SoundSystem sound) : IDisposable
{
    // The sound thread calls without an object, so the one that plays is kept here.
    static SoundSystem? playing;

    AudioStream stream;
    bool wasStarted;

    /// <summary>Opens the device after the first picture is on the screen; it may take a while.</summary>
    public void Start()
    {
        if (wasStarted)
            return;
        wasStarted = true;
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return;
        playing = sound;
        stream = Raylib.LoadAudioStream(SoundSystem.SampleRate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames)
    {
        var span = new Span<float>(samples, (int)frames * 2);
        if (playing is { } sound)
            sound.Mix(span);
        else
            span.Clear();
    }

    public void Dispose()
    {
        playing = null;
        if (!wasStarted || !Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
