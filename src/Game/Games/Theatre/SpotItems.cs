using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The table in front of the stage: on it lies what is looked for.</summary>
public sealed class SpotItems : Component
{
    const float Distance = 132, Room = 648, TableY = 647, PlateSize = .84f, ItemSize = .54f;
    const float AppearSeconds = .35f, Between = .1f, FoldSeconds = .7f;

    /// <summary>The table has room for this many things at least, and a rim of this width beside them.</summary>
    const int LeastRoom = 3;
    const float Rim = 56;

    readonly List<SpotUiItem> items = [];
    List<Sprite> wanted = [], others = [];

    /// <summary>Things of the theatre's own island.</summary>
    public required IReadOnlyList<Sprite> ThemeItems { get; init; }

    public bool AllCollected => items.TrueForAll(static item => item.IsCollected);
    public static Vector3 TableCenterWorldPos => Stage.At(640, TableY);

    SceneObject left = null!, right = null!;

    protected override void OnCreated()
    {
        left = AddHalf(isMirrored: false);
        right = AddHalf(isMirrored: true);
        Stretch(LeastRoom, 0);
    }

    SceneObject AddHalf(bool isMirrored) => Stage.Put(Owner, "minigames/playhouse-table", 640, 762, StageDepth.Table, isMirrored: isMirrored).Owner;

    /// <summary>From one thing to the next. Many lie closer together, so that narrow windows show them all.</summary>
    static float DistanceOf(int count) => Math.Min(Distance, Room / count);

    /// <summary>Makes the table as wide as its things need it.</summary>
    void Stretch(int count, float seconds)
    {
        var half = (Math.Min(Distance * Math.Max(count, LeastRoom), Room) / 2 + Rim) / Stage.PixelsPerUnit;
        left.TweenMoveLocalX(-half, seconds).Ease(Ease.OutBack);
        right.TweenMoveLocalX(half, seconds).Ease(Ease.OutBack);
    }

    /// <summary>Lays out the things of a round.</summary>
    /// <returns>Over when all are there.</returns>
    public IEnumerator<Wait?> SetupItems(int count)
    {
        var all = ThemeItems.GetShuffledCopy();
        (wanted, others) = (all[..count], all[count..]);
        Stretch(count, AppearSeconds);
        for (var i = 0; i < count; i++)
        {
            var item = Compose(wanted[i], 640 + DistanceOf(count) * (i - (count - 1) / 2f));
            items.Add(item);
            item.Appear(AppearSeconds);
            yield return Yielder.Wait(Between);
        }
    }

    SpotUiItem Compose(Sprite sprite, float x)
    {
        var place = Owner.AddChild("Wanted");
        place.Place.Position = Stage.At(x, TableY);
        Stage.Put(place, "minigames/playhouse-plate", x, TableY, StageDepth.Table, PlateSize).Order++;
        var picture = place.AddChild("Item");
        picture.Place.LocalScale = new(Stage.SizeOf(ItemSize));
        picture.Add(new SpriteView { Sprite = sprite, Order = (int)StageDepth.TableThings + 1 });
        var done = Stage.Put(place, "minigames/playhouse-found", x + 32, TableY + 26, StageDepth.TableThings, .8f);
        done.Order += 2;
        return place.Add(new SpotUiItem { Image = sprite, CompleteImage = done.Owner });
    }

    /// <summary>One of the things that are looked for; null when there are fewer.</summary>
    public Sprite? GetCorrectSprite(int spriteIndex)
    {
        if (spriteIndex < wanted.Count)
            return wanted[spriteIndex];
        Log.Warning($"SpriteIndex {spriteIndex} >= list.Count {wanted.Count} SpotItems::GetCorrectSprite", this);
        return null;
    }

    /// <summary>A random thing that isn't looked for; null when all things are.</summary>
    public Sprite? GetRandomIncorrectSprite => others.GetRandomItemFromList();

    public SpotUiItem? GetTargetImageComponent(Sprite sprite) => items.Find(item => item.IsSameItem(sprite));

    public void AppearFoundItem(Sprite sprite) => GetTargetImageComponent(sprite)?.MarkAsCollected();

    /// <summary>All things slide into the middle, where the reward comes from.</summary>
    public IEnumerator<Wait?> ResetItems()
    {
        foreach (var item in items)
        {
            item.Owner.TweenMove(TableCenterWorldPos, FoldSeconds).Ease(Ease.InBack);
            item.Owner.TweenScale(0, FoldSeconds).Ease(Ease.InBack);
        }
        yield return Yielder.Wait(FoldSeconds);
        foreach (var item in items)
            item.Owner.Destroy();
        items.Clear();
    }
}

/// <summary>One thing on the table.</summary>
public sealed class SpotUiItem : Component
{
    const float MarkSeconds = .4f, FoundSize = 1.18f;

    public required Sprite Image { get; init; }

    /// <summary>The mark that says that the thing was found.</summary>
    public required SceneObject CompleteImage { get; init; }
    public bool IsCollected { get; private set; }

    protected override void OnCreated() => CompleteImage.SetActive(false);

    public bool IsSameItem(Sprite sprite) => Image == sprite;

    public void Appear(float seconds)
    {
        Place.LocalScale = Vector3.Zero;
        Owner.TweenScale(1, seconds).Ease(Ease.OutBack);
    }

    public void MarkAsCollected()
    {
        IsCollected = true;
        CompleteImage.SetActive(true);
        Stage.Play(Effects.Burst, Place.Position, 1.3f);
        Owner.CancelTweens();
        Place.LocalScale = Vector3.One;
        Owner.TweenScale(FoundSize, MarkSeconds / 2).Ease(Ease.OutQuad).PingPong(2);
    }
}
