/*
 * Plays sounds through SoundInterface in small scenes and checks what comes of it, either in the
 * state of the source that Sound.Of gives for an object or in the samples that Mix writes. Two
 * tests look at the clips themselves instead: at their names and at their raw samples. Many tests
 * open a SoundRun, whose scene holds just a creature and a sound object; those about whole games
 * start a HomeRun. Game time and sound are driven by hand: a test plays something, lets time pass
 * with Run, Frames or Hear, and then reads the result, so a fade shows only after such a step.
 */
using System.Runtime.CompilerServices;
using Lumoria.Indicators;
using Zindle;

namespace Zindlewood.Game.Tests;

public class SoundTests
{
    /// <summary>A scene with sound and one creature in it, and nothing else.</summary>
    sealed class Island(BackgroundMusic music) : SceneTemplate
    {
        public override void Compose(World world)
        {
            world.Create("creature");
            var sound = world.Create("sound");
            // The settings are registered before the SoundInterface is added, so that they can be
            // found as soon as the component asks for them.
            sound.App.Resources.Register(SoundInterface.settingsPath, () => SoundSettings.FromContent(sound.App.Sound));
            sound.Add(new SoundInterface { IslandBackground = music });
        }
    }

    /// <summary>A game of nothing but such a scene.</summary>
    sealed class SoundRun : GameRun
    {
        /// <summary>
        /// The scene is registered under the name of a real one, so what depends on the scene's
        /// name, such as the ground under the feet, behaves as there, while its content is only the
        /// Island. The creature can be looked up only after Open, which composes the scene.
        /// </summary>
        public SoundRun(Scenes scene, BackgroundMusic music = BackgroundMusic.Custom)
        {
            App.Scenes.Add(scene.ToString(), () => new Island(music));
            Open(scene);
            Creature = Find("creature");
        }

        public SceneObject Creature { get; }
    }

    /// <summary>
    /// Makes the resource names that an enum asks for, one for each value, such as
    /// "sounds/music/Home" for BackgroundMusic.Home. Values given in without, like Custom, need no
    /// clip.
    /// </summary>
    static IEnumerable<string> Names<T>(string folder, params T[] without) where T : struct, Enum =>
        Enum.GetValues<T>().Except(without).Select(value => $"sounds/{folder}/{value}");

    [Fact]
    public void Every_sound_has_its_clip_and_no_clip_is_left_over()
    {
        using var game = new GameRun();
        string[] wanted =
        [
            .. Names("music", BackgroundMusic.Custom), .. Names<UISounds>("ui"), .. Names("voices", VoiceSounds.Empty),
            .. Names<ActionSounds>("actions"), .. Names<ActivitySounds>("activities"), .. Names<MinigameSounds>("minigames"),
        ];
        // The folders celebration and intro, which the next test does listen to, are left out here
        // because none of the enums above names their clips. Both lists are sorted before they are
        // compared, so only a missing, surplus or repeated name fails.
        string[] folders = ["music", "ui", "voices", "actions", "activities", "minigames"];
        Assert.Equal(wanted.Order(), folders.SelectMany(folder => game.App.Resources.FilesIn("sounds/" + folder)).Order());
    }

