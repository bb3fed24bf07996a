/*
 * Plays a list of steps in a scene while recording the sound, then writes the recording to a file.
 * Steps run in the order given, and only a number makes a stretch that is measured. A sound or tap
 * therefore needs a number after it to get a loudness.
 */
using System.Globalization;
using Lumoria.Indicators;
using Zindle;
using Zindlewood.Tests;

// Records what a player hears in a scene.
if (args.Length < 3 || !Enum.TryParse(args[1], out Scenes scene))
{
    Console.Error.WriteLine("""
        Usage: Listen OUTPUT.wav SCENE STEP… [--alone]
        A step is a sound such as actions/DiamondCollect, a thing to tap, or a number of seconds to listen. For each of these it tells how loud the loudest
        .4 s were, in LUFS. --alone leaves out the music.
        """);
    return 2;
}

using var game = new HomeRun();
game.Settle(house: 1, diamonds: 20);
game.Open(scene);
IndicatorManager.GetController(IndicatorType.Music).Value = !args.Contains("--alone");
game.Run(3);
using var recording = game.Record();
// A step is tried as a number first, then as a sound, and whatever is left is tapped.
foreach (var step in args[2..].Where(static word => word != "--alone"))
    if (float.TryParse(step, CultureInfo.InvariantCulture, out var seconds))
    {
        var start = recording.Seconds;
        game.Run(seconds);
        Console.WriteLine($"{start:0.0} to {recording.Seconds:0.0} s: {recording.Loudness(start):0.0} LUFS");
    }
    else if (game.App.Sound.HasClip(step))
        SoundInterface.PlayCustomSound(step, null, 1);
    else
        game.Tap(step);
recording.Save(args[0]);
return 0;
