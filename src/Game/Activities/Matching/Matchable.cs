using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Somebody with a face that each tap changes: through all the wrong ones to the right one, and around again. It has a heart
/// for each tap; after the last one it ducks away and comes back rested.
/// </summary>
public class Matchable : ActivityPart, IPointerClick
{
    const int FaceTrack = 0, BodyTrack = 1, LifeTrack = 2;
    const float ShrinkSeconds = .7f, GrowSeconds = .5f;

    readonly List<Animation> m_baseWrong = [], m_lifeLostAnims = [], m_lifeIdleAnims = [];
    Animation? m_baseInactive, m_baseCorrect, m_Idle, m_Click;
    AnimationEntry? m_trackEntry;
    Vector3 m_initialScale;
    int m_lives, m_currentLife, m_clickNo, m_currentWrongId;
    bool m_isCorrect, m_gameOver, m_clickLocked;

    public required SkeletonView Figure { get; init; }

    public SceneObject? CorrectClickParticlesPosition { get => field.OrNull(); init; }
    public SceneObject? FailedClickParticlesPosition { get => field.OrNull(); init; }

    public required ActivitySounds WrongSound1 { get; init; }
    public required ActivitySounds WrongSound2 { get; init; }
    public required ActivitySounds CorrectSound { get; init; }

    /// <summary>The light behind whoever wants to be tapped.</summary>
    public ParticleView? Glow { get => field.OrNull(); init; }

    /// <summary>Hearts count the taps until it ducks away. Where it never does, there is nothing to count.</summary>
    public bool ShowsHearts { get; set; } = true;

    /// <summary>Raised after each tap that gave it another face.</summary>
    public readonly Signal<Matchable> OnClicked = new();

    /// <summary>Raised when it ducks away; tells whether that is to be heard.</summary>
    public readonly Signal<Matchable, bool> OnFail = new();

    /// <summary>It shows the right face.</summary>
    public bool Correct => m_isCorrect;

    /// <summary>The whole group laughs.</summary>
    public bool Complete { get; private set; }
    public int WrongCount => m_baseWrong.Count;

    Puppet Puppet => Figure.Puppet;
    float IdleLength => m_Idle?.Length ?? 0;

    public override void Initialize()
    {
        base.Initialize();
        m_initialScale = Place.LocalScale;
        var skin = Puppet.Skin.Name;
        m_lives = skin.Length > 0 && char.IsAsciiDigit(skin[0]) ? skin[0] - '0' : 0;
        m_currentLife = 0;
        SortAnimations();
        PlayAnimation(FaceTrack, m_baseInactive, loop: !skin.Contains("camel"));
    }

    /// <summary>Names say what movements are for, such as Face_Wrong_2 or Life_Lost_1_Click.</summary>
    void SortAnimations()
    {
        m_baseWrong.Clear();
        m_lifeLostAnims.Clear();
        m_lifeIdleAnims.Clear();
        foreach (var name in Puppet.Data.AnimationNames)
        {
            var parts = name.Split('_');
            // A single word is something that it does elsewhere, such as looking out of a tower.
            if (parts.Length < 2)
                continue;
            var animation = Puppet.Data.FindAnimation(name)!;
            if (parts[^1].Contains("Inactive"))
                m_baseInactive = animation;
            else if (parts[^1].Contains("Right"))
                m_baseCorrect = animation;
            else if (parts[^2].Contains("Wrong"))
                m_baseWrong.Add(animation);
            else if (parts[^1].Contains("Idle"))
                m_Idle = animation;
            else if (parts.Length > 2 && parts[2].Contains("Click"))
                m_Click = animation;
            else if (parts[^1].Contains("Click"))
                m_lifeLostAnims.Add(animation);
            else if (!parts[^1].Contains("Empty"))
                m_lifeIdleAnims.Add(animation);
        }
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        PlayAnimation(BodyTrack, m_Idle, loop: true);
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

    /// <summary>A hand taps on it, again and again, until it is told to go.</summary>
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
        PlayAnimation(FaceTrack, m_baseWrong[id], loop: true);
        PlayAnimation(BodyTrack, m_Idle, loop: true);
        (m_isCorrect, m_currentWrongId) = (false, id + 1);
        Shine();
    }

    public void SetCorrect()
    {
        if (m_baseCorrect is null)
            return;
        PlayAnimation(FaceTrack, m_baseCorrect, loop: true);
        PlayAnimation(BodyTrack, m_Idle, loop: true);
        if (ShowsHearts)
            AddAnimation(LifeTrack, m_lifeIdleAnims.FirstOrDefault(), loop: true);
        (m_clickNo, m_currentWrongId, m_isCorrect) = (0, 0, true);
        Shine();
    }

