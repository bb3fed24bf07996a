/*
 * Simulates the particles of one effect and turns them into textured quads. ParticleView and
 * ParticleGraphic each own a cloud, step it through Advance and draw it with Write. Advance first
 * emits what is due, then ages, moves and tests the particles, and its result tells the owner when
 * the effect is over. The live particles fill the front of one array, whose order changes as they
 * die. Positions and velocities are in the world when the style's StaysBehind is set, else in the
 * object's own space, so every method that reads them has to make that distinction.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>The particles of one effect, wherever it is shown.</summary>
public sealed class ParticleCloud
{
    readonly App app;
    readonly Sprite[] pictures;
    /// <summary>
    /// Only the first count entries live; what lies behind them is stale and gets overwritten.
    /// </summary>
    Particle[] particles = new Particle[16];
    int count;
    /// <summary>
    /// Seconds since the round began, and particles due but not yet emitted, with the fraction
    /// carried between steps.
    /// </summary>
    float time, owed;

    internal ParticleCloud(App app, ParticleStyle style)
    {
        (this.app, Style) = (app, style);
        pictures = Array.ConvertAll(style.Pictures, app.Resources.Sprite);
    }

    public ParticleStyle Style { get; }
    public bool IsEmitting { get; private set; }

    /// <summary>Scales particles that come from now on.</summary>
    public float Size { get; set; } = 1;

    /// <summary>How fast time passes for it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>What particles are tested against.</summary>
    public List<Collider> Colliders { get; } = [];

    /// <summary>Raised for each particle that meets one of the <see cref="Colliders"/>, with the place.</summary>
    public readonly Signal<Collider, Vector3> Hit = new();

    /// <summary>The particles that live now; may be changed in place.</summary>
    public Span<Particle> Live => particles.AsSpan(0, count);

    /// <summary>Begins to emit; an effect that runs already begins a new round.</summary>
    public void Play() => (IsEmitting, time, owed) = (true, 0, Style.Burst);

    /// <summary>Emits no more particles; those that live stay until their end.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>
    /// Leaves IsEmitting, time and owed alone, so a running effect goes on emitting.
    /// </summary>
    public void Clear() => count = 0;

    /// <summary>Emits some at once, whether it plays or not.</summary>
    internal void Emit(int howMany, Placement place)
    {
        for (; howMany > 0 && count < Style.Most; howMany--)
        {
            // Doubles the array but stops at the style's limit: with Most at 200 it grows 16, 32,
            // 64, 128, 200.
            if (count == particles.Length)
                Array.Resize(ref particles, Math.Min(count * 2, Math.Max(Style.Most, 1)));
            particles[count++] = Make(place);
        }
    }

    Particle Make(Placement place)
    {
        var random = app.Random;
        var way = Style.IsRing ? RandomRimWay(random) : RandomWay(random);
        // The cube root spreads particles evenly through the volume; without it they would crowd
        // in the middle. Half of them must lie beyond .79 of the way out, as .79 cubed is about
        // .5.
        var at = way * Style.Area * (Style.IsRing ? 1 : MathF.Cbrt(random.Value));
        // Without a direction they fly outwards, or any way when they start in the very middle.
        // With a direction of length 1, a Spread of .3 adds a vector of length .6, which turns it
        // by at most about 37 degrees.
        var towards = Style.Direction == default ? (at == default ? way : at) : Style.Direction + RandomWay(random) * (Style.Spread * 2);
        towards = towards == default ? Vector3.UnitY : Vector3.Normalize(towards);
        var velocity = towards * Pick(Style.Speed);
        // Placement is applied once, at birth, so later moves of the object don't drag them along.
        // The velocity is turned and scaled but not shifted.
        if (Style.StaysBehind)
            (at, velocity) = (place.ToWorld(at), Vector3.TransformNormal(velocity, place.World));
        // Life stays above zero because Age is divided by it. The object's scale goes into Size
        // here only for particles that stay behind; for the others Write applies it.
        return new()
        {
            Position = at,
            Velocity = velocity,
            Life = Math.Max(.01f, Pick(Style.Life)),
            Size = Pick(Style.Size) * Size * (Style.StaysBehind ? MathF.Abs(place.WorldScale.Y) : 1),
            Turn = Pick(Style.Turn),
            Spin = Pick(Style.Spin),
            Tint = random.Pick(Style.Tints),
            Picture = random.Range(0, pictures.Length),
        };
    }

    float Pick((float From, float To) range) => app.Random.Range(range.From, range.To);

    /// <summary>A ring lies on the ground when its area has no height, else it stands.</summary>
    Vector3 RandomRimWay(SeededRandom random)
    {
        var (sin, cos) = MathF.SinCos(random.Range(0, MathF.Tau));
        return Style.Area.Y == 0 ? new(cos, 0, sin) : new(cos, sin, 0);
    }

    static Vector3 RandomWay(SeededRandom random)
    {
        // An even z with an even angle covers the ball's surface evenly; two even angles would
        // crowd the poles.
        var (z, angle) = (random.Range(-1f, 1f), random.Range(0, MathF.Tau));
        var flat = MathF.Sqrt(1 - z * z);
        return new(MathF.Cos(angle) * flat, MathF.Sin(angle) * flat, z);
    }

    /// <summary>Moves the particles on and emits new ones; false once the effect is over.</summary>
    internal bool Advance(float seconds, Placement place)
    {
        seconds *= Speed;
        if (IsEmitting)
            EmitDue(seconds, place);
        // The exponential makes the slowing independent of step length: two half steps slow as
        // much as one whole. A Drag of 1 leaves about 37% of the speed after a second.
        var slowing = MathF.Exp(-Style.Drag * seconds);
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            // The remainder keeps Age below Life, so such particles don't end by age, only by
            // meeting a collider.
            if (Style.BeginsAnew)
                particle.Age %= particle.Life;
            particle.Velocity *= slowing;
            particle.Velocity.Y -= Style.Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
            // Meets comes before PassesColliders so that Hit is raised even for particles that fly
            // on. One whose life is over is not tested any more.
            var isOver = particle.Age >= particle.Life || Colliders.Count > 0 && Meets(particle, place) && !Style.PassesColliders;
            // A handler of Hit may have cleared all particles.
            if (isOver && i < count)
                particles[i--] = particles[--count];
        }
        return IsEmitting || count > 0;
    }

    void EmitDue(float seconds, Placement place)
    {
        time += seconds;
        owed += seconds * Style.Rate;
        // Only whole particles come out and the fraction waits: at 30 a second and steps of .02,
        // owed goes .6, then 1.2, which emits one and keeps .2. What Most holds back is dropped,
        // not owed. Emitting before the check of the time lets a burst out even if the first step
        // outlasts the round.
        Emit((int)owed, place);
        owed -= (int)owed;
        if (time < Style.Duration)
            return;
        // The time beyond the round counts for the next one, so loops don't drift; the new burst
        // comes out in the next step.
        if (Style.IsLooping)
            (time, owed) = (time - Style.Duration, owed + Style.Burst);
        else
            Stop();
    }

    bool Meets(in Particle particle, Placement place)
    {
        var at = Style.StaysBehind ? particle.Position : place.ToWorld(particle.Position);
        // A particle counts as a ball whose diameter is its Size. The first collider met ends the
        // search, so there is at most one Hit for a particle in a step.
        for (var i = 0; i < Colliders.Count; i++)
            if (Colliders[i] is { IsGone: false, IsRunning: true } collider && Vector3.DistanceSquared(collider.ClosestPoint(at), at) <= particle.Size * particle.Size / 4)
            {
                Hit.Raise(collider, at);
                return true;
            }
        return false;
    }

    /// <summary>Centre and radius of a ball around all particles.</summary>
    internal (Vector3 Centre, float Radius) BoundsAround(Placement place)
    {
        if (count == 0)
            return (place.Position, 1);
        var (min, max, size) = (particles[0].Position, particles[0].Position, 0f);
        foreach (ref readonly var particle in Live)
            (min, max, size) = (Vector3.Min(min, particle.Position), Vector3.Max(max, particle.Position), Math.Max(size, particle.Size));
        // Half the box's diagonal reaches its corners, and the largest size leaves room for
        // pictures around the outermost points.
        var radius = Vector3.Distance(min, max) / 2 + size;
        var centre = (min + max) / 2;
        // The length of the scale is at least as large as its largest axis, so the ball is rather
        // too big than too small under uneven scaling.
        return Style.StaysBehind ? (centre, radius) : (place.ToWorld(centre), radius * place.WorldScale.Length());
    }

    /// <summary>Writes the particles; the directions are as long as a unit.</summary>
    internal void Write(DrawList list, Placement place, Vector3 right, Vector3 up, Tint tint, uint effect)
    {
        var scale = Style.StaysBehind ? 1 : MathF.Abs(place.WorldScale.Y);
        foreach (ref readonly var particle in Live)
        {
            var age = particle.Age / particle.Life;
            var colour = tint * particle.Tint;
            var packed = colour.WithAlpha(colour.A * Along(Style.Alpha, age)).Packed;
            var size = particle.Size * scale * Along(Style.Growth, age);
            // Skipped before a quad is requested, so that each requested quad gets its four
            // corners.
            if (packed >> 24 == 0 || size <= 0)
                continue;
            var sprite = pictures[particle.Picture];
            var (sin, cos) = MathF.SinCos(particle.Turn * (MathF.PI / 180));
            // The width swings between 1 and -1, which narrows the picture, mirrors it and widens
            // it again. Adding Life, which differs between particles, keeps them from tumbling in
            // step.
            var width = Style.Tumble == 0 ? 1 : MathF.Cos((particle.Age * Style.Tumble + particle.Life) * MathF.Tau);
            var (across, along) = ((right * cos + up * sin) * (size * width / sprite.Size.Y), (up * cos - right * sin) * (size / sprite.Size.Y));
            var centre = Style.StaysBehind ? particle.Position : place.ToWorld(particle.Position);
            // Corners of the trimmed picture measured from the middle of the untrimmed one, so
            // trimming doesn't shift it and it turns around its true middle.
            var (min, max) = (sprite.TrimMin - sprite.Size / 2, sprite.TrimMax - sprite.Size / 2);
            var quad = list.Quads(sprite.Page, 1);
            quad[0] = new(centre + across * min.X + along * min.Y, new(sprite.UvMin.X, sprite.UvMax.Y), packed, effect);
            quad[1] = new(centre + across * max.X + along * min.Y, sprite.UvMax, packed, effect);
            quad[2] = new(centre + across * max.X + along * max.Y, new(sprite.UvMax.X, sprite.UvMin.Y), packed, effect);
            quad[3] = new(centre + across * min.X + along * max.Y, sprite.UvMin, packed, effect);
        }
    }

    static float Along(float[] values, float share)
    {
        // Blends between neighbours: for 0, 1, 1, .6, 0 a share of .625 gives place 2.5, halfway
        // from 1 to .6, so .8. A single value holds throughout, and a share of 1 gives the last.
        var at = share * (values.Length - 1);
        var i = (int)at;
        return i + 1 >= values.Length ? values[^1] : values[i] + (values[i + 1] - values[i]) * (at - i);
    }
}
