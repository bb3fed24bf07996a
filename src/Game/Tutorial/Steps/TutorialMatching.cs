/*
 * Runs a small puzzle in which all crabs have to show the laughing face. Initialize hooks up the
 * taps and keeps the crabs' colliders off; SetToWaiting deals out the faces, and Play calls Begin
 * once the creature has been welcomed. Begin turns the colliders on and shows the thought bubble.
 * Taps then arrive at TutorialMatchable_OnClicked, and the one that makes the last crab correct
 * leads to Laugh and on to Complete, which switches the colliders off again.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>One of three crabs laughs. Taps change the faces of the other two, until they laugh, too.</summary>
public sealed class TutorialMatching : TutorialActivity
{
    const float GrowSeconds = .5f;

    public required IReadOnlyList<Matchable> Matchables { get; init; }
    public required SceneObject WaitPosition { get; init; }
    public required TutorialActiveArea ActiveArea { get; init; }

    /// <summary>The place of the thought bubble that shows the face which all crabs should have.</summary>
    public required SceneObject MindBubbleParent { get; init; }
    public TutorialCameraFOV InProgressCameraFov { get; init; } = TutorialCameraFOV.SIX;
    public required SceneObject InProgressCameraFocus { get; init; }

    TutorialMindBubble? MindBubble { get => field.OrNull(); set; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        foreach (var matchable in Matchables)
        {
            matchable.Initialize();
            matchable.ShowsHearts = false;
            matchable.OnClicked.Add(TutorialMatchable_OnClicked);
            // A tap before Begin would otherwise change a face while the creature is still on its
            // way.
            matchable.Owner.Need<Collider>().Enabled = false;
        }
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        InitializeMatchables();
        PointAt(ActiveArea.Owner);
        StartRoutine(Play());
    }

    /// <summary>Shows the crabs: one laughs, and each of the others has a different face.</summary>
    void InitializeMatchables()
    {
        // The counter rises only for wrong crabs, so their faces differ: if the second of three is
        // correct, the first gets 0 and the third gets 1.
        var (correct, face) = (App.Random.Pick(Matchables), 0);
        foreach (var matchable in Matchables)
        {
            if (matchable == correct)
                matchable.SetCorrect();
            else
                matchable.SetWrong(face++);
            // Read before the scale becomes zero, as it is the goal of the tween.
            var size = matchable.Place.LocalScale;
            matchable.Place.LocalScale = Vector3.Zero;
            matchable.Owner.TweenScale(size, GrowSeconds).Ease(Ease.OutBack);
            matchable.SetToWaiting();
        }
    }

    IEnumerator<Wait?> Play()
    {
        yield return StartRoutine(Welcome(ActiveArea, WaitPosition));
        Begin();
        if (Config.DEBUG)
            Laugh();
    }

    public override void Begin()
    {
        base.Begin();
        TutorialCamera.Instance?.Focus(InProgressCameraFocus, InProgressCameraFov, ZoomSpeed.MEDIUM);
        foreach (var matchable in Matchables)
        {
            matchable.Owner.Need<Collider>().Enabled = true;
            matchable.Begin();
            // The crab that laughs from the start takes no clicks, so that a tap can't change its
            // face; just the others get a hint.
            if (matchable.Correct)
                matchable.DisableClicking();
            else
                matchable.ShowTap(HINT_WAIT);
        }
        MindBubble = App.World.Spawn(new TutorialMindBubbleTemplate(), MindBubbleParent).Need<TutorialMindBubble>();
        MindBubble.SetFaceHint();
        MindBubble.Show();
    }

    void TutorialMatchable_OnClicked(Matchable matchable)
    {
        // Checked first, so that the tap that solves the puzzle leads to Laugh instead of the
        // burst for a single crab. With three crabs, one of them right from the start, the first
        // one solved gets the burst and the second ends the step.
        if (Matchables.All(static matchable => matchable.Correct))
        {
            Laugh();
            return;
        }
        if (matchable.Correct)
        {
            PlayParticlesOneShot(Effects.Burst, matchable.CorrectClickParticlesPosition);
            // A solved crab is locked, or further taps could turn it away from the right face.
            matchable.DisableClicking();
            matchable.HideTap();
        }
    }

    void Laugh()
    {
        foreach (var matchable in Matchables)
        {
            matchable.HideTap();
            matchable.PlayCompleted();
            PlayParticlesOneShot(Effects.Hooray, matchable.CorrectClickParticlesPosition);
        }
        Complete();
    }

    public override void Complete()
    {
        base.Complete();
        TutorialFunnel.Track("9_CrabsMatched");
        SoundInterface.PlaySoundOneShot(ActivitySounds.MatchingFlowerComplete, Owner);
        foreach (var matchable in Matchables)
            matchable.Owner.Need<Collider>().Enabled = false;
        Ground.SetWalkable(true);
        MindBubble?.Hide(destroyAfterHide: true);
    }
}

public sealed class TutorialMatchingTemplate : Template
{
    const float CrabSize = .66f;

    static readonly string[] Skins = ["4_crab", "4_crab_orange", "4_crab_blue"];

    /// <summary>The place of the thought bubble over the crab in the middle.</summary>
    static readonly Vector3 Above = new(-1.1f, 3.3f, 0);

    public override string Name => "Crabs";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("crab-2");
        root.Add(new TutorialMatching
        {
            AppearFX = Effects.Puff,
            FocusTransform = root.Mark("look-crabs"),
            InProgressCameraFocus = root.Mark("look-crabs"),
            Matchables = [.. TutorialMap.Current.Row("crab").Zip(Skins, (place, skin) =>
            {
                // Zip stops at the shorter list, so there are at most as many crabs as skins. The
                // map's places are turned into offsets from the root that is handed along.
                var crab = MatchingTemplate.AddCreature(root, MatchingKind.Crab, skin, place - root.Place.Position);
                crab.Place.LocalScale = new(CrabSize);
                return crab;
            })],
            WaitPosition = root.Mark("crabs-wait"),
            ActiveArea = root.AddArea("crabs-area", new(14, 4)),
            MindBubbleParent = root.AddChild("Thoughts", Above),
        });
    }
}
