/*
 * Drives the game through the first island and the first visit at home by taps, drags and waits.
 * On the island the game says what comes next: PlayStep reads the current step, makes the gestures
 * for its type and runs the game until another step takes its place. Steps at a ring share one
 * order: GoTo walks the creature there, WaitForBeginning waits until the step is in progress, and
 * only then are its things touched. The visit at home has a fixed list of tasks instead, and each
 * task first waits for the state of the game that it needs.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Tests;

/// <summary>Plays the first island with a finger, step by step.</summary>
public sealed class TutorialRun(int seed = 1) : HomeRun(seed)
{
    /// <summary>
    /// Null both when there is no tutorial and when it has no current activity; Creature throws
    /// instead when there is no tutorial.
    /// </summary>
    public TutorialActivity? Step => TutorialActivities.Instance?.CurrentActivity;
    public TutorialCharacter Creature => TutorialActivities.Instance?.Character ?? throw Failed("There is no first island");

    /// <summary>Does what the present step asks for, until the next one begins.</summary>
    public void PlayStep()
    {
        var step = Step ?? throw Failed("Nothing is left to do");
        // A step of another type gets no gesture: it is only given time to end by itself.
        switch (step)
        {
            case TutorialHatching hatching: RaiseBaby(hatching); break;
            case TutorialToolHold watering: Water(watering); break;
            case TutorialMatching crabs: MakeLaugh(crabs); break;
            case TutorialEggBailout rescue: Rescue(rescue); break;
            case TutorialDressup dressing: Dress(dressing); break;
            case TutorialRocks rocks: BlowAway(rocks); break;
            case TutorialUpgrading site: Build(site); break;
            case TutorialShip ship: GoTo(ship.ActiveArea); break;
            case TutorialDock dock: GoTo(dock.SailAway.ActiveArea); break;
        }
        // Taken before the wait, so a timeout names the step that was played and not a later one.
        var name = $"{step}";
        RunUntil(() => Step is null || Step != step, atMost: 25, $"the end of {name}");
    }

    /// <summary>Plays until a certain step begins.</summary>
    public T PlayTo<T>() where T : TutorialActivity
    {
        // Plays nothing if such a step is already current. If the tutorial ends first, Step is
        // null and PlayStep throws, which ends the loop.
        while (Step is not T)
            PlayStep();
        return (T)Step;
    }

    /// <summary>Breaks the egg, and waits until the newborn wishes for its bottle.</summary>
    public TutorialBottle BringBottle(TutorialHatching hatching)
    {
        // The screen is still black after the film.
        Run(1);
        while (hatching.Egg.Owner.IsActive)
        {
            Tap(hatching.Egg.Owner);
            Run(.6f);
        }
        RunUntil(() => App.World.FindFirst<TutorialBottle>() is not null, atMost: 12);
        Run(.5f);
        return App.World.FindFirst<TutorialBottle>()!;
    }

    void RaiseBaby(TutorialHatching hatching)
    {
        // The bottle stays under the finger from Press to Release, so it is let go over the baby.
        // The last tap counts only once the baby is growing.
        Press(BringBottle(hatching).Owner);
        Move(PointOn(hatching.Baby.Owner));
        Release();
        RunUntil(() => hatching.Baby.State == TutorialBabyState.GROWING);
        Tap(hatching.Baby.Owner);
    }

    void Water(TutorialToolHold watering)
    {
        GoTo(watering.ActiveArea);
        WaitForBeginning(watering);
        Press(watering.Tool.Owner);
        Move(PointOfGround(watering.Part.Place.Position + new Vector3(1, 6, 0)));
        // The finger holds the tool until the step is over; PlayStep's own wait then finds it
        // ended.
        RunUntil(() => Step != watering, atMost: 15);
        Release();
    }

    void MakeLaugh(TutorialMatching crabs)
    {
        GoTo(crabs.ActiveArea);
        WaitForBeginning(crabs);
        // Looks afresh for a crab that isn't correct after each tap; the pause gives the last one
        // time to change before it could be picked again.
        while (Step == crabs && crabs.Matchables.FirstOrDefault(static crab => !crab.Correct) is { } sad)
        {
            Tap(sad.Owner);
            Run(.7f);
        }
    }

    void Rescue(TutorialEggBailout rescue)
    {
        Run(1);
        for (var tries = 0; rescue.Enemy.IsAlive() && tries < 10; tries++)
        {
            // No tap while the enemy is taking damage, but the round still counts: ten rounds last
            // about 15 s.
            if (rescue.Enemy.State != TutorialEnemy.EnemyState.TAKE_DAMAGE)
                Tap(rescue.Enemy.Owner);
            Run(1.5f);
        }
    }

    void Dress(TutorialDressup dressing)
    {
        GoTo(dressing.ActiveArea);
        WaitForBeginning(dressing);
        Run(2);
        // Keeps the outfit as it is and only confirms it.
        Tap(dressing.DressupController.BtnDone.Owner);
    }

    void BlowAway(TutorialRocks rocks)
    {
        GoTo(rocks.ActiveArea);
        WaitForBeginning(rocks);
        Tap(rocks.Rocks.Owner);
    }

    void Build(TutorialUpgrading site)
    {
        GoTo(site.ActiveArea);
        WaitForBeginning(site);
        Tap(site.House.Owner);
    }

    void WaitForBeginning(TutorialActivity step)
    {
        RunUntil(() => step.State == TutorialActivity.TutorialActivityState.IN_PROGRESS, what: $"{step} to begin");
        // The things to play with appear, and the camera turns to them.
        Run(1);
    }

    /// <summary>Taps a ring, and again when the creature has stopped on its way there.</summary>
    void GoTo(TutorialActiveArea ring)
    {
        Run(1.5f);
        // The first tap is made even if the creature already stands in the ring. If it then stops
        // outside, a second tap follows, and at most a third.
        for (var taps = 0; taps < 3 && (taps == 0 || !IsThere()); taps++)
        {
            Tap(PointOfGround(ring.Position));
            RunUntil(() => IsThere() || Creature.CurrentState == TutorialCharacter.State.IDLE);
        }

        bool IsThere() => Vector3.Distance(Creature.Position, ring.Position) < ring.Radius;
    }

    /// <summary>Plays the first visit at home: from the ship that brings the creature there to the one that takes it out to sea.</summary>
    /// <param name="killedAfter">After this many of the visit's tasks, the game is killed and started again; -1 leaves it running.</param>
    public void PlayFirstVisit(int killedAfter = -1)
    {
        Action[] things = [HatchFirstFriend, FeedFirstFriend, BuildFirstHouse, LookAtBoard];
        for (var i = 0; i < things.Length; i++)
        {
            // Counts finished tasks: 2 kills the game after feeding and before building, 0 before
            // hatching. From 4 on it is never killed, since the index ends at 3.
            if (i == killedAfter)
            {
                Kill();
                StartPlaying();
            }
            things[i]();
        }
        Walk(App.Resources.Get<Map>("maps/home")!.Point("ship-exit"));
    }

    const PombyType First = PombyType.Tiger;

    public void HatchFirstFriend()
    {
        RunUntil(() => Camera.IsFocusingOnTarget && StageOf(First) == ResidentStatus.WAITING_TO_HATCH, atMost: 30);
        Run(1);
        Hatch(First);
    }

    void FeedFirstFriend()
    {
        var bubble = Find("Baby_Tiger").Get<BabyPombleThoughtBubble>()!;
        // The bubble can also show wishes that no food meets, such as Grow, so the food is looked
        // up only once one matches.
        RunUntil(() => Foods.All.Any(food => food.Wish == bubble.CurrentWish), atMost: 20);
        Feed(First, Foods.Of(bubble.CurrentWish).Type);
        RunUntil(() => bubble.CurrentWish == BabyPombleWish.Grow, atMost: 20);
        Tap("Baby_Tiger");
        RunUntil(() => StageOf(First) == ResidentStatus.GROWN, atMost: 20);
        Run(4);
    }

    public void BuildFirstHouse()
    {
        RunUntil(() => IsThere("House 1/Price") && IsHandThere, atMost: 25);
        Tap("House 1/Price");
    }

    bool IsHandThere => App.World.FindFirst<UIHint>() is not null || App.World.FindFirst<Hint>() is not null;

    public void LookAtBoard()
    {
        // The button must be active as well as the hand shown, because the tap goes to the button
        // itself.
        RunUntil(() => IsHandThere && UIButtonsController.Instance!.Buttons[ButtonTypes.HatcheryBoard].Owner.IsActive, atMost: 25);
        Run(1);
        Tap(UIButtonsController.Instance!.Buttons[ButtonTypes.HatcheryBoard].Owner);
        Run(2);
        Tap(HatcheryBoardController.Instance!.QuitButton.Owner);
        Run(2);
    }
}
