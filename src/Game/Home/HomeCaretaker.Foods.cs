using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// Foods are there while somebody near the player can eat them.
public sealed partial class HomeCaretaker
{
    const float LookAgainAfter = .5f;

    /// <summary>Half of a creature. Whoever stands at the edge of the picture doesn't make the foods come and go.</summary>
    const float Leeway = 2;

    /// <summary>How far a friend that walks about in its yard may leave the picture before its foods go.</summary>
    const float Yard = 7;

    /// <summary>Whoever is farther behind the player is too small to be fed, though a tall picture shows it.</summary>
    const float Near = 22;

    /// <summary>How much of the picture the foods cover, from below.</summary>
    const float TrayShare = .16f;

    float untilLook;

    static bool IsPlayerHeld => Character.Instance?.CurrentState is Character.CharacterState.STATE_LOCKED or Character.CharacterState.STATE_GETTING_TO_POSITION;

    /// <summary>Friends come into the picture and leave it, get hungry and have enough, while the creature stays in its area.</summary>
    void FollowWishes()
    {
        untilLook -= Time.Delta;
        if (untilLook > 0)
            return;
        untilLook = LookAgainAfter;
        if (UIButtonsController.Instance is { IsHidden: false } && !IsPlayerHeld && UIHomeCanvas.Instance is { IsInUse: false })
            TryShowFoodItems(ActiveAreaType);
    }

    /// <summary>Shows what can be eaten here when there is somebody to eat it and nothing else is going on.</summary>
    public void TryShowFoodItems(HomeType type)
    {
        var table = ChooseTable(type);
        if (table == UIHomeCanvas.Instance?.ServedArea)
            return;
        if (table == HomeType.Any)
            UIHomeCanvas.HideAllFoods();
        else
            UIHomeCanvas.ShowFoodByHomeType(table, true);
    }

    /// <summary>Whose foods are offered: those of the area, or of a neighbour who wishes for some while nobody here eats.</summary>
    HomeType ChooseTable(HomeType area)
    {
        // A newborn that has just hatched keeps the player until it has eaten: its foods come first, and none before it wishes for some.
        if (FindNewborn(static baby => baby.HasFirstMealAhead) is { House: { } cradle } newborn)
            return newborn.IsHungry ? cradle.HomeType : HomeType.Any;
        // Nobody could tap it behind the foods.
        if (FindNewborn(static baby => baby.WantsToGrow && IsBehindFoods(baby.Place.Position)) is not null)
            return HomeType.Any;
        if (IsPlayerHeld || BirthdayInProgress(area) || TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.SwitchChar) || TempDataManager.Instance.IsShowingDressUpGiftSequence)
            return HomeType.Any;
        if (IsAnyHungryResidentPresent(area))
            return area;
        var neighbour = BabyHolder.Items.FirstOrDefault(friend => friend.IsHungry && CanEat(friend))?.House?.HomeType ?? HomeType.Any;
        return BirthdayInProgress(neighbour) ? HomeType.Any : neighbour;
    }

    /// <summary>Who waits for its first meal: the one that keeps the player until then, or else one in the picture that can get it now.</summary>
    public BabyPomble? FindHungryNewborn() => FindNewborn(static baby => baby.IsWaitingForFirstMeal);

    /// <summary>A newborn that waits for something, and can be answered now: of several, the nearest one that the foods don't hide.</summary>
    public BabyPomble? FindNewborn(Predicate<BabyPomble> waits) =>
        BabyHolder.Items
            .Where(baby => baby.IsAlive() && waits(baby) && (Hold.IsIslandKeptBy(baby) || !Hold.Silences(baby) && IsInPicture(baby)))
            .MinBy(static baby => (IsBehindFoods(baby.Place.Position), Vector3.Distance(baby.Place.Position, Character.Instance?.Position ?? default)));

    /// <summary>Whether somebody of an area would take food, hungry or not.</summary>
    public bool IsAnyHungryResidentPresent(HomeType type) => BabyHolder.Items.Any(friend => friend.House?.HomeType == type && CanEat(friend));

    /// <summary>The creature that the player walks as is no resident meanwhile.</summary>
    static bool CanEat(BabyPomble friend) =>
        friend is { IsGone: false, IsRunning: true, CanNotBeInteractedWith: false, House.IsCompleted: true } && IsInPicture(friend, Yard);

    static bool IsBehindFoods(Vector3 point) => Camera.Main is { } camera && camera.WorldToViewport(point).Y < TrayShare;

    /// <summary>Whether a friend is near enough to be fed, and not hidden by the foods. A newborn can't step out from behind them.</summary>
    /// <param name="leeway">Whoever is so much farther off is still in it while its foods are there.</param>
    internal static bool IsInPicture(BabyPomble friend, float leeway = Leeway)
    {
        if (Camera.Main is not { } camera || Character.Instance is not { } player)
            return false;
        var middle = friend.Owner.Need<Collider>().WorldCentre;
        // A newborn lies still. Were it in the picture only while there are foods, they would go for it and come again.
        if (!friend.IsNewborn && UIHomeCanvas.Instance?.ServedArea == friend.House?.HomeType)
            middle = MathHelper.MoveTowards(middle, player.Position, leeway);
        return MathF.Abs(middle.Z - player.Position.Z) < Near && camera.Sees(middle) && (friend.IsNewborn || !IsBehindFoods(middle));
    }
}
