using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A cake that falls from the sky, with a candle for each year. The candles are blown out, and then it is eaten.</summary>
public sealed class BirthdayCake : Component
{
    const float DropDelay = 1, DropSeconds = 1.15f, GrowSeconds = .5f;

    /// <summary>Seconds in which the player sees the candles burn before they are blown out.</summary>
    const float BurnSeconds = 1;
    const float CandlesFlyAfter = .3f, FirstBiteAfter = 1, PlateLeavesBeforeEnd = .5f, AfterEating = .2f;

    const string EmptyCakeAnimation = "emptyCake", AppearCakeCandlesAnimation = "appearCakeCandles", BurnCakeCandlesAnimation = "burnCakeCandles";
    const string BlowCakeCandlesAnimation = "blowCakeCandles", BlownOutCakeCandlesAnimation = "blownOutCakeCandles", EatCakeAnimation = "eatCake";

    static readonly string[] candleSkinNames = [.. Enumerable.Range(1, 9).Select(number => "Candle" + number)];

    /// <summary>The single candle for a creature that has more years than the cake has room for.</summary>
    const string FinalCandleSkinName = "CandleStar";

    readonly Skin cakeSkin = new("cakeCandles");
    Vector3 cakeInitialPosition;

    /// <summary>The figure, on an object of its own that falls to the feet of this one. It is switched off until then.</summary>
    public required SkeletonView Cake { get; init; }
    public required CelebrationSoundsController SoundController { get; init; }

    Puppet Puppet => Cake.Puppet;

    protected override void OnCreated() => cakeInitialPosition = Cake.Place.LocalPosition;

    /// <summary>Shows the cake from its fall until it is eaten, and hides it then, also when the party is broken off.</summary>
    /// <param name="animalAge">How many candles there are.</param>
    /// <param name="blowCandles">Lets the creature whose birthday it is blow out the candles.</param>
    /// <param name="eatCake">Lets it eat the cake.</param>
    public IEnumerator<Wait?> Serve(int animalAge, Action blowCandles, Action eatCake)
    {
        try
        {
            yield return Yielder.Wait(DropDelay);
            yield return Drop();
            SetCakeCandles(animalAge);
            ShowCandles();
            yield return Yielder.Wait(CandlesAppearDelay + BurnSeconds);
            BlowOutCandles();
            blowCandles();
            yield return Yielder.Wait(CandlesBlowOutDuration);
            Eat();
            eatCake();
            yield return Yielder.Wait(EatDuration);
        }
        finally
        {
            Hide();
        }
    }

    public float CandlesAppearDelay => LengthOf(AppearCakeCandlesAnimation);
    public float CandlesBlowOutDuration => LengthOf(BlowCakeCandlesAnimation) + LengthOf(BlownOutCakeCandlesAnimation);
    public float EatDuration => LengthOf(EatCakeAnimation) + AfterEating;

    float LengthOf(string animation) => Puppet.Data.FindAnimation(animation)?.Length ?? 0;

    public void ShowCandles()
    {
        Puppet.Play(0, AppearCakeCandlesAnimation);
        Puppet.Queue(0, BurnCakeCandlesAnimation, true);
    }

    public void BlowOutCandles()
    {
        Puppet.Play(0, BlowCakeCandlesAnimation);
        Puppet.Queue(0, BlownOutCakeCandlesAnimation);
        SoundController.PlaySound(CelebrationSounds.CandleBlowOut, Owner);
        StartRoutine(PlaySoundAfter(LengthOf(BlowCakeCandlesAnimation) + CandlesFlyAfter, CelebrationSounds.CandleThrowAway));
    }

    public void Eat()
    {
        Puppet.Play(0, EatCakeAnimation);
        StartRoutine(PlaySoundAfter(FirstBiteAfter, CelebrationSounds.CakeEat));
        StartRoutine(PlaySoundAfter(LengthOf(EatCakeAnimation) - PlateLeavesBeforeEnd, CelebrationSounds.EmptyPlateSlide));
    }

    IEnumerator<Wait?> PlaySoundAfter(float seconds, CelebrationSounds sound)
    {
        yield return Yielder.Wait(seconds);
        SoundController.PlaySound(sound, Owner);
    }

    Tween Drop()
    {
        SetCakeCandles(0);
        var figure = Cake.Owner;
        figure.SetActive(true);
        (Cake.Place.LocalPosition, Cake.Place.LocalScale) = (cakeInitialPosition, Vector3.Zero);
        figure.TweenScale(1, GrowSeconds).Ease(Ease.OutBack);
        return figure.TweenMoveLocal(Vector3.Zero, DropSeconds).Ease(Ease.OutBounce);
    }

    /// <summary>A candle for each year, as long as there is room.</summary>
    public void SetCakeCandles(int animalAge)
    {
        cakeSkin.Clear();
        if (animalAge > candleSkinNames.Length)
            cakeSkin.Add(Puppet.Data.FindSkin(FinalCandleSkinName));
        else
            foreach (var candle in candleSkinNames.AsSpan(0, animalAge))
                cakeSkin.Add(Puppet.Data.FindSkin(candle));
        Puppet.Skin = cakeSkin;
        Puppet.Play(0, EmptyCakeAnimation, true);
    }

    public void Hide()
    {
        Cake.Owner.CancelTweens();
        Cake.Owner.SetActive(false);
    }
}