    public virtual void OnPointerClick(PointerEvent finger)
    {
        if (Complete || !IsPartEnabled || m_gameOver || m_clickLocked)
            return;
        if (m_clickNo == m_lives)
        {
            Restart(playParticlesSound: true);
            return;
        }
        if (m_currentWrongId < WrongCount)
            ClickedWrong(m_currentWrongId);
        else
            ClickedCorrect();
        OnClicked.Raise(this);
        m_clickNo++;
    }

    public virtual void ClickedWrong(int id)
    {
        if (id < 0 || id >= WrongCount)
            return;
        HideHearts();
        (m_isCorrect, m_currentWrongId) = (false, id + 1);
        Answer(m_baseWrong[id], id % 2 == 0 ? WrongSound1 : WrongSound2);
    }

    public virtual void ClickedCorrect()
    {
        (m_isCorrect, m_currentWrongId) = (true, 0);
        Answer(m_baseCorrect, CorrectSound);
    }

    /// <summary>Jumps up with another face and loses a heart.</summary>
    void Answer(Animation? face, ActivitySounds sound)
    {
        SoundInterface.PlaySoundInterrupt(sound, Owner);
        PlayAnimation(FaceTrack, face, loop: true);
        Jump();
        m_clickLocked = true;
        StartRoutine(WaitForClickAnimToFinish(m_Click?.Length ?? 0));
        SpendLife();
        Shine();
    }

    void Jump()
    {
        PlayAnimation(BodyTrack, m_Click, loop: false);
        AddAnimation(BodyTrack, m_Idle, loop: true);
    }

    /// <summary>One tap fewer is left.</summary>
    public void SpendLife()
    {
        if (!ShowsHearts)
            return;
        if (m_currentLife < m_lifeLostAnims.Count)
            PlayAnimation(LifeTrack, m_lifeLostAnims[m_currentLife], loop: false);
        if (m_currentLife + 1 < m_lifeIdleAnims.Count)
            AddAnimation(LifeTrack, m_lifeIdleAnims[m_currentLife + 1], loop: true);
        if (m_lives >= m_currentLife)
            m_currentLife++;
    }

    IEnumerator<Wait?> WaitForClickAnimToFinish(float duration)
    {
        yield return Yielder.Wait(duration);
        m_clickLocked = false;
    }

    /// <summary>Ducks away, and comes back with all its taps.</summary>
    public void Restart(bool playParticlesSound)
    {
        OnFail.Raise(this, playParticlesSound);
        m_gameOver = true;
        Shine();
        PlayAnimation(FaceTrack, m_baseInactive, loop: true);
        Owner.CancelTweens();
        Owner.TweenScale(0, ShrinkSeconds).Ease(Ease.InBack).OnComplete(Reactivate);
    }

    public void Reactivate()
    {
        m_currentLife = 0;
        Owner.TweenScale(m_initialScale, GrowSeconds).Ease(Ease.OutBack);
        if (m_isCorrect)
            SetCorrect();
        else
            SetWrong(App.Random.Range(0, WrongCount));
        BeginAnywhere();
        (m_gameOver, m_clickNo) = (false, 0);
        Shine();
    }

    public override void Reset()
    {
        Restart(playParticlesSound: false);
        base.Reset();
    }

    /// <summary>All of them laugh: this one with them, from now on.</summary>
    public virtual void PlayCompleted()
    {
        HideHearts();
        PlayAnimation(FaceTrack, m_baseCorrect, loop: true);
        Jump();
        Complete = m_gameOver = true;
        Shine();
    }

    void Shine()
    {
        if (IsPartEnabled && !m_isCorrect && !m_gameOver)
            Glow?.Play();
        else
            Glow?.Stop();
    }

    void HideHearts() => Puppet.Empty(LifeTrack);

    /// <summary>Not all of a group move in step.</summary>
    void BeginAnywhere() => m_trackEntry?.Time = App.Random.Range(0, IdleLength);

    public AnimationEntry? PlayAnimation(int track, Animation? animation, bool loop) => m_trackEntry = Puppet.Play(track, animation, loop);

    /// <summary>Follows what the track plays.</summary>
    public AnimationEntry? AddAnimation(int track, Animation? animation, bool loop) => m_trackEntry = Puppet.Queue(track, animation, loop);
}
