using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A dolphin and its child. They leap along their way, one after the other, and swim back again.</summary>
public sealed class Dolphins : Component, IUpdate, IPointerDown
{
    const float LeapSeconds = 1.3f, LeapLength = 7, ChildWaits = .38f, ChildSize = .58f;

    /// <summary>Units from the surface to the middle of the body, at the top of a leap and at its two ends.</summary>
    const float Highest = 2, Deepest = -2.3f;

    /// <summary>From its middle to its nose, in units. Pictures lean back, so that they rise less than they are high.</summary>
    const float HalfBody = 2.5f, Upright = .8f;

    /// <summary>When the nose comes out of the water, as a share of the leap. It goes in again as long before the leap's end.</summary>
    const float Surfacing = .16f;

    static readonly Vector3 BesideMother = new(-1.2f, 0, -1.1f);

    readonly List<(SurfacingView Body, SpriteView Foam)> swimmers = [];
    float time, rest, swum;
    bool isBack;

    public required MapPlace Way { get; init; }

    /// <summary>Lets a dolphin and its child leap along each way that the map has for them.</summary>
    public static void Release(World world, Map map)
    {
        foreach (var way in map.Places("leap"))
            world.Create("Dolphins").Add(new Dolphins { Way = way });
    }

    float Length => Vector3.Distance(Way.From, Way.To);

    protected override void OnCreated()
    {
        foreach (var size in new[] { 1, ChildSize })
        {
            var body = Owner.AddChild("Body");
            body.Place.LocalScale = new(size);
            body.Add(new SphereCollider { Radius = 1.6f, IsTrigger = true });
            swimmers.Add((
                body.Add(new SurfacingView { Sprite = App.Resources.Sprite("home/dolphin-leaping") }),
                Owner.AddChild("Foam").Add(new SpriteView { Sprite = App.Resources.Sprite("home/foam") })));
        }
        swum = App.Random.Range(0, Length - LeapLength);
        rest = App.Random.Range(0, 4f);
    }

    public void Update()
    {
        var before = time;
        time += Time.Delta;
        for (var i = 0; i < swimmers.Count; i++)
            Leap(swimmers[i], (before - i * ChildWaits) / LeapSeconds, (time - i * ChildWaits) / LeapSeconds, i * BesideMother);
        if (time > LeapSeconds + ChildWaits + rest)
            GoOn();
    }

    /// <summary>The next leap begins where the last one ended, or leads back at the end of the way.</summary>
    void GoOn()
    {
        swum += LeapLength;
        if (swum + LeapLength > Length)
            (swum, isBack) = (0, !isBack);
        (time, rest) = (0, App.Random.Pick([.2f, .4f, 3, 5]));
    }

    void Leap((SurfacingView Body, SpriteView Foam) swimmer, float before, float share, Vector3 aside)
    {
        share = Math.Clamp(share, 0, 1);
        var (from, to) = isBack ? (Way.To, Way.From) : (Way.From, Way.To);
        var side = MathF.Sign(to.X - from.X);
        var (along, rise) = (2 * share - 1, Highest - Deepest);
        var surface = Vector3.Lerp(from, to, (swum + LeapLength * share) / Length) + aside * new Vector3(side, 1, 1);
        var height = Highest - rise * along * along;
        var angle = -MathF.Atan2(4 * rise * along, LeapLength);
        var place = swimmer.Body.Place;
        place.Position = surface + new Vector3(0, height, 0);
        place.LocalAngle = side * float.RadiansToDegrees(angle);
        swimmer.Body.IsMirrored = side < 0;
        Foam(swimmer.Foam.Place, surface, height / Upright, angle, side, place.LocalScale.X);
        if (swimmer.Body.IsVisible && (Passes(Surfacing) || Passes(1 - Surfacing)))
        {
            Splashing.Splash(surface, place.LocalScale.X);
            SoundInterface.PlayCustomSound("shore/Leap", swimmer.Body.Owner, .5f * place.LocalScale.X);
        }

        bool Passes(float moment) => before < moment && share >= moment;
    }

    /// <summary>Lays foam where the body goes through the surface, as wide as the body is there.</summary>
    static void Foam(Placement foam, Vector3 surface, float height, float angle, int side, float size)
    {
        // From the middle of the body along its back to the water, as a share of the way to its end.
        var share = height / MathF.Sin(angle) / (HalfBody * size);
        var isCrossing = MathF.Abs(share) < 1;
        foam.LocalScale = new(isCrossing ? size * MathF.Sqrt(1 - share * share) : 0);
        foam.Position = isCrossing ? surface + new Vector3(-side * height / MathF.Tan(angle), 0, -.1f) : surface;
    }

    public void OnPointerDown(PointerEvent finger)
    {
        SoundInterface.PlayCustomSound("shore/Dolphin", Owner, 1);
        // Dolphins that were tapped leap again without a rest.
        rest = 0;
    }
}