    [Fact]
    public void Clips_are_neither_silent_nor_loud_and_begin_end_and_join_without_a_click()
    {
        using var game = new GameRun();
        string[] folders = ["music", "ui", "voices", "actions", "activities", "minigames", "celebration", "intro"];
        // These are compared with the end of a clip's name, so PlayhouseRattle doesn't cover
        // PlayhouseRattleDesert, and each variant needs an entry of its own.
        string[] loops =
        [
            "HouseBuildingLoop", "RobotIncubationComplete_loop", "PortalIdle", "RobotOperating", "GiftReadyToOpen", "WateringPourWater",
            "WateringPlantGrowing", "PlayhouseRattle", "PlayhouseRattleDesert", "PlayhouseRattleIce",
        ];
        foreach (var name in folders.SelectMany(folder => game.App.Resources.FilesIn("sounds/" + folder)))
        {
            var clip = game.App.Sound.Clip(name["sounds/".Length..])!;
            var (samples, channels) = (clip.Samples.ToArray(), clip.Samples.Channels);
            var (loudest, sharpest) = (0, 0);
            // The cast to int matters: Math.Abs throws for a short of -32768, which has no
            // positive counterpart.
            for (var i = 0; i < samples.Length; i++)
                loudest = Math.Max(loudest, Math.Abs((int)samples[i]));
            // Frames 0 and 1 are left out because Bend reaches back over the joint for them. They
            // are measured on their own below and compared with this value.
            for (var frame = 2; frame < samples.Length / channels; frame++)
                sharpest = Math.Max(sharpest, Bend(samples, channels, frame));
            var isMusic = name.Contains("/music/");
            // In 16-bit samples the peak must stay below about 8257 for music, 10387 for the user
            // interface and 16449 for the rest.
            var limit = isMusic ? .252f : name.Contains("/ui/") ? .317f : .502f;
            Assert.True(loudest is > 2000 && loudest < limit * 32768, $"{name} peaks at {loudest}");
            // What repeats may start anywhere in the wave as long as its end leads smoothly into
            // its start: the bend at the joint must be less than half the sharpest one inside the
            // clip. What plays once must instead begin and end close to zero.
            if (isMusic || loops.Any(name.EndsWith))
                Assert.True(Math.Max(Bend(samples, channels, 0), Bend(samples, channels, 1)) < sharpest / 2, $"{name} clicks at its joint");
            else
                Assert.True(Math.Abs((int)samples[0]) + Math.Abs((int)samples[^1]) < 60, $"{name} clicks");
            // Feet_sound_like_the_ground_and_one_step_at_a_time lets .35 s pass between steps and
            // relies on a footstep being over by then.
            if (name.Contains("Footstep"))
                Assert.InRange(clip.Length, .15f, .3f);
        }
    }

    /// <summary>How far a sample of the left side lies off the line through the two before it. Before the first sample comes the last one, as in a loop.</summary>
    static int Bend(short[] samples, int channels, int frame)
    {
        var frames = samples.Length / channels;
        // Left values of 10, 20 and 35 give |35 - 40 + 10| = 5, while a straight rise of 10, 20,
        // 30 gives 0. A sudden jump gives a large number, and that is what one hears as a click.
        return Math.Abs(Left(frame) - 2 * Left(frame - 1) + Left(frame - 2));

        // Adding frames before the remainder keeps the index from being negative: of 100 frames,
        // -2 becomes 98. Multiplying by channels lands on the first channel of that frame.
        int Left(int at) => samples[(at + frames) % frames * channels];
    }

    [Fact]
    public void Switching_sounds_and_music_off_and_on_keeps_volumes_and_changes_tracks_in_silence()
    {
        using var game = new SoundRun(Scenes.Home, BackgroundMusic.Home);
        var (app, creature) = (game.App, game.Creature);
        var source = app.Sound.Of(creature);
        SoundInterface.PlaySoundInterrupt(ActionSounds.RobotOperating, creature, loop: true, volume: .3f);
        IndicatorManager.GetController(IndicatorType.Sounds).Value = false;
        // Switched off means muted and not stopped, so the loop is still running at its own volume
        // of .3 when sounds come back. A sound played with PlaySoundSafe in the meantime must not
        // take its place.
        Assert.True(source.IsMuted && source.IsPlaying);
        SoundInterface.PlaySoundSafe(ActionSounds.EggJump, creature);
        Assert.Equal("actions/RobotOperating", source.Clip!.Name);
        IndicatorManager.GetController(IndicatorType.Sounds).Value = true;
        Assert.Equal((false, .3f), (source.IsMuted, source.Volume));

        var music = app.Sound.Of(app.World.Find("sound/BackgroundSoundtrackObject")!);
        Assert.Equal("music/Home", music.Clip!.Name);
        IndicatorManager.GetController(IndicatorType.Music).Value = false;
        // The track is changed while music is off, and 1.2 s is enough for the change to finish
        // unheard. Turning music on must then give the new track at full volume at once, not the
        // rest of a fade.
        SoundInterface.PlayBackground(BackgroundMusic.Jungle);
        game.Run(1.2f);
        IndicatorManager.GetController(IndicatorType.Music).Value = true;
        Assert.Equal(("music/Jungle", false, 1f), (music.Clip!.Name, music.IsMuted, music.Volume));
        SoundInterface.PlayOriginalBackground();
        game.Run(.25f);
        // A quarter of a second into the change the volume is about half, which shows a fade and
        // not a cut. One more second brings the first track back in full.
        Assert.InRange(music.Volume, .4f, .6f);
        game.Run(1);
        Assert.Equal(("music/Home", 1f), (music.Clip!.Name, music.Volume));
    }

