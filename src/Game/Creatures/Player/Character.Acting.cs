using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// What the creature does besides walking.
public sealed partial class Character
{
    /// <summary>Seconds until each bite into a fruit.</summary>
    static readonly float[] Bites = [.34f, .57f];

    /// <summary>The ball that it throws.</summary>
    public Template? ProjectilePrefab { get; init; }

    /// <summary>Seconds of digging until something comes out of the ground.</summary>
    public float DigDuration => .75f * (CharacterAnimations.AnimationData.DigSand?.Length ?? 0);

    /// <summary>Plays a footstep that sounds like the island's ground.</summary>
    public void PlayFootstepSound(float pitch) => SoundInterface.PlayFootStepByIsland(pitch, Owner);

    public static void AddItemToBag(PortableItem item, Action<SceneObject, bool>? slotCallback)
    {
        if (Instance is not { } character)
            return;
        character.ItemsBag.ShowBag();
        character.ItemsBag.AddItem(item, slotCallback);
    }

    /// <summary>Catches an item into the bag and is glad about it; calls back when that movement is over.</summary>
    public static void CatchItemToBag(Action? onCaught, PortableItem item, Action<SceneObject, bool>? slotCallback)
    {
        if (Instance is not { } character)
            return;
        var length = character.CharacterAnimations.PlayCool(playSound: false);
        AddItemToBag(item, slotCallback);
        if (onCaught is not null)
            character.CallLater(length, onCaught);
    }

    public static void AnimateItemAddToBackpack() => Instance?.ItemsBag.AnimateItemAdding();

    /// <summary>Takes an item's figure out of the bag; its record stays.</summary>
    public static void RemoveEggDataFromBag(PortableItemData item) => Instance?.ItemsBag.RemoveItemDataFromBag(item);

    public static void RemoveItemFromBag(PortableItemData item) => Instance?.ItemsBag.RemoveItemFromBag(item);

    /// <inheritdoc cref="ItemsBag.RemoveItemFromBag(PortableItemData, out Vector3)"/>
    [Asleep]
    public static void RemoveItemFromBag(PortableItemData item, out Vector3 originPos)
    {
        originPos = default;
        Instance?.ItemsBag.RemoveItemFromBag(item, out originPos);
    }

    /// <param name="food">One of the pictures "ui/food-…".</param>
    public void EatFruit(string food)
    {
        CharacterAnimations.PlayEat(Heading, food);
        foreach (var bite in Bites)
            CallLater(bite, DropCrumbs);
    }

    void DropCrumbs()
    {
        var mouth = SkeletonAnimation.BonePosition(SkeletonAnimation.Puppet.Data.BoneIndex("mouth"));
        if (Effects.Crumbs.PlayOnce(Owner, mouth) is ParticleView crumbs)
            crumbs.PaintedWith = SkeletonAnimation;
    }

    public void OnDig(bool snow)
    {
        if (snow)
            CharacterAnimations.PlayDigSnow();
        else
            CharacterAnimations.PlayDigSand();
        SoundInterface.PlaySoundOneShot(ActionSounds.CharDig);
    }

    /// <summary>Shows that the creature likes to be touched.</summary>
    public void EnjoyFinger()
    {
        CharacterAnimations.PlayInLove();
        Effects.Hearts.PlayOnce(Owner, Position + Vector3.UnitY);
    }

    public void Cheer() => CharacterAnimations.PlayCool(playSound: true);

    /// <summary>Throws the creature where the push goes. If it was running, it also drifts on in its own direction, unless it ran against the push.</summary>
    public void GetPushed(Vector3 direction, float strength)
    {
        var way = Direction(Vector3.Zero, Vector3.Dot(direction, Heading) < 0 ? direction : direction + Heading);
        CharacterPath.DestroyJourneyDisplay();
        SoundInterface.PlaySoundOneShot(ActionSounds.EnemyHitCharacter, Owner, App.Random.Range(1, 1.05f));
        Walking.BeginPush(Position + way * strength);
        CharacterAnimations.PlayPush(-way);
        CurrentState = CharacterState.STATE_PUSHED;
    }
}
