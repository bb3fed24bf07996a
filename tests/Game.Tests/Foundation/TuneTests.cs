/*
 * Records what the game plays and measures whether it lies in the key of the music. The tests hand
 * an action to HalfTonesOffKey, which lets the game run while it records, then shifts the scale by
 * small steps and asks Strength how strongly the shifted notes are heard. The constructor switches
 * the music off, so that the tune itself doesn't count in the measurement.
 */
using System.Numerics;
using Lumoria.Indicators;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Checks that sounds which ring together are in the same key.</summary>
public sealed class TuneTests : IDisposable
{
    readonly HomeRun game = new();

    public TuneTests()
    {
        HomeRun.MoveIn(PombyType.Zebra);
        game.StartAtHouse(2, diamonds: 0);
        IndicatorManager.GetController(IndicatorType.Music).Value = false;
        game.Run(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_is_tapped_again_and_again_fits_to_the_music_each_time()
    {
        var shelf = game.App.World.Create("shelf").Add(new Furniture { Answer = Effects.Burst, Sound = "actions/GiftItemClick" });
        for (var taps = 0; taps < 6; taps++)
        {
            Assert.Equal(0, HalfTonesOffKey(() => FingerStars.Show(Vector3.Zero), .6f));
            Assert.InRange(HalfTonesOffKey(() => shelf.OnPointerDown(new()), .8f), -.25f, .25f);
        }
    }

    [Fact]
    public void Who_grows_up_is_in_key_with_the_party()
    {
        GameData.GetResidentData(PombyType.Zebra).SetStatus(ResidentStatus.ADULT);
        Assert.Equal(0, HalfTonesOffKey(() => HomeRun.Resident(PombyType.Zebra)!.TryGrowUp(), 2));
        var child = game.App.World.Spawn(new BabyPuppetTemplate());
        child.Place.Position = game.Player.Place.Position;
        Assert.Equal(0, HalfTonesOffKey(child.Need<FakeAnimal>().PlayPreGrowUpAnimation, 2));
    }

    /// <summary>By how many half tones the heard notes miss the scale of which all music in the game is made.</summary>
    float HalfTonesOffKey(Action play, float seconds)
    {
        const int Octave = 12, Octaves = 3, LowestC = -9;
        int[] scale = [0, 2, 4, 7, 9];
        using var recording = game.Record();
        play();
        game.Run(seconds);
        // Tries 21 shifts from -1 to 1 half tone and keeps the one at which the scale is heard
        // most. Half tones count from the A of 440 Hz, so without a shift the lowest note is 440 *
        // 2^(-9/12), about 261.6 Hz. In silence all sums are 0 and the first shift, -1, wins,
        // which fails the tests.
        return Enumerable.Range(-10, 21).Select(static step => step / 10f).MaxBy(off => Enumerable.Range(0, Octaves).Sum(octave =>
            scale.Sum(tone => Strength(recording.Samples, 440 * Math.Pow(2, (LowestC + octave * Octave + tone + off) / Octave)))));
    }

    /// <summary>How strongly one pitch is heard: the sum over all moments of a recording.</summary>
    static double Strength(IReadOnlyList<float> samples, double pitch)
    {
        const int Moment = SoundSystem.SampleRate / 5;
        var (sum, step) = (0d, Complex.FromPolarCoordinates(1, Math.Tau * pitch / SoundSystem.SampleRate));
        // Reads one of two interleaved channels and leaves out a last piece shorter than a moment.
        // Adding squared magnitudes keeps the phases of different moments from cancelling each
        // other.
        for (var start = 0; start + Moment <= samples.Count / 2; start += Moment)
        {
            var (wave, turn) = (Complex.Zero, Complex.One);
            for (var i = 0; i < Moment; i++, turn *= step)
                wave += turn * samples[(start + i) * 2];
            sum += wave.Magnitude * wave.Magnitude;
        }
        return sum;
    }
}