    /// <summary>Lets time pass and answers what is heard of the left side.</summary>
    static float[] Hear(GameRun game, float seconds)
    {
        // Frame is the number of samples per channel in one step of the clock, and the buffer
        // holds two channels in turn. The time is rounded to whole steps; one that rounds to none
        // gives an empty array, on which the callers' Max would throw.
        const int Frame = (int)(SoundSystem.SampleRate * Clock.Step);
        var samples = new float[(int)MathF.Round(seconds / Clock.Step) * Frame * 2];
        for (var i = 0; i < samples.Length; i += Frame * 2)
        {
            game.Frames(1);
            // Each step of the game is followed by mixing just as much sound, so that both clocks
            // stay together and what the game changes on the way is heard at the right moment.
            game.App.Sound.Mix(samples.AsSpan(i, Frame * 2));
        }
        // Left and right alternate, so the even places are the left side.
        return [.. samples.Where(static (_, i) => i % 2 == 0)];
    }

    [Fact]
    public void Diamonds_that_burst_out_together_ring_like_one()
    {
        using var game = new SoundRun(Scenes.Home);
        var one = Burst(1);
        foreach (var count in new[] { 2, 5, 7 })
            Assert.InRange(Burst(count) - one, -3, 3);

        float Burst(int count)
        {
            using var recording = game.Record();
            // Each diamond is an object of its own, so the sounds don't share a source, and all of
            // them start before any time passes. The loudness of 2, 5 or 7 may differ from that of
            // one by no more than 3.
            for (var i = 0; i < count; i++)
                SoundInterface.PlaySoundOneShot(ActionSounds.DiamondSpawn, game.App.World.Create("diamond"));
            game.Run(1);
            return recording.Loudness();
        }
    }

    [Fact]
    public void The_voice_of_who_is_dressed_does_not_swallow_the_sound_of_the_clothes()
    {
        using var game = new SoundRun(Scenes.Home);
        SoundInterface.PlaySoundOneShot(UISounds.PutOn);
        // The voice has volume 0, so whatever is heard must be the clothes. The first 5000 samples
        // are skipped, or a sound that was cut off just after its start would pass as well.
        SoundInterface.PlaySoundInterrupt(VoiceSounds.DressupCool, volume: 0);
        Assert.True(Hear(game, .3f)[5000..].Max() > .05f);
    }

