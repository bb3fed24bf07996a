using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Zindlewood.Engine.Desktop;

/// <summary>Plays the game's mixed sound. A machine without a sound device plays nothing, and that is all right.</summary>
sealed unsafe class SpeakerOutput(App app) : IDisposable
{
    /// <summary>Seconds in which the sound fades when the game pauses or goes on.</summary>
    const float FadeTime = .08f;

    /// <summary>Frames without a request for samples after which the device is opened again. On Windows, one that was open while the computer slept never asks again.</summary>
    const int LongestSilence = 300;

    /// <summary>For how long the end of a game waits for the sound device, which never answers when its sound server is gone.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    // All that is done with the sound device, one after the other. When the device hangs, the next game plays nothing.
    static Task work = Task.CompletedTask;

    // The sound thread calls without an object, so the game that it plays is kept here.
    static App? playing;
    static float volume;

    // Frames since the device asked for samples; far below 0 until it has done so, since a machine without one needs no further tries.
    static volatile int silence = int.MinValue;

    // Only the first failure is logged: it would come back many times a second.
    static bool hasFailed;

    AudioStream stream;

    /// <summary>Opens the sound device on another thread, since that may take a while, and on Windows again when it has fallen silent. Call it in each frame after the first picture, which is more urgent.</summary>
    public void Open()
    {
        if (playing == app && (!OperatingSystem.IsWindows() || !work.IsCompleted || ++silence < LongestSilence))
            return;
        (playing, silence) = (app, Math.Min(silence, 0));
        Do(() =>
        {
            Close();
            SilenceComplaints();
            Raylib.InitAudioDevice();
            if (!Raylib.IsAudioDeviceReady())
                return;
            stream = Raylib.LoadAudioStream(SoundSystem.SampleRate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            Raylib.PlayAudioStream(stream);
        });
    }

    static void Do(Action next) => work = work.ContinueWith(_ => next(), TaskScheduler.Default);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames)
    {
        silence = 0;
        var span = new Span<float>(samples, (int)frames * 2);
        span.Clear();
        if (playing is not { } app || app.IsPaused && volume == 0)
            return;
        try
        {
            app.Sound.Mix(span);
        }
        catch (Exception exception)
        {
            // An exception that left this callback would end the program. Without this moment's sound, the game goes on.
            span.Clear();
            if (!hasFailed)
                app.Post(() => Log.Error(exception, "the sound"));
            hasFailed = true;
            return;
        }
        var step = (app.IsPaused ? -1 : 1) / (FadeTime * SoundSystem.SampleRate);
        for (var i = 0; i < span.Length; i += 2)
        {
            volume = Math.Clamp(volume + step, 0, 1);
            span[i] *= volume;
            span[i + 1] *= volume;
        }
    }

    /// <summary>
    /// Lets a sound server take 60 ms ahead, unless the player's system says otherwise: on a busy computer it crackles with the
    /// usual 20, and nobody notices the delay. The window's library may read the environment at any time, so this comes before it.
    /// </summary>
    public static void BePatient()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "setenv", out var set))
            fixed (byte* name = "PULSE_LATENCY_MSEC"u8, value = "60"u8)
                _ = ((delegate* unmanaged[Cdecl]<byte*, byte*, int, int>)set)(name, value, 0);
    }

    /// <summary>Linux's sound library writes some forty lines about a missing device; none of them tells the player anything.</summary>
    static void SilenceComplaints()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* text) { }

    public void Dispose()
    {
        playing = null;
        Do(Close);
        work.Wait(Patience);
    }

    void Close()
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        volume = 0;
    }
}
