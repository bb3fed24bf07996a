using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets the player's creature take part in what happens to the residents.</summary>
public sealed class Onlooker : Component, IFeedingChar
{
    /// <summary>How near a friend has to be for the creature to hand its food on to.</summary>
    const float Reach = 6;

    /// <summary>From its middle to its sides, and up to its ears.</summary>
    const float HalfWidth = 2, Height = 4.6f;

    public required CharacterAnimations Animations { get; init; }

    /// <summary>False while it walks or runs: another movement would stop its legs, and it would glide on.</summary>
    static bool Stands => Character.Instance is not { CurrentState: Character.CharacterState.STATE_WALK or Character.CharacterState.STATE_GETTING_TO_POSITION };

    protected override void OnCreated()
    {
        Egg.OnHatchComplete.Add(() => Animations.PlayNod(queueIdle: true));
        BabyPomble.OnInfantFeeding.Add(SitWithBaby);
        BabyPomble.OnInfantFed.Add(LoveBaby);
        BabyPomble.OnGrew.Add(() => Animations.PlayCool(playSound: false));
        BabyPomble.OnBabyLeft.Add(WaveAfter);
    }

    public bool IsMetBy(Ray ray)
    {
        if (Camera.Main is not { Axes: var view })
            return false;
        var depth = Vector3.Dot(Place.Position - ray.Origin, view.Forward) / Vector3.Dot(ray.Direction, view.Forward);
        var way = ray.At(depth) - Place.Position;
        return MathF.Abs(Vector3.Dot(way, view.Right)) < HalfWidth && Vector3.Dot(way, view.Up) is > 0 and < Height;
    }

    public int LongingFor(FoodType food) => 0;

    /// <summary>Hands the food on to the nearest friend who wishes for some. It wants nothing itself.</summary>
    public bool TryFeed(FoodType food)
    {
        var friend = HomeCaretaker.Instance?.BabyHolder.Items
            .Where(friend => friend is { IsGone: false, IsRunning: true, IsHungry: true } && DistanceTo(friend) < Reach)
            .MinBy(friend => (friend.LongingFor(food) == 0, DistanceTo(friend)));
        if (friend is not null)
            return friend.TryFeed(food);
        SoundInterface.PlaySoundInterrupt(ActionSounds.BabyEatUnhappy, Owner);
        Animations.PlayAnimation(Animations.AnimationData.HeadShake, false, queueIdle: true);
        return false;
    }

    float DistanceTo(BabyPomble friend) => Vector3.Distance(Place.Position, friend.Place.Position);

    void SitWithBaby(bool isSuitable)
    {
        if (isSuitable && Stands)
            Animations.PlayIdleSit();
    }

    void LoveBaby(bool isHappy)
    {
        if (isHappy && Stands)
            Animations.PlayInLove();
    }

    void WaveAfter(FacingDirection side)
    {
        if (side == FacingDirection.Left)
            Animations.PlayWaveLeft(true);
        else
            Animations.PlayWaveRight(true);
    }
}