    [Fact]
    public void A_tap_leaves_a_running_loop_as_it_was()
    {
        using var game = new SoundRun(Scenes.Home);
        var source = game.App.Sound.Of(game.Creature);
        SoundInterface.PlaySoundInterrupt(ActionSounds.GiftReadyToOpen, game.Creature, loop: true, volume: .3f);
        // Pitch 2 and volume .1 differ from what the loop was started with, so they would show in
        // the creature's source if either short sound changed its settings.
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick, game.Creature, pitch: 2);
        SoundInterface.PlayCustomSound("shore/Ball", game.Creature, .1f);
        Assert.Equal((.3f, 1), (source.Volume, source.Pitch));
    }

    [Theory]
    [InlineData(ActionSounds.DiamondCollect, true)]
    [InlineData(ActionSounds.GiftItemClick, true)]
    [InlineData(ActionSounds.FeedingDrink, true)]
    [InlineData(ActionSounds.TutorialFingerTap, false)]
    public void What_is_heard_all_day_is_never_twice_the_same(ActionSounds sound, bool varies)
    {
        using var game = new SoundRun(Scenes.Home);
        var lengths = new List<int>();
        Hear(game, .1f);
        for (var i = 0; i < 12; i++)
        {
            SoundInterface.PlaySoundOneShot(sound);
            // The place of the last sample that isn't zero serves as the sound's length, which
            // changes with its pitch. Two seconds leave room for it to die away before the next
            // one starts.
            lengths.Add(Array.FindLastIndex(Hear(game, 2), static sample => sample != 0));
        }
        // Lengths of 10000 and then 10100 are .01 apart and count as different, while 10000 and
        // 10040 are only .004 apart and don't. For a sound that varies, all neighbours must
        // differ; the longest may still be only 3.1 % longer than the shortest.
        var distances = lengths.Zip(lengths.Skip(1), static (one, next) => Math.Abs(one - next) / (float)one).ToArray();
        Assert.Equal(varies, distances.Min() > .005f);
        Assert.InRange(lengths.Max() / (float)lengths.Min(), 1, 1.031f);
    }

    [Fact]
    public void Each_right_jump_on_a_tower_sounds_a_step_higher_until_a_fall()
    {
        using var game = new HomeRun();
        game.Settle(1, diamonds: 20);
        TowerTests.HasClimbed();
        game.Open(Scenes.Jumper);
        game.Run(2);
        Assert.Equal([0, 2, 4, 7, 9, 12, 14], Climb(7));
        // Taps the side where the next platform is not, so that the creature falls and the offer
        // to continue appears.
        game.Tap(Right ? "Left" : "Right");
        game.RunUntil(() => game.IsThere("ContinueJumper"), atMost: 6);
        game.Run(1);
        game.Tap("Pay");
        game.Run(2);
        // Climb counts from its own first jump, so it is the intervals that show where the scale
        // stands. Among the seven notes above only the first three give 0, 2, 4; starting from the
        // second, for example, would give 0, 2, 5.
        Assert.Equal([0, 2, 4], Climb(3));

        // The pitch of each jump's sound, in half tones above that of the first jump.
        int[] Climb(int steps)
        {
            var pitches = new float[steps];
            for (var i = 0; i < steps; i++)
            {
                game.Tap(Right ? "Right" : "Left");
                // The pitch is read right after the tap, while the source still has that of this
                // jump. The half second that follows lets the jump end before Right is asked about
                // the next platform.
                pitches[i] = game.App.Sound.Of(game.App.Sound.Listener!).Pitch;
                game.Run(.5f);
            }
            // Twelve half tones double the pitch, so a ratio of 1.5 gives 12 * log2(1.5) = 7.02,
            // rounded to 7.
            return [.. pitches.Select(pitch => (int)MathF.Round(12 * MathF.Log2(pitch / pitches[0])))];
        }
    }

    /// <summary>
    /// Asks the running tower for the side of its next platform, so it must be read anew before
    /// each tap. It throws unless a JumperPlayerController is the current minigame.
    /// </summary>
    static bool Right => ((JumperPlayerController)MinigameBase.Instance!).PlatformMaker.GetNextPlatformDirection() == ScreenPosition.Right;

    [Theory]
    [InlineData(Scenes.Jumper)]
    [InlineData(Scenes.SpotCorrect)]
    public void It_is_never_silent_at_the_curtain_of_a_game(Scenes scene)
    {
        using var game = new HomeRun();
        game.Settle(1, diamonds: 20);
        game.Teach(TutorialTypes.SpotCorrect);
        game.Open(Scenes.Home);
        game.WaitForFreedom();
        TempDataManager.Instance.SetLastVisitedScene();
        TempDataManager.Instance.CurrentActivityState = null;
        LoadingCanvas.ChangeBehind(Zindle.Island.Home, () => SceneLoader.LoadSceneSimple(scene));
        Listen(() => game.App.Scenes.Active?.Name == scene.ToString());
        for (var seconds = 0; seconds < 5; seconds++)
            Listen(null);
        // A tower is climbed to its last platform, while the other game is simply won. The climb
        // uses Run and not Listen, so silence isn't looked for in that stretch.
        if (MinigameBase.Instance is JumperPlayerController tower)
            while (tower.PlatformMaker.NextPlatformExists)
            {
                game.Tap(Right ? "Right" : "Left");
                game.Run(.4f);
            }
        else
            MinigameBase.Instance!.Win();
        Listen(() => game.IsThere("PopupWin"));
        for (var seconds = 0; seconds < 8; seconds++)
            Listen(null);
        game.Tap("Go on");
        Listen(() => game.App.Scenes.Active?.Name == nameof(Scenes.Home));
        Listen(null);

        void Listen(Func<bool>? until)
        {
            const float Moment = .25f;
            // Without a condition this listens to four moments of .25 s; with one, until it holds,
            // which is asked before each moment. Every moment must reach a peak of .003. A
            // condition that still doesn't hold after 15 s raises the same failure.
            for (var passed = 0f; until is null ? passed < 1 : !until(); passed += Moment)
                if (passed > 15 || Hear(game, Moment).Max() < .003f)
                    throw game.Failed($"It is silent after {passed} s");
        }
    }

    [Fact]
    public void The_first_island_begins_with_the_tune_that_it_keeps()
    {
        using var game = new GameRun();
        game.Open(Scenes.Tutorial);
        var music = game.App.Sound.Of(game.Find("BackgroundSoundtrackObject"));
        for (var moment = 0; moment < 10; moment++)
        {
            // The clip is checked before time passes, so even the very first track must be the
            // right one, and no other may replace it within the next .9 s.
            Assert.Equal("music/Intro", music.Clip!.Name);
            game.Run(.1f);
        }
    }

    [Fact]
    public void Music_that_plays_already_goes_on_and_comes_back_after_a_jingle()
    {
        using var game = new SoundRun(Scenes.Home, BackgroundMusic.Home);
        game.Run(1);
        var music = game.App.Sound.Of(game.App.World.Find("sound/BackgroundSoundtrackObject")!);
        SoundInterface.PlayBackground(BackgroundMusic.Home);
        game.Run(.3f);
        // Starting the track again with a fade would leave the volume below 1 after .3 s. The
        // jingle later turns it down to 0 but leaves it playing, so the music goes on from there.
        Assert.Equal(1, music.Volume);
        SoundInterface.PlayJingle(MinigameSounds.PlayhouseWin);
        game.Run(1);
        Assert.Equal((0, true), (music.Volume, music.IsPlaying));
        game.Run(4);
        Assert.Equal(1, music.Volume);
    }

    [Fact]
    public void The_player_hears_what_is_near_the_creature_and_all_of_a_place_without_one()
    {
        using var game = new SoundRun(Scenes.Jungle);
        var (creature, chest) = (game.Creature, game.App.World.Create("chest"));
        chest.Place.Position = new(60, 0, 0);
        var full = Loudest(null);
        Assert.Equal(full, Loudest(chest));

        var ears = game.App.World.Create("ears").Add(new ListenerFollower { Target = creature });
        Assert.Equal(0, Loudest(chest));
        // The creature is now 25 away from the chest instead of 60, and that halves the sound. The
        // ears follow it in the frame that Loudest runs before it mixes.
        creature.Place.Position = new(60, 0, -25);
        Assert.Equal(full / 2, Loudest(chest), .001f);
        // A sound without an object has no place, so distance doesn't weaken it. With the ears
        // switched off below, the chest is heard in full again too.
        Assert.Equal(full, Loudest(null));
        ears.Owner.SetActive(false);
        Assert.Equal(full, Loudest(chest));

        float Loudest(SceneObject? thing)
        {
            SoundInterface.PlaySoundInterrupt(ActionSounds.EggJump, thing);
            game.Frames(1);
            // One second for two channels. The peak is rounded to four places, so that tiny
            // differences between two mixes don't break the exact comparisons above.
            var samples = new float[2 * SoundSystem.SampleRate];
            game.App.Sound.Mix(samples);
            var loudest = MathF.Round(samples.Max(), 4);
            // The stopped sound dies away in this mix, so that it isn't in the next one.
            SoundInterface.StopSoundAt(thing);
            game.App.Sound.Mix(samples);
            return loudest;
        }
    }

    [Fact]
    public void A_switch_counts_that_was_turned_while_another_scene_lay_over_this_one()
    {
        using var game = new SoundRun(Scenes.Home, BackgroundMusic.Home);
        var sound = game.App.World.Find("sound")!;
        var music = game.App.Sound.Of(sound.Find("BackgroundSoundtrackObject")!);
        sound.SetActive(false);
        // The switch is turned while the sound object is inactive, so the object has to take up
        // the new state when it becomes active again.
        IndicatorManager.GetController(IndicatorType.Music).Value = false;
        sound.SetActive(true);
        Assert.True(music.IsMuted);
        IndicatorManager.GetController(IndicatorType.Music).Value = true;
        Assert.False(music.IsMuted);
    }

    [Fact]
    public void Whatever_has_made_a_sound_and_is_gone_leaves_nothing_behind()
    {
        using var game = new SoundRun(Scenes.Home);
        var gem = PlayAndEnd(game.App.World);
        // Two seconds let the sound end, so that a source still playing isn't what holds the gem.
        game.Run(2);
        GC.Collect();
        Assert.False(gem.IsAlive);
    }

    /// <summary>
    /// The gem is made in a method of its own that is not inlined, so no local variable of the test
    /// still refers to it when the garbage is collected. The weak reference doesn't keep it alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference PlayAndEnd(World world)
    {
        var gem = world.Create("gem");
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondCollect, gem);
        gem.Destroy();
        return new(gem);
    }

    [Fact]
    public void Feet_sound_like_the_ground_and_one_step_at_a_time()
    {
        foreach (var (scene, grounds) in new[] { (Scenes.Home, "Grass"), (Scenes.Jungle, "Grass"), (Scenes.Desert, "Sand"), (Scenes.Ice, "Snow"), (Scenes.Tutorial, "Grass Wood"), (Scenes.HouseInterior, "") })
        {
            using var game = new SoundRun(scene);
            var creature = game.Creature;
            var source = game.App.Sound.Of(creature);
            var heard = new HashSet<string>();
            // Thirty steps give each kind of ground a good chance to turn up. The expected names
            // are in alphabetical order, as they are sorted before joining, and none at all means
            // that no clip is played.
            for (var i = 0; i < 30; i++)
            {
                SoundInterface.PlayFootStepByIsland(Config.POMBLE_RUNFAST_AUDIO_PITCH, creature);
                var first = source.Clip;
                // A second step at the same moment must not replace the clip of the first. Where
                // there is no footstep both are null, which also counts as the same.
                SoundInterface.PlayFootStepByIsland(1, creature);
                Assert.Same(first, source.Clip);
                // Cuts off the common beginning and the last character of the name, which leaves
                // the ground, such as Grass.
                if (first is not null)
                    heard.Add(first.Name["actions/CharacterFootstep".Length..^1]);
                game.Run(.35f);
            }
            Assert.Equal(grounds, string.Join(' ', heard.Order()));
        }
    }
}
