using System.Collections.Immutable;
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum SpotCorrectRowDirection { Left = -1, Right = 1 }

/// <summary>A kind of actor in the theatre.</summary>
/// <param name="Correct">Heard when the actor is tapped and gives away what is looked for.</param>
/// <param name="Wrong">Heard when the actor is tapped and keeps its thing, which isn't looked for.</param>
public sealed record SpotActor(string Figure, MinigameSounds Correct, MinigameSounds Wrong)
{
    public static readonly ImmutableArray<SpotActor> All =
    [
        new("mouse", MinigameSounds.PlayhouseItemCorrectMouse, MinigameSounds.PlayhouseItemWrongMouse),
        new("ferret", MinigameSounds.PlayhouseItemCorrectFerret, MinigameSounds.PlayhouseItemWrongFerret),
        new("raccoon", MinigameSounds.PlayhouseItemCorrectRaccoon, MinigameSounds.PlayhouseItemWrongRaccoon),
    ];
}

/// <summary>An actor who walks over the stage and may carry something, perhaps what is looked for.</summary>
public sealed class SpotEnemy : Component, IPointerDown
{
    const float Tolerance = .01f, DefaultHintVisibility = .85f, StepsPerUnit = .5f;
    const float ShowSeconds = 1, ThrowSeconds = .7f, ShownSize = 5, HintAlpha = .7f, HintLow = .1f, HintSeconds = 1.1f;
    const float ShakeSeconds = .2f, ShakeStrength = .05f;
    const int HealthLostOnWrongClick = 1;

    float pace = 1, hintAlpha, targetX, startX;
    int side = 1;
    bool isBegin, shouldAppearAgain = true, canBeTouched = true;
    Routine? answering;

    public required SpotActor Actor { get; init; }
    public required SkeletonView Spine { get; init; }

    /// <summary>The thing in the actor's hand, until it is found.</summary>
    public SpriteView? Item { get => field.OrNull(); set; }
    public SpriteView? ItemHint { get => field.OrNull(); set; }

    /// <summary>Where a hand can point at the actor: on the side on which it carries nothing.</summary>
    public required SceneObject FreeSide { get; init; }

    /// <summary>True while the actor carries something that is looked for.</summary>
    public bool IsCorrectEnemy { get; private set; }

    /// <summary>Raised when the actor has left the stage for good.</summary>
    public readonly Signal OnSideReached = new(once: true);

    public readonly Signal<Vector3> OnCorrectClicked = new();
    public readonly Signal<Sprite> OnItemRescued = new();
    public readonly Signal<int, Vector3> OnWrongClicked = new();

    /// <summary>The place on the table that the actor's thing flies to when it is found.</summary>
    public Vector3 ThrowTarget { get; init; }

    public float X => Place.Position.X;

    string Way => side > 0 ? "Right" : "Left";

    public void SetupEnemy(SpotCorrectRowDirection direction, bool isCorrect, bool showHints, float hintVisibility)
    {
        (side, IsCorrectEnemy) = ((int)direction, isCorrect);
        pace = App.Random.Range(.9f, 1.1f);
        Spine.Puppet.Play(0, "waiting", true);
        if (isCorrect && showHints)
            EnableHint(hintVisibility);
    }

    public void SetPositions(float start, float target) => (startX, targetX) = (start, target);

    public void BeginWalking()
    {
        isBegin = canBeTouched = true;
        Walk();
    }

    void Walk() => Spine.Puppet.Play(0, "carry" + Way, true);

    /// <param name="velocity">In units a second.</param>
    public void UpdateEnemy(float velocity)
    {
        if (!isBegin)
            return;
        SetAnimationSpeed(velocity);
        Place.Position = Place.Position with { X = MathHelper.MoveTowards(X, targetX, velocity * Time.Delta) };
        if (IsVisible() || shouldAppearAgain)
            return;
        isBegin = false;
        // The actor stays away even if the stage becomes wider now.
        Owner.SetActive(false);
        OnSideReached.Raise();
    }

    /// <summary>Fits the steps to the speed. Each actor has a slightly different pace, so that they don't walk in step.</summary>
    /// <param name="moveSpeed">In units a second.</param>
    public void SetAnimationSpeed(float moveSpeed) => Spine.TimeScale = pace * moveSpeed * StepsPerUnit;

    /// <param name="bone">The joint of the hand that takes what it carries.</param>
    [Asleep]
    public void ChangeHoldingHand(string bone) => Item?.Get<BoneFollower>()?.Bone = bone;

    /// <summary>True until the actor has reached the other side.</summary>
    public bool IsVisible() => Owner.IsActive && (targetX - X) * side >= Tolerance;

    public float GetDistanceFromTargetSqr => (targetX - X) * (targetX - X);

    /// <summary>Lets the actor come in again behind the one that walks ahead of it, once there is room.</summary>
    public void TryAppearOnOppositeSide(float nextEnemyX, float distance)
    {
        if (shouldAppearAgain && (nextEnemyX - startX) * side >= distance)
            Place.Position = Place.Position with { X = startX };
    }

