/*
 * Checks how long particles and their effects live, what they collide with and that they cost no
 * memory once running. The tests start from the shared style Falling and vary it using with, which
 * copies it and leaves the original alone. Its rate, life and gravity are fixed numbers, so the
 * tests can work out counts and times in advance. Each test has its own GameRun.
 */
using System.Numerics;

namespace Zindlewood.Engine.Tests;

public class ParticleTests
{
    static readonly ParticleStyle Falling = new()
    {
        Pictures = ["missing"],
        Rate = 30,
        IsLooping = true,
        Life = (1, 1),
        Speed = (0, 0),
        Gravity = 10,
    };

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void An_effect_that_plays_once_ends_its_object_when_the_last_particle_is_gone(float speed)
    {
        using var game = new GameRun();
        var effect = (Falling with { Rate = 0, Burst = 5, Duration = .1f, IsLooping = false }).PlayOnce(null, new(0, 3, 0));
        effect.Cloud.Speed = speed;
        // At .9 s the burst, which lives for 1 s, is still whole, while emission ended at .1 s. At
        // 1.1 s all are gone. Double speed halves both waits.
        game.Run(.9f / speed);
        Assert.Equal(5, effect.LiveCount);
        Assert.False(effect.Cloud.IsEmitting);

        game.Run(.2f / speed);

        Assert.True(effect.Owner == null);
    }

    [Fact]
    public void Stopping_lets_particles_finish_and_clearing_removes_them()
    {
        using var game = new GameRun();
        var effect = game.App.World.Create("rain").Add(new ParticleView { Style = Falling, PlaysAtStart = true });
        game.Run(.5f);
        effect.Stop();
        // 30 a second for half a second make 15.
        Assert.Equal(15, effect.LiveCount);

        game.Run(.5f);
        Assert.InRange(effect.LiveCount, 1, 15);

        effect.Emit();
        effect.Clear();
        Assert.Equal((0, false), (effect.LiveCount, effect.IsPlaying));
    }

    [Fact]
    public void Only_chosen_colliders_hear_of_particles()
    {
        using var game = new GameRun();
        var chosen = Ground(game, 0);
        // Covers heights .5 to 1.5, right in the way, but is not among the cloud's colliders, so
        // particles fall through it.
        Ground(game, 1);
        var effect = game.App.World.Create("rain");
        effect.Place.Position = new(0, 4, 0);
        var view = effect.Add(new ParticleView { Style = Falling with { Life = (5, 5) } });
        view.Cloud.Colliders.Add(chosen);
        var hits = new List<Collider>();
        view.Cloud.Hit.Add((collider, _) => hits.Add(collider));

        view.Emit(3);
        game.Run(2);

        Assert.Equal([chosen, chosen, chosen], hits);
        // With a life of 5 s none has run out of time, so it is the hit that ends a particle.
        Assert.Equal(0, view.LiveCount);

        view.Cloud.Hit.Add((_, _) => view.Clear());
        view.Emit(3);
        game.Run(2);
        // Clearing from inside the first hit takes away the other two particles before they can
        // land: 3 + 1 = 4.
        Assert.Equal((4, 0), (hits.Count, view.LiveCount));
    }

    static SphereCollider Ground(GameRun game, float height)
    {
        var ground = game.App.World.Create("ground");
        ground.Place.Position = Vector3.UnitY * height;
        return ground.Add(new SphereCollider { Radius = .5f });
    }

    [Fact]
    public void A_running_effect_allocates_nothing()
    {
        using var game = new GameRun();
        game.App.World.Create("camera").Add(new Camera()).Place.Position = new(0, 0, -20);
        game.Run(2);
        var without = BytesOf(game);
        game.App.World.Create("rain").Add(new ParticleView { Style = Falling, PlaysAtStart = true });
        // Two seconds are more than a particle's life, so their number has settled before the
        // measurement.
        game.Run(2);

        Assert.Equal(without, BytesOf(game));
    }

    static long BytesOf(GameRun game) => Allocations.Of(() => game.Run(1));
}
