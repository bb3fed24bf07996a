using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The player's creature with its basket.</summary>
public sealed class CharacterTemplate : Template
{
    /// <summary>Tells the player's creature from all others.</summary>
    public const string Tag = "MainCharacter";

    const float ItemScale = .48f;

    /// <summary>How far behind the creature its goods are, so that the basket's near side hides their feet, and how far the basket's far side.</summary>
    const float ItemsBehind = .2f, BasketBehind = .4f;

    /// <summary>Joints of the figure, the first for the first item.</summary>
    static readonly string[] ItemJoints = ["bag-item1", "bag-item2", "bag-item3"];

    public override string Name => "Character";

    public override void Compose(SceneObject root)
    {
        root.Tag = Tag;
        var animations = AddFigure(root);
        // Nothing on the island notices the creature before it has gone ashore.
        root.Add(new SphereCollider { Radius = Player.Radius, Centre = new(0, Player.Radius, 0), Enabled = false });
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

    /// <summary>Adds the creature's figure, dressed as the player wants it, and with a hand to hold a ball.</summary>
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
        var slots = Array.ConvertAll(ItemJoints, joint =>
        {
            var holder = root.AddChild("Basket place");
            holder.Add(new BoneFollower { Target = figure, Bone = joint, Turns = true, Stretches = true, KeepsDepth = true });
            var slot = holder.AddChild("Slot");
            (slot.Place.LocalPosition, slot.Place.LocalScale) = (new(0, 0, ItemsBehind), new(ItemScale));
            return slot;
        });
        var farSide = root.AddChild("Basket's far side");
        farSide.Add(new SpriteView { Sprite = root.App.Resources.Sprite("world/basket-inside"), SetBack = BasketBehind });
        farSide.Add(new BoneFollower { Target = figure, Bone = "bag-rim", Turns = true, Stretches = true });
        farSide.SetActive(false);
        return root.Add(new ItemsBag
        {
            Animations = root.Add(new ItemsBagAnimations { Figure = figure, FarSide = farSide }),
            Slots = slots,
            EggTemplate = new IslandEggTemplate(),
            HomeEggTemplate = new EggTemplate(),
            GiftBoxTemplate = new IslandGiftBoxTemplate(),
            HomeGiftBoxTemplate = new HomeGiftBoxTemplate(),
            BombTemplate = new BombTemplate(),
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
