using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What a resident wishes to eat, and what its meals bring: it grows, and the player gets diamonds.</summary>
sealed class Meals(BabyPomble eater)
{
    BabyPombleState state;

    /// <summary>Diamonds that the last meal has won; they fly out once it is eaten.</summary>
    int reward;

    public bool IsHungry => state == BabyPombleState.Hungry;

    /// <summary>The food that it is hungry for.</summary>
    public BabyPombleWish Wish { get; private set; }

    /// <summary>True from the meal that brought a birthday until the party begins.</summary>
    public bool HaveBroughtBirthday { get; private set; }

    public void GetHungryFor(BabyPombleWish wish) => (Wish, state) = (wish, BabyPombleState.Hungry);

    public void BeSated()
    {
        (Wish, state) = (BabyPombleWish.None, BabyPombleState.Default);
        eater.FeedingTimer.OnFeedingComplete();
    }

    /// <summary>Writes a meal down before it is eaten, so that it counts whatever happens meanwhile.</summary>
    public void Take(int growProgress, bool isWelcome)
    {
        eater.CurrentBehaviourAction = BabyPombleAction.Eating;
        eater.Bubble.Disappear();
        eater.Record!.RecordFeedingDate();
        if (growProgress > 0)
        {
            HaveBroughtBirthday = eater.Record.AddGrowProgress(growProgress);
            if (HaveBroughtBirthday)
                UIHomeCanvas.HideAllFoods();
            eater.AgeDisplay.Show();
        }
        reward = HaveBroughtBirthday ? eater.BirthdayReward : isWelcome ? 1 : 0;
        if (reward > 0)
            Wallet.WinDiamonds(reward, areFlying: true);
        GameData.SaveHomeIsland();
        eater.FeedingTimer.OnFeedingComplete();
    }

    public void ShowTaste(bool isWelcome)
    {
        SoundInterface.PlaySoundInterrupt(isWelcome ? ActionSounds.BabyEatHappy : ActionSounds.BabyEatUnhappy, eater.Owner);
        HandOutReward();
    }

    public void HandOutReward()
    {
        // Out of the picture, the diamonds would fly unseen and lie there for ever.
        if (reward > 0 && Camera.Main?.Sees(eater.Place.Position) != true)
        {
            Wallet.Instance?.CountIn(reward);
            reward = 0;
        }
        for (; reward > 0; reward--)
        {
            var gem = eater.App.World.Spawn(new GemTemplate()).Need<Gem>();
            gem.Place.Position = eater.Place.Position;
            gem.Scatter(eater.Place.Position);
            gem.SetPreferredScatterDirection(Vector3.UnitX);
            gem.FallToViewer();
        }
    }

    /// <summary>Says that it has got a year older, so that its party can begin.</summary>
    public void CelebrateAge()
    {
        eater.OnAgeIncreased.Raise(eater.Type);
        HaveBroughtBirthday = false;
        eater.Animator.PlayPreGrowUpAnimation();
        GameData.SaveHomeIsland();
    }
}
