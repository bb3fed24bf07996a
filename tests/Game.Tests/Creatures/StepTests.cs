/*
 * Checks that feet do not slide, by playing a gait on a bare puppet and comparing how fast a
 * grounded foot moves back with how fast the creature goes on. Each row of Gaits is one run of the
 * test, which follows both feet in small steps and keeps the worst difference.
 */
namespace Zindlewood.Game.Tests;

public class StepTests
{
    /// <summary>Gait, speed over the ground and speed of the animation, as the player's creature and residents have them.</summary>
    public static TheoryData<string, string, float, float> Gaits => new()
    {
        { "adult", "walkRight", 8, 1.5f },
        { "adult", "walkLeft", -8, 1.5f },
        { "adult", "walkRight", 4, 4 / 2.6667f * .5f },
        { "adult", "runRight", 15, 1.5f },
        { "adult", "runLeft", -15, 1.5f },
        { "baby", "walkRight", 4, 4 / .9f * .5f },
        { "raccoon", "walkRight", 5, 1.5f },
        { "raccoon", "walkLeft", -12, 3.6f },
        { "baby", "walkLeft", -2, 2 / .9f * .5f },
        { "raccoon", "wrongLeft", -4, 1 },
        { "ferret", "wrongRight", 4, 1 },
        { "mouse", "wrongRight", 2, .5f },
    };

    [Theory]
    [MemberData(nameof(Gaits))]
    public void Feet_on_the_ground_stand_still_while_the_creature_goes_on(string skeleton, string gait, float speed, float timeScale)
    {
        const float Frame = 1 / 240f;
        using var game = new GameRun();
        var puppet = new Puppet(SkeletonData.Load(skeleton)) { TimeScale = timeScale };
        puppet.Play(0, gait, loop: true);
        var (contacts, worst) = (0, 0f);
        foreach (var foot in new[] { "foot-left", "foot-right" })
        {
            var bone = puppet.Data.BoneIndex(foot);
            // The height of the foot in the skeleton's rest pose serves as the ground.
            var ground = puppet.Data.Bones[bone].Place.Y;
            var before = puppet.BonePlace(bone);
            for (var time = Frame; time < 1; time += Frame)
            {
                puppet.Advance(Frame);
                var now = puppet.BonePlace(bone);
                // Both ends of the step must be on the ground, so the steps in which a foot lands
                // or lifts do not count.
                if (now.Y - ground < .0005f && before.Y - ground < .0005f)
                {
                    contacts++;
                    // A foot that stands still in the world moves against the creature: at speed 8
                    // it goes at -8 on the puppet, and the sum is 0.
                    worst = Math.Max(worst, MathF.Abs((now.X - before.X) / Frame + speed));
                }
                before = now;
            }
        }
        // Without contacts the worst slide would stay 0 and the next check would pass for nothing.
        Assert.True(contacts > 60, "The feet hardly touch the ground");
        // Allows 15 percent of the speed, which is 1.2 units a second at speed 8.
        Assert.True(worst < MathF.Abs(speed) * .15f, $"A foot slides at {worst} units a second");
    }
}
