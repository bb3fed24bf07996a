using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A bubble over a creature that shows what it wishes for.</summary>
public sealed class BabyPombleThoughtBubble : Component, IUpdate
{
    /// <summary>Units by which the bubble hangs higher over an adult, which is taller.</summary>
    const float PivotOffset = .6f;

    /// <summary>From the feet to the head's middle.</summary>
    const float HeadHeight = 1.6f;

    /// <summary>The longer side of every icon, in units, whatever the picture's size is.</summary>
    const float IconSize = 1.45f;

    const float CloudScale = .62f;

    /// <summary>The middles of cloud and icon against the head, while the bubble is at its right.</summary>
    static readonly Vector2 CloudPlace = new(3, 1.75f), IconPlace = CloudPlace + new Vector2(.07f, .3f);

    /// <summary>From the middle of the cloud to its edges.</summary>
    static readonly Vector2 CloudReach = new(1.75f, 1.6f);

    /// <summary>Units that the bubble moves at most to stay on the screen. Beyond that it leaves the screen with its creature.</summary>
    static readonly Vector2 MostShift = new(.5f, 2.8f);

    /// <summary>When a neighbour is nearer than this many units, a bubble on that neighbour's side would cover its face.</summary>
    const float CreatureRoom = 6;

    const float SidesInSecond = 9;
    const int ShowStep = 0, HideStep = 1;

    static readonly BabyPombleWish[] allFoods = [.. from food in Foods.All where food.Area != HomeType.Any select food.Wish];
    static readonly string[] DialogIcons = ["ui/chat-sun", "ui/chat-music", "ui/chat-flower", "ui/chat-kite", "ui/chat-fish", "ui/chat-butterfly"];

    ResidentData data = new();
    Sprite? houseSprite;
    Vector3 initialWishScale;

    // 1 at the creature's right, -1 at its left, and between them while it changes over.
    float side = 1;
    float height = HeadHeight;

    /// <summary>Lets the cloud grow out of the head, and back into it.</summary>
    public required TweenAnimator BackgroundTween { get; init; }
    public required SceneObject Pivot { get; init; }
    public required SceneObject Cloud { get; init; }

    /// <summary>Holds the icon in its place.</summary>
    public required SceneObject Wish { get; init; }
    public required SpriteView WishRenderer { get; init; }
    public BabyPombleWish CurrentWish { get; private set; }

    /// <summary>The creature whose face the bubble doesn't cover; null stands for the player's creature on the island.</summary>
    public SceneObject? Neighbour { get => field.OrNull(); set; }

    public void Init(ResidentData data) => this.data = data;

    public void SetHouseIcon(Sprite? sprite) => houseSprite = sprite;

    public void RaisePivot() => height += PivotOffset;

    public void Appear(BabyPombleWish wish)
    {
        if (wish == CurrentWish)
            return;
        CurrentWish = wish;
        var sprite = App.Resources.Sprite(IconOf(wish));
        if (wish == BabyPombleWish.House && houseSprite is not null)
            sprite = houseSprite;
        WishRenderer.Sprite = sprite;
        initialWishScale = new(IconSize * SpriteView.PixelsPerUnit / Math.Max(sprite.Size.X, sprite.Size.Y));
        // Some pictures are anchored at their feet; in the bubble all are centred.
        WishRenderer.Place.LocalPosition = new(0, -IconSize * sprite.Size.Y / Math.Max(sprite.Size.X, sprite.Size.Y) * (.5f - sprite.Anchor.Y), 0);
        FaceCamera();
        MoveTo(BetterSide());
        BackgroundTween.PerformTween(ShowStep);
        WishRenderer.Owner.CancelTweens();
        WishRenderer.Place.LocalScale = Vector3.Zero;
        WishRenderer.Owner.TweenScale(initialWishScale, .5f).Delay(.2f).Ease(Ease.OutBack);
    }

    /// <summary>Turns the bubble into the plane of its creature's figure; otherwise it would slide over the face near the edges of the screen.</summary>
    void FaceCamera()
    {
        Pivot.Place.Rotation = Camera.Main?.Place.Rotation ?? Quaternion.Identity;
        Pivot.Place.LocalPosition = Vector3.Transform(new(0, height, 0), Pivot.Place.LocalRotation);
    }

    string IconOf(BabyPombleWish wish) => wish switch
    {
        BabyPombleWish.Dialog => App.Random.Pick(DialogIcons),
        BabyPombleWish.Love => "effects/heart",
        BabyPombleWish.Grow => "ui/icon-grow",
        BabyPombleWish.House or BabyPombleWish.None => "ui/icon-home",
        _ => Foods.Of(wish).Picture,
    };

    /// <summary>Keeps the bubble off the player's creature, out from under the buttons, and inside the screen.</summary>
    public void Update()
    {
        if (CurrentWish == BabyPombleWish.None)
            return;
        var better = BetterSide();
        MoveTo(side + Math.Clamp(better - side, -SidesInSecond * Time.Delta, SidesInSecond * Time.Delta));
    }

