using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The film that is shown in place of every advertisement: the player's own creature has a good time while a rainbow grows.
/// The player sees it a hundred times, so the place changes each time.
/// </summary>
public sealed class PracticeFilm : Template
{
    const float CreaturePixelsPerUnit = 82, FriendPixelsPerUnit = 42;

    // How far the ship sails, in design pixels, and in how many seconds. Hardly any player watches for longer.
    const float ShipWay = 520, ShipSeconds = 60;

    /// <summary>In the sky that only high windows show.</summary>
    static readonly FilmThing[] Clouds = [new("menu/cloud-2", new(-270, 440)), new("menu/cloud-1", new(190, 560)), new("menu/cloud-2", new(-150, 690))];

    static readonly Vector2 CreaturePlace = new(-50, -275), FriendPlace = new(-308, -306);

    /// <summary>Rises with each film, so that no place comes twice in a row.</summary>
    int turn = -1;

    public override string Name => "Film";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        var places = FilmPlace.All;
        turn = turn < 0 ? root.App.Random.Range(0, places.Count) : (turn + 1) % places.Count;
        var place = places[turn];
        root.Rect.Stretch();
        AddSurround(root, place.Sky, bottom: .5f, top: 1);
        AddSurround(root, place.Ground, bottom: 0, top: .5f);

        // The strip is as wide as the window. In a high window, sky and ground go on above and below it.
        var strip = root.AddChild("strip");
        (strip.Rect.AnchorMin, strip.Rect.AnchorMax, strip.Rect.SizeDelta) = (new(0, .5f), new(1, .5f), new(0, Canvas.DesignSize.Y));
        var scene = strip.AddPicture("practice/" + place.Background).Owner;
        scene.Add(new FullScreenImage());
        AddLife(scene, "living-rainbow");
        if (place.Life is { } life)
            AddLife(scene, life);
        foreach (var thing in (IEnumerable<FilmThing>)[.. Clouds, .. place.Things, .. place.Foreground])
            AddThing(scene, thing);
        var friend = AddFigure(scene, FriendPlace, place.Friend.Skeleton, place.Friend.Skin, FriendPixelsPerUnit);
        var creature = AddFigure(scene, CreaturePlace, "adult", null, CreaturePixelsPerUnit);
        CustomizationSkinsManager.SetMainCharSkin(creature);
        var confetti = scene.AddChild("confetti");
        confetti.Rect.AnchoredPosition = CreaturePlace + new Vector2(0, 300);
        root.Add(new FilmStar
        {
            Creature = creature, Friend = friend, Play = place.Play, Confetti = confetti.Add(new ParticleGraphic { Style = Effects.Confetti }),
        });
    }

    static void AddSurround(SceneObject root, Tint tint, float bottom, float top)
    {
        var plain = root.AddChild("plain");
        plain.Rect.Stretch();
        (plain.Rect.AnchorMin, plain.Rect.AnchorMax) = (new(0, bottom), new(1, top));
        plain.Add(new Image { Tint = tint });
    }

    static void AddLife(SceneObject scene, string skeleton) => scene.AddChild(skeleton).Add(new SkeletonGraphic { Skeleton = skeleton }).Puppet.Play(0, "idle", true);

    static void AddThing(SceneObject scene, FilmThing thing)
    {
        var holder = scene.AddChild("thing");
        holder.Rect.AnchoredPosition = thing.At;
        var picture = holder.AddPicture(thing.Picture, scale: thing.Scale).Owner;
        if (!thing.Sails)
            return;
        holder.TweenMoveLocalX(thing.At.X + ShipWay, ShipSeconds);
        picture.TweenMoveLocalY(5, 1.4f).Ease(Ease.InOutSine).PingPong();
    }

    static SkeletonGraphic AddFigure(SceneObject scene, Vector2 at, string skeleton, string? skin, float pixelsPerUnit)
    {
        var figure = scene.AddChild(skeleton);
        figure.Rect.AnchoredPosition = at;
        return figure.Add(new SkeletonGraphic { Skeleton = skeleton, SkinName = skin, PixelsPerUnit = pixelsPerUnit });
    }
}
