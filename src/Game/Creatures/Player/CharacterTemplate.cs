using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature with its basket.</summary>
public sealed class CharacterTemplate : Template
{
    /// <summary>How near its middle comes to a wall.</summary>
    public const float Radius = .75f;

    /// <summary>Tells the player's creature from all others.</summary>
    public const string Tag = "MainCharacter";

    const float ItemScale = .42f;

    // Items look out of the basket, beside and over the creature's head.
    static readonly Vector3[] ItemPlaces = [new(0, 2.4f, .2f), new(-.95f, 2.25f, .25f), new(.95f, 2.25f, .25f)];

    public override string Name => "Character";

    public override void Compose(SceneObject root)
    {
        root.Tag = Tag;
        var animations = AddFigure(root);
        // Nothing on the island notices the creature before it has gone ashore.
        root.Add(new SphereCollider { Radius = Radius, Centre = new(0, Radius, 0), Enabled = false });
        var character = root.Add(new Character
        {
            CharacterAnimations = animations,
            CharacterPath = root.Add(new CharacterPath()),
            Body = root.Add(new Body()),
            ProjectilePrefab = new BallTemplate(),
            ItemsBag = AddBag(root),
        });
        character.Throwing.Ball = root.App.Resources.Sprite(Islands.All[TempDataManager.Instance.CurrentIsland].Ball);
        character.OnSkinReinitialized.Add(() => CustomizationSkinsManager.SetMainCharSkin(animations.SkeletonAnimation));
    }

    /// <summary>Dressed as the player wants it, and with a hand to hold a ball.</summary>
    public static CharacterAnimations AddFigure(SceneObject root)
    {
        var figure = root.Add(new SkeletonView { Skeleton = "adult" });
        CustomizationSkinsManager.SetMainCharSkin(figure);
        root.Add(new ShadowView { Size = new(3.2f, 1.5f) });
        var hand = root.AddChild("Hand");
        hand.Add(new SpriteView());
        return root.Add(new CharacterAnimations { HoldingHand = hand.Add(new BoneFollower { Target = figure, Bone = "hand-right" }) });
    }

    public static ItemsBag AddBag(SceneObject root)
    {
        var figure = root.Need<SkeletonView>();
        var bag = root.AddChild("Bag");
        bag.Add(new BoneFollower { Target = figure, Bone = "bag" });
        var slots = Array.ConvertAll(ItemPlaces, place =>
        {
            var slot = bag.AddChild("Slot");
            (slot.Place.LocalPosition, slot.Place.LocalScale) = (place, new(ItemScale));
            return slot;
        });
        return root.Add(new ItemsBag
        {
            Animations = root.Add(new ItemsBagAnimations { Figure = figure }),
            Slots = slots,
            EggTemplate = new IslandEggTemplate(),
            HomeEggTemplate = new EggTemplate(),
            GiftBoxTemplate = new IslandGiftBoxTemplate(),
            HomeGiftBoxTemplate = new HomeGiftBoxTemplate(),
        });
    }
}

/// <summary>The ball that the creature throws.</summary>
public sealed class BallTemplate : Template
{
    public override string Name => "Ball";

    public override void Compose(SceneObject root)
    {
        var picture = root.AddChild("Picture");
        picture.Add(new SpriteView());
        root.Add(new ShadowView { Size = new(1, .5f) });
        root.Add(new SphereCollider { Radius = .5f, IsTrigger = true });
        root.Add(new Body());
        root.Add(new Projectile());
    }
}