    float BetterSide()
    {
        // Better half a cloud at the edge of the screen than a whole one behind another.
        if (IsTakenByOther())
            return -1;
        var (left, right) = (MathF.Abs(MissingRoom(-1).X), MathF.Abs(MissingRoom(1).X));
        if (left != right)
            return left < right ? -1 : 1;
        if ((Neighbour ?? Character.Instance?.Owner) is not { } neighbour)
            return 1;
        var away = neighbour.Place.Position - Place.Position;
        return away.X is > 0 and < CreatureRoom && MathF.Abs(away.Z) < CreatureRoom ? -1 : 1;
    }

    /// <summary>Whether a neighbour's cloud, at its left, is where this one would be.</summary>
    bool IsTakenByOther()
    {
        if (HomeCaretaker.Instance is not { } island)
            return false;
        var friends = island.BabyHolder.Items;
        for (var i = 0; i < friends.Count; i++)
            if (friends[i] is { IsGone: false, Bubble: { side: < 0, CurrentWish: not BabyPombleWish.None } other } && other != this
                && other.Place.Position - Place.Position is var way && MathF.Abs(way.X - 2 * CloudPlace.X) < CloudReach.X && MathF.Abs(way.Z) < CloudReach.Y)
                return true;
        return false;
    }

    /// <summary>How far the cloud would have to move to be seen as a whole, in units.</summary>
    Vector2 MissingRoom(float atSide)
    {
        if (Camera.Main is not { } camera)
            return default;
        var view = camera.Axes;
        var middle = Pivot.Place.Position + view.Right * CloudPlace.X * atSide + view.Up * CloudPlace.Y;
        var reach = view.Right * CloudReach.X + view.Up * CloudReach.Y;
        var (low, high) = (camera.WorldToScreen(middle - reach), camera.WorldToScreen(middle + reach));
        var size = high - low;
        return new Vector2(OpenView.MissingWidth(new(low.X, low.Y), new(high.X, high.Y)) / size.X, MissingHeight(low.Y, high.Y) / size.Y) * CloudReach * 2;
    }

    float MissingHeight(float from, float to) => from < 0 ? -from : Math.Min(0, App.Screen.Height - to);

    void MoveTo(float newSide)
    {
        side = newSide;
        var shift = Vector2.Clamp(MissingRoom(side), -MostShift, MostShift);
        (Cloud.Place.LocalPosition, Cloud.Place.LocalScale) = (new(CloudPlace.X * side + shift.X, CloudPlace.Y + shift.Y, 0), new(CloudScale * side, CloudScale, 1));
        (Wish.Place.LocalPosition, Wish.Place.LocalScale) = (new(IconPlace.X * side + shift.X, IconPlace.Y + shift.Y, 0), new(MathF.Abs(side)));
    }

    public void Disappear()
    {
        if (CurrentWish == BabyPombleWish.None)
            return;
        CurrentWish = BabyPombleWish.None;
        BackgroundTween.PerformTween(HideStep);
        WishRenderer.Owner.CancelTweens();
        WishRenderer.Owner.TweenScale(0, 1).Ease(Ease.OutQuart);
    }

    static BabyPombleWish[] FoodsOf(HomeType area) => area == HomeType.Main ? allFoods : [.. from food in Foods.All where food.Area == area select food.Wish];

    /// <summary>A baby asks for one of its area's first two foods.</summary>
    public BabyPombleWish ShowFoodByAreaBaby(HomeType area) =>
        ShowFood(StillWished ?? (area is HomeType.Main or HomeType.Any ? BabyPombleWish.Bottle : FoodsOf(area)[App.Random.Range(0, 2)]));

    /// <summary>Three times in ten a creature that isn't adult yet asks for the bottle.</summary>
    public BabyPombleWish ShowFoodByAreaGrown(HomeType area) =>
        ShowFood(StillWished ?? (data.Status == ResidentStatus.ADULT || App.Random.Range(1, 11) > 3 ? App.Random.Pick(FoodsOf(area)) : BabyPombleWish.Bottle));

    /// <summary>A creature from the middle of the island asks for one of the foods that are shown, if there are any.</summary>
    public BabyPombleWish ShowFoodWishForMainChar(IReadOnlyList<FoodType> visible) =>
        ShowFood(StillWished is { } wish && (visible.Count == 0 || visible.Contains(Foods.Of(wish).Type)) ? wish
            : visible.Count == 0 ? App.Random.Pick(allFoods) : Foods.Of(visible[App.Random.Range(0, visible.Count)]).Wish);

    /// <summary>What it has asked for before and not got. Grown-ups have no use for the bottle.</summary>
    BabyPombleWish? StillWished =>
        data.Wish == BabyPombleWish.None || data.Wish == BabyPombleWish.Bottle && data.Status == ResidentStatus.ADULT ? null : data.Wish;

    BabyPombleWish ShowFood(BabyPombleWish wish)
    {
        data.Wish = wish;
        Appear(wish);
        return wish;
    }
}
