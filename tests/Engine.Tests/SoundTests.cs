/*
 * Plays made-up clips through a game and checks the numbers that come out of the mixer, which the
 * tests call themselves. A test builds a clip with Flat or Clip, starts it on the source of an
 * object in a GameRun, and then reads the end of the mixture with Hear or mixes into a buffer of
 * its own. Levels are parts of full scale, and sounds that play together add up. Changes glide
 * instead of jumping, so many tests call Hear once and drop its answer before they check the next
 * level. Other tests cover missing and damaged clips, and the loudness of a recording.
 */
namespace Zindlewood.Engine.Tests;

public class SoundTests
{
    const int Rate = SoundSystem.SampleRate;

    /// <summary>A clip whose samples all have one height, so that the mixture tells how many of them play.</summary>
    static SoundClip Flat(float height, float seconds, int channels = 1) =>
        Clip(Enumerable.Repeat((short)(height * 32768), (int)(seconds * Rate) * channels), channels);

    /// <summary>
    /// With two channels the samples lie left, right, left, right. A call makes a new clip, but the
    /// name is the same for them, so it can't tell them apart.
    /// </summary>
    static SoundClip Clip(IEnumerable<short> samples, int channels) => new("clip", Rate, PackedSamples.Pack([.. samples], channels));

    /// <summary>Lets a frame pass and mixes some time of sound; answers the last sample of each side.</summary>
    static (float Left, float Right) Hear(GameRun game, float seconds = .02f)
    {
        game.Frames(1);
        // Two floats for each moment, one per side. The length of the buffer sets how much time of
        // sound goes by.
        var samples = new float[(int)(seconds * Rate) * 2];
        game.App.Sound.Mix(samples);
        // Rounding hides the error of 16-bit samples: a height of .1 is stored as 3276 of 32768,
        // which is .09998, and is answered as .1.
        return (MathF.Round(samples[^2], 3), MathF.Round(samples[^1], 3));
    }

