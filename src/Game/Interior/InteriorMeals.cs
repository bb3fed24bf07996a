using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Sets the table for the friend in a room, and celebrates when a meal brings its birthday.</summary>
public sealed class InteriorMeals : Component
{
    /// <summary>How much a child swells before an adult stands in its place.</summary>
    const float GrowingScale = 1.42f, GrowingSeconds = .25f, GrownAfter = .1f, DressedAfter = .16f;

    /// <summary>Seconds in which a button shrinks away.</summary>
    const float ButtonLeaving = .25f;

    static readonly Vector3 growUpFXOffset = new(0, 2.25f, -.5f);

    /// <summary>True while the friend stands still because the player drags a food.</summary>
    bool isAwaitingFood;

    public required InteriorStage Stage { get; init; }
    public required InteriorCompany Company { get; init; }
    public required InteriorLesson Lesson { get; init; }
    public required PombyAgeDisplay AgeDisplay { get; init; }
    public required BirthdayController BirthdayController { get; init; }

    /// <summary>Raised when a meal begins. Nothing else can be done until it is over, with the birthday that it may bring.</summary>
    public readonly Signal OnBegan = new();

    /// <summary>Raised at the end; true after a birthday.</summary>
    public readonly Signal<bool> OnOver = new();

    ResidentData Resident => Stage.Resident;
    FakeAnimal HouseChar => Stage.HouseChar;

    protected override void OnCreated()
    {
        foreach (var animal in (ReadOnlySpan<FakeAnimal>)[Stage.HouseCharAdult, Stage.HouseCharBaby])
        {
            animal.OnPombyEatStart.Add(OnPombyEatStart);
            animal.OnPombyEatEnd.Add(OnPombyEatEnd);
        }
        foreach (var food in UIHomeCanvas.Instance?.FoodItems ?? [])
        {
            food.OnClick.Add(AwaitFood);
            food.OnReturnToInitialPos.Add(GoOnStrolling);
        }
        BirthdayController.OnPombySpawned.Add(InteriorCompany.Dress);
    }

    public void ShowFood()
    {
        if (Resident.ResidentType == PombyType.Black)
            UIHomeCanvas.Instance?.ShowRandomFoodItems(!Stage.IsPombyAdult, showLastRandomItems: true);
        else
            UIHomeCanvas.ShowFoodByHomeType(TempDataManager.Instance.EnteredHouseType, !Stage.IsPombyAdult);
    }

    public void HideFood()
    {
        UIHomeCanvas.HideAllFoods();
        // The friend waits no longer for a food that was tapped, and its guest, who may have come for a chat, goes home.
        GoOnStrolling();
    }

    /// <summary>Lets the friend stand still while the player drags a food.</summary>
    void AwaitFood()
    {
        if (HouseChar.IsEating)
            return;
        isAwaitingFood = true;
        Stage.StopIdleRoutine(isOwnerReturning: false);
        HouseChar.PlayIdleAnim();
        HouseChar.TryShowThoughtBubble();
    }

    void GoOnStrolling()
    {
        if (!isAwaitingFood || Lesson.IsOn)
            return;
        isAwaitingFood = false;
        Stage.StartIdleRoutine();
    }

    void OnPombyEatStart()
    {
        isAwaitingFood = false;
        Stage.StopIdleRoutine(isOwnerReturning: false);
        OnBegan.Raise();
    }

    void OnPombyEatEnd(bool grewUp)
    {
        // Whatever happens to the party, its diamonds are the player's.
        if (grewUp)
            Wallet.WinDiamonds(Resident.BirthdayReward, areFlying: true);
        GameData.SaveHomeIsland();
        if (grewUp)
        {
            StartRoutine(BirthdaySequence());
            return;
        }
        AgeDisplay.UpdateDisplay(Resident.ProgressToNextAge);
        Stage.TryPlayVisitorReaction(forcePlay: true);
        Stage.StartIdleRoutine();
        HouseChar.PlayReactionToFoodAnimation();
        OnOver.Raise(false);
    }

    IEnumerator<Wait?> BirthdaySequence()
    {
        HideFood();
        Stage.ReturnVisitorToInitialPosition();
        yield return StartRoutine(GrowOlder());
        yield return Yielder.Wait(Stage.ReturnOwner());

        var isOver = BirthdayController.OnBirthdayComplete.Next();
        var visitor = Stage.VisitorChar;
        BirthdayController.StartBirthday(Resident.Age, Stage.HouseCharAdult, visitor, Resident.ResidentType, visitor?.PombyType ?? PombyType.None);
        yield return isOver;
        // The diamond counter comes where the back button was.
        yield return Yielder.Wait(ButtonLeaving);
        if (Wallet.Instance is { } wallet)
            yield return StartRoutine(wallet.CountInOneByOne(Resident.BirthdayReward));
        OnOver.Raise(true);
    }

    /// <summary>The cake counts up, and a child becomes a grown-up.</summary>
    IEnumerator<Wait?> GrowOlder()
    {
        var (baby, adult) = (Stage.HouseCharBaby, Stage.HouseCharAdult);
        if (baby.Owner.IsActive)
        {
            adult.Place.Position = baby.Place.Position;
            baby.PlayPreGrowUpAnimation();
        }
        else
            adult.PlayIdleAnim();
        var isOlder = AgeDisplay.OnAgeIncreased.Next();
        AgeDisplay.UpdateDisplay(Resident.ProgressToNextAge);
        yield return isOlder;

        if (Lesson.IsOn)
            Lesson.Complete();
        baby.Owner.TweenScale(GrowingScale, GrowingSeconds).Ease(Ease.OutBack);
        yield return Yielder.Wait(GrownAfter);
        if (!Company.AdultInitComplete)
        {
            Effects.Burst.PlayOnce(null, HouseChar.Place.Position + growUpFXOffset, 1.5f);
            yield return Yielder.Wait(DressedAfter);
        }
        Company.InitCorrectAgeAnimal();
    }
}
