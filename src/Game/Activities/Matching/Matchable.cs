using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// An animal or flower that changes its face with each tap: through all the wrong faces to the right one, and then from the
/// first again. Each tap costs a heart. When it has none left, the next tap makes it duck away and come back with all hearts.
/// </summary>
public class Matchable : ActivityPart, IPointerClick
{
    const int FaceTrack = 0, BodyTrack = 1, LifeTrack = 2;
    const float ShrinkSeconds = .7f, GrowSeconds = .5f;

    readonly List<Animation> baseWrong = [], lifeLostAnims = [], lifeIdleAnims = [];
    Animation? baseInactive, baseCorrect, idle, click;
    AnimationEntry? trackEntry;
    Vector3 initialScale;
    int lives, currentLife, clickNo, currentWrongId;
    bool isCorrect, gameOver, clickLocked;

    public required SkeletonView Figure { get; init; }

    public SceneObject? CorrectClickParticlesPosition { get => field.OrNull(); init; }
    public SceneObject? FailedClickParticlesPosition { get => field.OrNull(); init; }

    public required ActivitySounds WrongSound1 { get; init; }
    public required ActivitySounds WrongSound2 { get; init; }
    public required ActivitySounds CorrectSound { get; init; }

    /// <summary>The light behind the figure. It shines while the figure should be tapped.</summary>
    public ParticleView? Glow { get => field.OrNull(); init; }

    /// <summary>True when hearts show how many taps are left until it ducks away; false where it never does.</summary>
    public bool ShowsHearts { get; set; } = true;

    /// <summary>Raised after each tap that gave it another face.</summary>
    public readonly Signal<Matchable> OnClicked = new();

    /// <summary>Raised when it ducks away, with true when a sound goes with that.</summary>
    public readonly Signal<Matchable, bool> OnFail = new();

    /// <summary>True while it shows the right face.</summary>
    public bool Correct => isCorrect;

    /// <summary>True once the whole group laughs: taps don't change the face any more.</summary>
    public bool Complete { get; private set; }
    public int WrongCount => baseWrong.Count;

    Puppet Puppet => Figure.Puppet;
    float IdleLength => idle?.Length ?? 0;

    public override void Initialize()
    {
        base.Initialize();
        initialScale = Place.LocalScale;
        var skin = Puppet.Skin.Name;
        // The name of a skin begins with the number of its hearts, as in 4_camel.
        lives = skin.Length > 0 && char.IsAsciiDigit(skin[0]) ? skin[0] - '0' : 0;
        currentLife = 0;
        SortAnimations();
        // It sleeps until it can be played with. A camel snores only once and then keeps still.
        PlayAnimation(FaceTrack, baseInactive, loop: !skin.Contains("camel"));
    }

    /// <summary>Sorts the figure's movements by their names, such as Face_Wrong_2 or Life_Lost_1_Click, which say what they are for.</summary>
    void SortAnimations()
    {
        baseWrong.Clear();
        lifeLostAnims.Clear();
        lifeIdleAnims.Clear();
        foreach (var name in Puppet.Data.AnimationNames)
        {
            var parts = name.Split('_');
            // Movements with a name of one word belong to other places, such as a tower that the figure looks out of.
            if (parts.Length < 2)
                continue;
            var animation = Puppet.Data.FindAnimation(name)!;
            if (parts[^1].Contains("Inactive"))
                baseInactive = animation;
            else if (parts[^1].Contains("Right"))
                baseCorrect = animation;
            else if (parts[^2].Contains("Wrong"))
                baseWrong.Add(animation);
            else if (parts[^1].Contains("Idle"))
                idle = animation;
            else if (parts.Length > 2 && parts[2].Contains("Click"))
                click = animation;
            else if (parts[^1].Contains("Click"))
                lifeLostAnims.Add(animation);
            else if (!parts[^1].Contains("Empty"))
                lifeIdleAnims.Add(animation);
        }
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        PlayAnimation(BodyTrack, idle, loop: true);
        BeginAnywhere();
        Shine();
    }

    public override void Begin()
    {
        base.Begin();
        Shine();
    }

    public override void Disable()
    {
        base.Disable();
        Shine();
    }

    public void DisableClicking() => Disable();

    /// <summary>Lets a hint's hand tap on it again and again, until <see cref="HideTap"/>.</summary>
    public void ShowTap(float wait)
    {
        InitializeHint();
        PlayHintTap(FailedClickParticlesPosition ?? Owner, wait, tapsPerAppearance: 1);
    }

    public void HideTap() => DestroyHint();

