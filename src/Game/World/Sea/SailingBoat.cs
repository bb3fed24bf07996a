using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Sails to and fro on its way, and puts about at both ends.</summary>
public sealed class SailingBoat : Component, IUpdate
{
    /// <summary>Units in a second, and seconds.</summary>
    const float Speed = 1.1f, TurnSeconds = 2.6f;

    /// <summary>In degrees.</summary>
    const float Rocking = 2.5f;

    float sailed, turned;
    bool isBack;

    public required MapPlace Way { get; init; }

    /// <summary>Adds a boat for each way that the map has for boats.</summary>
    public static void Launch(World world, Map map)
    {
        foreach (var way in map.Places("sail"))
        {
            var boat = world.Create("Sailing boat");
            var sprite = boat.App.Resources.Sprite("home/sailing-boat");
            boat.AddChild("Hull").Add(new SceneryView { Sprite = sprite, Sway = Rocking });
            boat.Add(new CapsuleCollider { Radius = 1.6f, Height = 7, IsTrigger = true });
            boat.Add(new AnimatableObject { Sound = "shore/Boat", SwingAngle = 5 });
            boat.Add(new SailingBoat { Way = way });
        }
    }

    float Length => Vector3.Distance(Way.From, Way.To);

    protected override void OnCreated()
    {
        sailed = App.Random.Range(0, Length);
        Update();
    }

    public void Update()
    {
        if (sailed < Length)
            sailed = Math.Min(Length, sailed + Speed * Time.Delta);
        else if ((turned += Time.Delta) >= TurnSeconds)
            (sailed, turned, isBack) = (0, 0, !isBack);
        var share = Ease.InOutSine.At(sailed / Length);
        Place.Position = Vector3.Lerp(Way.From, Way.To, isBack ? 1 - share : share);
        // The drawing's bow is on the left.
        var heading = MathF.Cos(turned / TurnSeconds * MathF.PI) * (isBack == Way.From.X < Way.To.X ? 1 : -1);
        Place.LocalScale = new(heading, 1, 1);
    }
}