    [Fact]
    public void Sounds_of_one_object_lie_over_each_other_or_take_turns()
    {
        using var game = new GameRun();
        var source = game.App.Sound.Of(game.App.World.Create("egg"));
        Assert.Same(source, game.App.Sound.Of(game.App.World.Find("egg")!));

        // Flat makes a new clip at each call, so these two count as different sounds and add up to
        // .2.
        source.PlayOneShot(Flat(.1f, 1));
        source.PlayOneShot(Flat(.1f, 1));
        Assert.Equal(.2f, Hear(game).Left);
        // Play takes the place of what the source was playing, one-shots included. The first Hear
        // lets them die away; after that .25 is left and not .45.
        source.Play(Flat(.25f, 1));
        Hear(game);
        Assert.Equal(.25f, Hear(game).Left);
        Hear(game, 1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Many_that_make_the_same_sound_together_are_no_louder_than_one()
    {
        using var game = new GameRun();
        var ring = Flat(.1f, 1);
        for (var i = 1; i < 5; i++)
        {
            var source = game.App.Sound.Of(game.App.World.Create($"diamond {i}"));
            // Odd numbers get volume 1 and even ones .5. Together they must give .1, the level of
            // the loudest, and not their sum of .3.
            source.Volume = i % 2 / 2f + .5f;
            source.PlayOneShot(ring);
        }
        Assert.Equal(.1f, Hear(game).Left);
        // A frame or two later it is still the same moment.
        game.Frames(2);
        game.App.Sound.Of(game.App.World.Create("late diamond")).PlayOneShot(ring);
        Assert.Equal(.1f, Hear(game).Left);
        game.Run(.1f);
        // A tenth of a second later the clip counts as a new sound and is added to the ring that
        // still plays: .1 + .1. Two calls of Play on one source give one more ring, not two.
        var another = game.App.Sound.Of(game.App.World.Create("another"));
        another.Play(ring);
        another.Play(ring);
        Assert.Equal(.2f, Hear(game).Left);
    }

    [Fact]
    public void One_sound_of_an_object_neither_changes_nor_cuts_off_another()
    {
        using var game = new GameRun();
        var source = game.App.Sound.Of(game.App.World.Create("robot"));
        source.Loop = true;
        source.PlayNext(Flat(.4f, 1), volume: .25f, pitch: .5f);
        Assert.Equal(.1f, Hear(game).Left);
        // The volume and pitch given here stand in place of the source's own for this one sound:
        // it adds .2 to the .1 of the loop, not .2 * .25. At pitch 2 its half second lasts a
        // quarter.
        source.PlayOneShot(Flat(.2f, .5f), volume: 1, pitch: 2);
        Assert.Equal((.3f, .25f, .5f), (Hear(game).Left, source.Volume, source.Pitch));
        // The next sound replaces the source's main one, while the one-shot over it plays to its end.
        source.PlayNext(Flat(.05f, 1));
        Hear(game);
        Assert.Equal(.25f, Hear(game).Left);
        // By now .06 s of the one-shot have been mixed, and .3 s more carry it past its quarter of
        // a second.
        Hear(game, .3f);
        Assert.Equal(.05f, Hear(game).Left);
        source.Volume = .5f;
        Hear(game);
        Assert.Equal(.025f, Hear(game).Left);
    }

    [Fact]
    public void A_word_that_gives_way_to_a_hum_dies_away_softly()
    {
        using var game = new GameRun();
        var source = game.App.Sound.Of(game.App.World.Create("portal"));
        source.PlayNext(Flat(.4f, 1));
        Assert.Equal(.4f, Hear(game).Left);
        source.Loop = true;
        // The hum is made of zeros, so whatever is still heard is the tail of the word.
        source.PlayNext(Flat(0, 1));
        game.Frames(1);
        var samples = new float[SoundSystem.SampleRate / 2];
        game.App.Sound.Mix(samples);
        // Each sample is paired with the one before it on the same side, two floats back. The
        // level may fall by .001 at most from one to the next and may not rise.
        Assert.All(samples.Skip(2).Zip(samples), static pair => Assert.InRange(pair.Second - pair.First, 0, .001f));
        Assert.Equal(0, samples[^1]);
    }

    [Fact]
    public void What_breaks_is_heard_to_its_end_and_what_hums_falls_silent()
    {
        using var game = new GameRun();
        var egg = game.App.World.Create("egg");
        var source = game.App.Sound.Of(egg);
        source.Loop = true;
        source.Play(Flat(.2f, 1));
        source.PlayOneShot(Flat(.1f, .5f));
        Assert.Equal(.3f, Hear(game).Left);
        egg.Destroy();
        Hear(game);
        // Of the .3 before, no more than the one-shot's .1 may be left. Anything above it would be
        // a rest of the loop, which has no end of its own and must stop with the egg.
        Assert.InRange(Hear(game, .1f).Left, .08f, .1f);
        Hear(game, .5f);
        Assert.Equal(0, Hear(game).Left);
    }

    [Fact]
    public void A_clip_that_was_asked_for_early_plays_in_the_next_scene_and_a_missing_one_is_told_then()
    {
        using var game = new GameRun();
        game.Expect("no sound \"music/Silence\"");
        foreach (var name in new[] { "music/Silence", "music/Home" })
        {
            // Asking early must not bring the name into the log, even if the clip is missing. The
            // message may come from the opening of the scene on.
            game.App.Sound.GetReady(name);
            Assert.DoesNotContain(game.Log, entry => entry.Text.Contains(name));
            game.Open(game.App.Scenes.NameOf(0));
            Assert.Equal(name == "music/Home", game.App.Sound.Clip(name) is not null);
        }
    }

    [Fact]
    public void Loops_join_and_pitch_and_both_sides_are_kept()
    {
        using var game = new GameRun();
        var source = game.App.Sound.Of(game.App.World.Create("portal"));
        // One turn of a wave on the left, silence on the right.
        var wave = new short[200];
        for (var i = 0; i < 100; i++)
            wave[i * 2] = (short)(8000 * Math.Sin(Math.Tau * i / 100));
        (source.Loop, source.Pitch) = (true, 2);
        source.Play(Clip(wave, 2));

        var samples = new float[1000 * 2];
        // The first mix is left out: the loop comes up softly, as it may begin anywhere in a wave.
        game.App.Sound.Mix(samples);
        // At pitch 2 the 100 frames of the wave pass in 50. The 1000 frames of the first mix are
        // thus 20 whole turns, the second mix begins at the start of the wave, and the expected
        // sine needs no offset.
        game.App.Sound.Mix(samples);
        for (var i = 0; i < 1000; i++)
            Assert.Equal(8000 / 32768f * Math.Sin(Math.Tau * i / 50), samples[i * 2], .001);
        Assert.All(samples.Where((_, i) => i % 2 == 1), sample => Assert.Equal(0, sample));
    }

    /// <param name="piece">Frames that the sound device asks for at once.</param>
    [Theory]
    [InlineData(512)]
    [InlineData(32)]
    public void Whatever_changes_in_the_middle_of_a_sound_makes_no_click(int piece)
    {
        using var game = new GameRun();
        var sound = game.App.Sound;
        var source = sound.Of(game.App.World.Create("drum"));
        source.Play(Flat(.4f, 9));
        // The order counts: a change starts from the level that the one before it has reached
        // within 512 frames.
        Action[] changes = [() => source.Volume = .2f, () => source.IsMuted = true, () => source.IsMuted = false, () => sound.Volume = .3f, () => sound.IsMuted = true, () => sound.IsMuted = false, source.Stop];
        var samples = new float[512 * 2];
        var last = .4f;
        sound.Mix(samples);
        foreach (var change in changes)
        {
            change();
            game.Frames(1);
            // Filling the buffer in pieces makes a glide go on across the borders between calls of
            // Mix.
            for (var i = 0; i < samples.Length; i += piece * 2)
                sound.Mix(samples.AsSpan(i, piece * 2));
            for (var i = 0; i < samples.Length; i += 2)
            {
                // The last sample is carried over from one change to the next, so the step into a
                // new buffer is checked too. At .002 a frame, the way from .4 to .2 takes 100
                // frames or more.
                Assert.InRange(Math.Abs(samples[i] - last), 0, .002f);
                last = samples[i];
            }
        }
        Assert.Equal(0, last, .001f);
    }

    /// <param name="byFilm">True for a film, which mutes all sound; false for a scene that lies over another one and mutes the sources of that one.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_muted_leaves_and_comes_back_softly_and_what_begins_then_is_heard_at_once(bool byFilm)
    {
        using var game = new GameRun();
        var source = game.App.Sound.Of(game.App.World.Create("music"));
        source.Play(Flat(.4f, 9));
        Hear(game);
        game.App.Sound.Of(game.App.World.Create("button")).Play(Flat(.1f, .1f));
        Mute(true);
        // Muting takes half a second. After .02 s the music is at .96 of .4, which is .384, and
        // the button adds .1 or, under a film, .096. The tolerance covers both.
        Assert.Equal(.48f, Hear(game).Left, .01f);
        // After .25 s half of the music is left, and the button with its tenth of a second has
        // ended.
        Assert.Equal(.2f, Hear(game, .23f).Left, .001f);
        Hear(game, .25f);
        Assert.Equal(0, Hear(game).Left);
        Mute(false);
        game.App.Sound.Of(game.App.World.Create("diamond")).Play(Flat(.1f, .1f));
        // The diamond has its full .1 at once, while the music has come back by .02 / .5 = .04 of
        // its level.
        Assert.Equal(.1f + .4f * .04f, Hear(game).Left, .001f);
        Assert.Equal(.4f, Hear(game, .5f).Left);

        void Mute(bool isMuted)
        {
            if (byFilm)
                game.App.Sound.IsMuted = isMuted;
            else
                source.IsMuted = isMuted;
        }
    }

    [Fact]
    public void A_film_silences_also_what_dies_away_and_a_muted_thing_stays_silent_when_it_goes()
    {
        using var game = new GameRun();
        var (music, thing) = (game.App.Sound.Of(game.App.World.Create("music")), game.App.World.Create("robot"));
        // With so long a fade the stopped music would still be heard at the end of the test, so
        // the silence there comes from the film's mute.
        music.FadeOut = 9;
        music.Play(Flat(.4f, 9));
        game.App.Sound.Of(thing).IsMuted = true;
        game.App.Sound.Of(thing).Play(Flat(.2f, 9));
        Assert.Equal(.4f, Hear(game).Left);
        // The muted sound must not come through while its object goes: the level stays at .4 and
        // does not rise to .6.
        thing.Destroy();
        Assert.Equal(.4f, Hear(game, .3f).Left);
        music.Stop();
        game.App.Sound.IsMuted = true;
        Hear(game, .5f);
        Assert.Equal(0, Hear(game).Left);
    }

    [Fact]
    public void What_is_on_a_canvas_is_heard_wherever_the_ears_are()
    {
        using var game = new GameRun();
        var sound = game.App.Sound;
        sound.Listener = game.App.World.Create("ears");
        var board = game.App.World.CreateCanvasObject("board");
        board.Add(new Canvas());
        var button = board.AddChild("button");
        // This is 500 units from the middle of the board, ten times the MaxDistance below. Off a
        // canvas that would mean silence; here both sides get the full .4.
        button.Place.LocalPosition = new(400, -300, 0);
        sound.Of(button).MaxDistance = 50;
        sound.Of(button).PlayOneShot(Flat(.4f, 1));
        Assert.Equal((.4f, .4f), Hear(game));
    }

    [Fact]
    public void Things_far_away_are_silent_and_muting_keeps_the_chosen_volume()
    {
        using var game = new GameRun();
        var sound = game.App.Sound;
        sound.Listener = game.App.World.Create("ears");
        var thing = game.App.World.Create("robot");
        var source = sound.Of(thing);
        (source.Loop, source.MaxDistance) = (true, 50);
        source.Play(Flat(.4f, 1));
        // The level falls in a straight line and reaches zero at MaxDistance: at 10 it is .4 * (1
        // - 10 / 50) = .32. The last step comes back into range, to show that a loop goes on after
        // it was out of hearing.
        foreach (var (distance, heard) in new[] { (0f, .4f), (25f, .2f), (50f, 0f), (80f, 0f), (10f, .32f) })
        {
            thing.Place.Position = new(0, 0, distance);
            Hear(game);
            Assert.Equal(heard, Hear(game).Left);
        }
        sound.Volume = .5f;
        sound.IsMuted = true;
        Hear(game, .5f);
        Assert.Equal((0, .5f), (Hear(game).Left, sound.Volume));
        sound.IsMuted = false;
        Hear(game, .5f);
        // The .32 of distance 10 times the volume of .5, which the muting left as it was.
        Assert.Equal(.16f, Hear(game).Left);

        thing.Destroy();
        Hear(game);
        Assert.Equal(0, Hear(game).Left);
    }

    /// <summary>
    /// The cases are mono and stereo, low and full height, samples in steps of 8, two whole blocks
    /// of near silence, and a clip of one sample that follows itself.
    /// </summary>
    [Theory]
    [InlineData(1, 3000, 300)]
    [InlineData(2, 3000, 32767)]
    [InlineData(2, 3000, 32767, 8)]
    [InlineData(2, PackedSamples.BlockFrames * 2, 0)]
    [InlineData(1, 1, 32767)]
    public void A_loop_plays_every_sample_as_it_was_packed(int channels, int frames, int height, int step = 1)
    {
        using var game = new GameRun();
        // Waves, with the hardest jumps that there are between them.
        var random = new Random(1);
        var samples = new short[frames * channels];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(i % 700 < 20 ? random.Next(-height - 1, height + 1) : height * Math.Sin(i * .03));
        // The build rounds the samples of loud stretches to coarser steps.
        foreach (ref var sample in samples.AsSpan())
            sample = (short)(sample / step * step);
        var clip = Clip(samples, channels);
        Assert.Equal(samples, clip.Samples.ToArray());

        var source = game.App.Sound.Of(game.App.World.Create("wave"));
        (source.Loop, source.Pitch, source.Volume) = (true, .5f, .5f);
        source.Play(clip);
        // At half pitch one buffer holds exactly one round of the clip, so the last mix starts on
        // its first sample. Short clips go round more often, 303 times for a single sample, to get
        // past the soft start.
        var heard = new float[frames * 2 * 2];
        // The first round comes up softly.
        for (var round = 0; round < 3 + 300 / frames; round++)
            game.App.Sound.Mix(heard);
        // For i = 4 both terms take frame 1, and for i = 6 they take frames 1 and 2, whose mean is
        // heard between them. The divisor is 32768, times 2 for the mean, times 2 for the volume
        // of .5.
        for (var i = 0; i < heard.Length; i++)
            Assert.Equal((SampleAt(i / 4, i % 2) + SampleAt((i + 2) / 4, i % 2)) / 131072f, heard[i], 1e-5f);

        // Past the end it wraps to the first frame, as the loop does. For a mono clip both sides
        // read the one channel.
        int SampleAt(int frame, int side) => samples[frame % frames * channels + side % channels];
    }

    [Fact]
    public void A_missing_sound_is_silent_and_told_once()
    {
        using var game = new GameRun();
        game.Expect("There is no sound \"actions/Boo\"");
        var source = game.App.Sound.Of(game.App.World.Create("ghost"));
        // Clip answers null for a name that it can't find, and Play must bear that. Asking three
        // times leaves one entry in the log.
        for (var i = 0; i < 3; i++)
            source.Play(game.App.Sound.Clip("actions/Boo"));
        Assert.Equal(0, Hear(game).Left);
        Assert.Single(game.Log);
    }

    [Theory]
    [InlineData(100, 0)]
    [InlineData(0, 3)]
    public void A_broken_sound_is_silent_and_told(int cutOff, int changed)
    {
        using var content = new ContentFolder().With("sounds/ui/a.sounds", "Tap: sine A4 length=.3");
        content.Bake();
        var file = Path.Combine(content.Baked, "sounds/ui/Tap");
        // One case cuts 100 bytes off the end, the other adds 3 to a byte in the middle; the 0 of
        // each leaves the other step without effect.
        var bytes = File.ReadAllBytes(file)[..^cutOff];
        bytes[bytes.Length / 2] += (byte)changed;
        File.WriteAllBytes(file, bytes);

        using var app = content.Open();
        var told = new List<LogEntry>();
        app.Logged += told.Add;
        Assert.Null(app.Sound.Clip("ui/Tap"));
        Assert.Null(app.Sound.Clip("ui/Tap"));
        Assert.Contains("ui/Tap", Assert.Single(told).Source);
    }

    [Theory]
    [InlineData(60, -23.6f)]
    [InlineData(997, -20)]
    [InlineData(5000, -16.7f)]
    public void A_recording_measures_loudness_as_broadcasters_do(int pitch, float loudness)
    {
        using var game = new GameRun();
        using var recording = game.Record();
        game.Run(.5f);
        // A sine of height .1 peaks at -20 dB and, on both sides, also measures -20 at 997 Hz. The
        // weighting takes from low tones and adds to high ones, hence -23.6 and -16.7. The silence
        // around the second of tone must not pull the value down.
        game.App.Sound.Of(game.App.World.Create("tone")).Play(Clip(Enumerable.Range(0, Rate).Select(i => (short)(3276.8 * Math.Sin(Math.Tau * pitch * i / Rate))), 1));
        game.Run(2);
        Assert.Equal(loudness, recording.Loudness(), .15f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Without_a_speaker_sounds_end_in_time_as_well(bool hasGone)
    {
        using var game = new GameRun();
        // One mix and then no more, like a speaker that is pulled out. From there the frames have
        // to carry the sounds to their end, as they do when Mix is never called.
        if (hasGone)
            game.App.Sound.Mix(new float[100]);
        game.Run(1.1f);
        var source = game.App.Sound.Of(game.App.World.Create("bell"));
        source.Play(Flat(.1f, .5f));
        game.Run(.4f);
        Assert.True(source.IsPlaying);
        game.Run(.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Mixing_and_steady_frames_allocate_nothing()
    {
        using var game = new GameRun();
        for (var i = 0; i < 20; i++)
        {
            var source = game.App.Sound.Of(game.App.World.Create("bird"));
            source.Loop = true;
            source.Play(Flat(.01f, 1));
        }
        var samples = new float[1024];
        // The first go is not measured, so that what is set up just once doesn't count.
        Play();
        Assert.Equal(0, Allocations.Of(Play));

        void Play()
        {
            for (var i = 0; i < 50; i++)
            {
                game.App.Frame(Clock.Step);
                game.App.Sound.Mix(samples);
            }
        }
    }
}