    /// <summary>Shows a wrong face; one that it doesn't have changes nothing.</summary>
    public void SetWrong(int id)
    {
        if (id < 0 || id >= WrongCount)
            return;
        HideHearts();
        PlayAnimation(FaceTrack, baseWrong[id], loop: true);
        PlayAnimation(BodyTrack, idle, loop: true);
        (isCorrect, currentWrongId) = (false, id + 1);
        Shine();
    }

    public void SetCorrect()
    {
        if (baseCorrect is null)
            return;
        PlayAnimation(FaceTrack, baseCorrect, loop: true);
        PlayAnimation(BodyTrack, idle, loop: true);
        if (ShowsHearts && !Complete)
            AddAnimation(LifeTrack, lifeIdleAnims.FirstOrDefault(), loop: true);
        (clickNo, currentWrongId, isCorrect) = (0, 0, true);
        Shine();
    }

    public virtual void OnPointerClick(PointerEvent finger)
    {
        if (Complete || !IsPartEnabled || gameOver || clickLocked)
            return;
        if (clickNo == lives)
        {
            Restart(playParticlesSound: true);
            return;
        }
        if (currentWrongId < WrongCount)
            ClickedWrong(currentWrongId);
        else
            ClickedCorrect();
        OnClicked.Raise(this);
        clickNo++;
    }

    public virtual void ClickedWrong(int id)
    {
        if (id < 0 || id >= WrongCount)
            return;
        HideHearts();
        (isCorrect, currentWrongId) = (false, id + 1);
        Answer(baseWrong[id], id % 2 == 0 ? WrongSound1 : WrongSound2);
    }

    public virtual void ClickedCorrect()
    {
        (isCorrect, currentWrongId) = (true, 0);
        Answer(baseCorrect, CorrectSound);
    }

    /// <summary>Jumps up with another face and loses a heart.</summary>
    void Answer(Animation? face, ActivitySounds sound)
    {
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        PlayAnimation(FaceTrack, face, loop: true);
        Jump();
        clickLocked = true;
        StartRoutine(WaitForClickAnimToFinish(click?.Length ?? 0));
        SpendLife();
        Shine();
    }

    void Jump()
    {
        PlayAnimation(BodyTrack, click, loop: false);
        AddAnimation(BodyTrack, idle, loop: true);
    }

    /// <summary>Takes one of the hearts away.</summary>
    public void SpendLife()
    {
        if (!ShowsHearts)
            return;
        if (currentLife < lifeLostAnims.Count)
            PlayAnimation(LifeTrack, lifeLostAnims[currentLife], loop: false);
        if (currentLife + 1 < lifeIdleAnims.Count)
            AddAnimation(LifeTrack, lifeIdleAnims[currentLife + 1], loop: true);
        if (lives >= currentLife)
            currentLife++;
    }

    IEnumerator<Wait?> WaitForClickAnimToFinish(float duration)
    {
        yield return Yielder.Wait(duration);
        clickLocked = false;
    }

    /// <summary>Ducks away, and comes back with all hearts.</summary>
    public void Restart(bool playParticlesSound)
    {
        OnFail.Raise(this, playParticlesSound);
        gameOver = true;
        Shine();
        PlayAnimation(FaceTrack, baseInactive, loop: true);
        Owner.CancelTweens();
        Owner.TweenScale(0, ShrinkSeconds).Ease(Ease.InBack).OnComplete(Reactivate);
    }

    public void Reactivate()
    {
        currentLife = 0;
        Owner.TweenScale(initialScale, GrowSeconds).Ease(Ease.OutBack);
        if (isCorrect)
            SetCorrect();
        else
            SetWrong(App.Random.Range(0, WrongCount));
        BeginAnywhere();
        (gameOver, clickNo) = (false, 0);
        Shine();
    }

    public override void Reset()
    {
        Restart(playParticlesSound: false);
        base.Reset();
    }

    /// <summary>Called when the whole group laughs: this one laughs with it from now on.</summary>
    public virtual void PlayCompleted()
    {
        HideHearts();
        PlayAnimation(FaceTrack, baseCorrect, loop: true);
        Jump();
        Complete = gameOver = true;
        Shine();
    }

    void Shine()
    {
        if (IsPartEnabled && !isCorrect && !gameOver)
            Glow?.Play();
        else
            Glow?.Stop();
    }

    void HideHearts() => Puppet.Empty(LifeTrack);

    /// <summary>Lets the movement begin at a random moment, so that a group doesn't move in step.</summary>
    void BeginAnywhere() => trackEntry?.Time = App.Random.Range(0, IdleLength);

    public AnimationEntry? PlayAnimation(int track, Animation? animation, bool loop) => trackEntry = Puppet.Play(track, animation, loop);

    /// <summary>Plays a movement after the one that the track plays now.</summary>
    public AnimationEntry? AddAnimation(int track, Animation? animation, bool loop) => trackEntry = Puppet.Queue(track, animation, loop);
}
