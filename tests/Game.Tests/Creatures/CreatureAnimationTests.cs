/*
 * Plays animations through the animators of babies, adults and eggs and through a resident's
 * wrapper, and checks what reaches the puppet's tracks. xUnit builds a new instance of the class
 * for every case, so each one gets a fresh GameRun and disposes it afterwards. A test puts figures
 * into the world with Make, asks an animator for a movement, lets game time pass and then reads
 * the tracks with Playing. Babies and eggs show their movements on track 0, while adults walk, run
 * and dance on track 1.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public class CreatureAnimationTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Adds the view before the animator, so that skeleton and skin are set when the animator
    /// arrives. The skin name fits babies, adults and eggs alike, because each of these skeletons
    /// has a skin for every kind.
    /// </summary>
    T Make<T>(string skeleton, T animator) where T : SpineAnimationBase
    {
        var thing = game.App.World.Create(skeleton);
        thing.Add(new SkeletonView { Skeleton = skeleton, SkinName = "Tiger" });
        return thing.Add(animator);
    }

    /// <summary>
    /// Gives an empty string both for a track without an entry and for an entry without an
    /// animation, so a test can compare with "" and needs no null check.
    /// </summary>
    static string Playing(SpineAnimationBase animator, int track) => animator.SkeletonAnimation.Puppet.Current(track)?.Animation?.Name ?? "";

    /// <summary>
    /// The last number is the expected wait in natural lengths of the animation: multiplier divided
    /// by time scale, so 1 / 2 gives .5. Nothing can be divided by a time scale of 0, and the last
    /// row expects the same wait as at scale 1.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(2, 1, 2)]
    [InlineData(1, 2, .5f)]
    [InlineData(1, 0, 1)]
    public void A_timed_play_calls_back_after_its_length_times_the_factor(float multiplier, float timeScale, float lengths)
    {
        var animator = Make("baby", new BabyPombleAnimations());
        animator.SetTimeScale(timeScale);
        var length = animator.AnimationData.BabyAnimationDict[BabyAnimations.Hatch].RefAsset!.Length;
        var called = false;

        animator.PlayAnimation(BabyAnimations.Hatch, multiplier, () => called = true);

        // Only a play of more than one length has to loop to fill its time.
        Assert.Equal(multiplier > 1, animator.SkeletonAnimation.Puppet.Current(0)!.Loop);
        // Looks .05 seconds before the expected moment and again .05 seconds after it, which
        // bounds the callback from both sides.
        game.Run(length * lengths - .05f);
        Assert.False(called);
        game.Run(.1f);
        Assert.True(called);
    }

    [Fact]
    public void A_loop_takes_the_place_of_a_callback_that_waits()
    {
        var animator = Make("baby", new BabyPombleAnimations());
        var called = false;
        animator.PlayAnimation(BabyAnimations.Hatch, 1, () => called = true);
        // The callback belongs to the play that the loop replaces, so it must be dropped and not
        // come late.
        animator.PlayAnimationLoop(BabyAnimations.Idle);

        game.Run(3);

        Assert.False(called);
    }

    [Fact]
    public void A_reaction_of_a_grown_creature_is_not_hidden_by_the_meal_before_it()
    {
        var animator = Make("adult", new CharacterAnimations());
        animator.PlayAnimation(animator.AnimationData.EatAnimations[FoodType.Apple], false);
        game.Run(3);

        animator.PlayRandomEatSadAnim(1, null);
        game.Run(.4f);

        // Track 1 has to be empty, because a meal left there would cover the reaction on track 0.
        // The mouth is checked too, since the name of the animation alone does not show that the
        // sad face is seen.
        Assert.Equal(("headShake", ""), (Playing(animator, 0), Playing(animator, 1)));
        Assert.Equal("sad", animator.SkeletonAnimation.Puppet.PictureIn("mouth"));
    }

    /// <summary>
    /// Straight ahead or back there is a walk of its own, but a run has only two sides and falls
    /// back to the right. The odd number is the tangent of 10 degrees, so a direction that far off
    /// the z axis already counts as sideways.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "walk", "runRight")]
    [InlineData(0, -1, "walk", "runRight")]
    [InlineData(1, 0, "walkRight", "runRight")]
    [InlineData(-1, 0, "walkLeft", "runLeft")]
    [InlineData(.17633f, 1, "walkRight", "runRight")]
    public void Gaits_follow_the_direction(float x, float z, string walk, string run)
    {
        var animator = Make("adult", new CharacterAnimations());

        animator.PlayWalk(new Vector3(x, 0, z));
        Assert.Equal(walk, Playing(animator, 1));
        var entry = animator.SkeletonAnimation.Puppet.Current(1);
        animator.PlayWalk(new Vector3(x, 0, z));
        // Asking for the same gait again must keep the track entry. A new entry would start the
        // walk from its beginning at every call.
        Assert.Same(entry, animator.SkeletonAnimation.Puppet.Current(1));

        animator.PlayRun(new Vector3(x, 0, z), isFast: true);
        Assert.Equal(run, Playing(animator, 1));
        Assert.Equal(Config.POMBLE_RUNFAST_ANIM_TIMESCALE, animator.SkeletonAnimation.Puppet.TimeScale);
    }

    [Fact]
    public void A_throw_releases_one_ball_at_the_hand()
    {
        var animator = Make("adult", new CharacterAnimations());
        // The ball is released by an event inside the animation, so the handlers must be attached
        // before the throw.
        animator.AddInitialAnimationStateEvents();
        var balls = new List<Vector3>();

        animator.PlayShoot(-Vector3.UnitX, balls.Add);
        game.Run(2);

        Assert.Equal([new Vector3(-2, 2.13f, .8f)], balls);
    }

    [Fact]
    public void Idle_movements_before_the_mirror_never_repeat_at_once()
    {
        var animator = Make("adult", new CharacterAnimations());
        animator.PlayDressupNod();
        var seen = new List<string>();
        for (var i = 0; i < 60 * 40; i++)
        {
            game.App.Frame(Clock.Step);
            // A movement that repeats at once adds no entry here. It shows up only as a list that
            // stays too short, which is why the count is checked over forty seconds.
            if (seen.Count == 0 || seen[^1] != Playing(animator, 1))
                seen.Add(Playing(animator, 1));
        }

        Assert.True(seen.Count > 8);
        // The first entry is what the nod itself put on the track, so it is left out.
        Assert.All(seen.Skip(1), name => Assert.StartsWith("dressUpIdle", name));
    }

    [Fact]
    public void An_egg_goes_back_to_its_loop_after_a_one_shot()
    {
        var egg = Make("egg", new EggAnimations());
        egg.PlayReadyBasket(null, loop: true, resumeLoop: false);
        game.Run(.2f);
        var called = 0;

        egg.PlayIncubationStart(() => called++);
        game.Run(.5f);
        // After half a second the one-shot still plays. By 3.3 seconds it must have ended, called
        // back once and given the track back to the loop.
        Assert.Equal(("incubationStart", 0), (Playing(egg, 0), called));
        game.Run(2.8f);

        Assert.Equal(("readyBasket", 1), (Playing(egg, 0), called));
    }

    /// <summary>
    /// Stages count from 0 and pictures from 1, so stage 2 shows crack3. Stages outside 0 to 3 are
    /// held at the nearest end: -2 gives crack1 and 7 gives crack4.
    /// </summary>
    [Theory]
    [InlineData(-2, "crack1")]
    [InlineData(2, "crack3")]
    [InlineData(7, "crack4")]
    public void Cracks_have_four_stages(int stage, string picture)
    {
        var egg = Make("egg", new EggAnimations());
        egg.PlayIdleNoBasket(null, true, false);
        egg.SetCrack(stage);
        game.Run(.1f);
        Assert.Equal(picture, egg.SkeletonAnimation.Puppet.PictureIn("cracks"));
    }

    [Fact]
    public void A_skin_that_does_not_exist_is_reported_and_changes_nothing()
    {
        game.Expect("Tried to set non-existing skin for adult");
        var animator = Make("adult", new CharacterAnimations());

        // Skin names are case-sensitive, so this differs from the skin that Make has set.
        animator.SetSkin("tiger");

        Assert.Equal("Tiger", animator.CurrentSkin.Name);
    }

    [Fact]
    public void A_resident_is_moved_by_the_figure_that_shows_and_dances_on()
    {
        var wrapper = game.App.World.Create("resident").Add(new AnimationWrapper
        {
            BabyAnimator = Make("baby", new BabyPombleAnimations()),
            AdultAnimator = Make("adult", new CharacterAnimations()),
        });
        // The wrapper moves the figure whose owner is active. With the adult hidden, the walk must
        // reach the baby and leave the adult's track empty.
        wrapper.AdultAnimator.Owner.SetActive(false);

        wrapper.PlayWalkAnimation(FacingDirection.Right, 4);
        Assert.Equal("walkRight", Playing(wrapper.BabyAnimator, 0));
        Assert.Equal("", Playing(wrapper.AdultAnimator, 1));

        wrapper.AdultAnimator.Owner.SetActive(true);
        wrapper.PlayBirthdayAnimation();
        var dances = new List<string>();
        for (var i = 0; i < 60 * 20; i++)
        {
            game.App.Frame(Clock.Step);
            if (dances.Count == 0 || dances[^1] != Playing(wrapper.AdultAnimator, 1))
                dances.Add(Playing(wrapper.AdultAnimator, 1));
        }
        // Each dance takes less than 2.5 seconds, so twenty seconds hold eight that all differ from the one before.
        Assert.True(dances.Count >= 8, string.Join(", ", dances));
    }
}