    public void ToggleEnemy(bool isOn)
    {
        Spine.TimeScale = isOn ? 1 : 0;
        canBeTouched = isOn;
    }

    public void DisableInputIfIncorrect() => canBeTouched &= IsCorrectEnemy;

    public void EnableInput() => canBeTouched = shouldAppearAgain;

    public void DisableInputAndPause()
    {
        StopRoutine(answering);
        Spine.TimeScale = 1;
        Spine.Puppet.Play(0, "waiting", true);
        isBegin = canBeTouched = false;
    }

    public void RunAndDisappear() => canBeTouched = shouldAppearAgain = false;

    /// <summary>Lets the thing shine that is looked for; false when there is none, or it shines already.</summary>
    public bool TryEnableHint()
    {
        if (!IsCorrectEnemy || MathF.Abs(hintAlpha - DefaultHintVisibility) <= Tolerance)
            return false;
        EnableHint(DefaultHintVisibility);
        return true;
    }

    void EnableHint(float visibility)
    {
        hintAlpha = visibility;
        if (ItemHint is not { } glow)
            return;
        glow.Owner.SetActive(true);
        glow.Owner.CancelTweens();
        glow.Tint = Tint.White.WithAlpha(HintAlpha * visibility);
        glow.TweenAlpha(HintLow, visibility * HintSeconds).Ease(Ease.InOutSine).PingPong();
    }

    public void OnPointerDown(PointerEvent finger)
    {
        if (!isBegin || !canBeTouched)
            return;
        StopRoutine(answering);
        answering = StartRoutine(Answer(IsCorrectEnemy ? "cheer" : "wrong" + Way));
        if (IsCorrectEnemy)
            GiveAway();
        else if (Item is not null)
            Refuse();
    }

    IEnumerator<Wait?> Answer(string movement)
    {
        var answer = Spine.Puppet.Play(0, movement);
        var time = MinigameBase.Instance!.During(answer?.Length ?? 0);
        // An actor who runs also answers faster. If he waited for the rest of the time, he would glide along with still legs.
        while (answer is not { IsComplete: true } && time.MoveNext())
            yield return time.Current;
        Walk();
    }

    void GiveAway()
    {
        IsCorrectEnemy = false;
        ItemHint?.Owner.Destroy();
        SoundInterface.PlaySoundOneShot(MinigameSounds.PlayhouseClickCorrect);
        SoundInterface.PlaySoundOneShot(Actor.Correct);
        OnCorrectClicked.Raise(Place.Position);
        if (Item is not { } item)
            return;
        Item = null;
        item.Get<BoneFollower>()!.Enabled = false;
        item.Owner.SetParent(null);
        (item.PaintedWith, item.Order) = (null, (int)StageDepth.Flying);
        StartRoutine(Fly(item));
    }

    void Refuse()
    {
        ScreenShake.ShakeScreen(ShakeSeconds, ShakeStrength);
        SoundInterface.PlaySoundOneShot(Actor.Wrong);
        SoundInterface.PlaySoundOneShot(MinigameSounds.PlayhouseItemClickWrong);
        OnWrongClicked.Raise(-HealthLostOnWrongClick, Place.Position);
    }

    /// <summary>Shows the found thing enlarged, and then lets it fly to its place on the table.</summary>
    IEnumerator<Wait?> Fly(SpriteView item)
    {
        var game = MinigameBase.Instance!;
        var (place, start, size) = (item.Place, item.Place.Position, item.Place.LocalScale.X);
        var touch = App.Pointer.Finger;
        var showing = game.During(ShowSeconds, share =>
        {
            var way = Ease.OutQuart.At(share);
            (place.Position, place.LocalScale) = (Vector3.Lerp(start, Vector3.Zero, way), new(size * float.Lerp(1, ShownSize, way)));
        });
        // A player who already taps the next thing needn't look at this one any longer.
        while ((App.Pointer.Finger ?? touch) == touch && showing.MoveNext())
            yield return showing.Current;
        var (from, shown) = (place.Position, place.LocalScale);
        var (low, high) = (from.AsVector2(), ThrowTarget.AsVector2());
        var bend = new Vector2(App.Random.Range(2f, 4f) * (App.Random.Value < .5f ? 1 : -1), 0);
        var (first, second) = (Vector2.Lerp(low, high, .3f) + bend, Vector2.Lerp(low, high, .6f) - bend);
        // The thing lands as large as it was carried: if it shrank to nothing, the player would lose sight of it among the actors.
        yield return StartRoutine(game.During(ThrowSeconds, share =>
            (place.Position, place.LocalScale) = (new(Bezier.EvaluateCubic(low, first, second, high, Ease.InSine.At(share)), from.Z), shown * (1 - share * .8f))));
        SoundInterface.PlaySoundOneShot(MinigameSounds.PlayhouseCollectUI);
        var found = item.Sprite!;
        item.Owner.Destroy();
        OnItemRescued.Raise(found);
    }
}
