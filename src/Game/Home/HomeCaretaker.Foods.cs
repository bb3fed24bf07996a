using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// Decides which foods the food bar offers: those that residents near the creature can eat.
public sealed partial class HomeCaretaker
{
    const float LookAgainAfter = .5f;

    /// <summary>Units that a friend may be outside the picture and still be fed while its foods are shown: half a creature.</summary>
    const float Leeway = 2;

    /// <summary>Units that a friend who walks about in its yard may leave the picture before its foods go, so that they don't come and go with it.</summary>
    const float Yard = 7;

    /// <summary>Units in depth from the creature within which a friend can be fed. One farther back is too small, though a tall window shows it.</summary>
    const float Near = 22;

    /// <summary>How much of the picture the foods cover, from below.</summary>
    const float TrayShare = .16f;

    float untilLook;

    static bool IsPlayerHeld => Character.Instance?.CurrentState is Character.CharacterState.STATE_LOCKED or Character.CharacterState.STATE_GETTING_TO_POSITION;

    /// <summary>Updates the foods twice a second: friends come into the picture and leave it, get hungry and eat, while the creature stays in its area.</summary>
    void FollowWishes()
    {
        untilLook -= Time.Delta;
        if (untilLook > 0)
            return;
        untilLook = LookAgainAfter;
        if (UIButtonsController.Instance is { IsHidden: false } && !IsPlayerHeld && UIHomeCanvas.Instance is { IsInUse: false })
            TryShowFoodItems(ActiveAreaType);
    }

    /// <summary>Shows the foods that can be eaten near the creature, or hides all when no resident can eat now or something else is going on.</summary>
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

    /// <summary>The area whose foods are offered: this one, or that of a hungry neighbour when no resident here can eat. <see cref="HomeType.Any"/> for none.</summary>
    HomeType ChooseTable(HomeType area)
    {
        // A newborn that has just hatched keeps the player until it has eaten: its foods come first, and none before it wishes for some.
        if (FindNewborn(static baby => baby.HasFirstMealAhead) is { House: { } cradle } newborn)
            return newborn.IsHungry ? cradle.HomeType : HomeType.Any;
        // The foods would cover a newborn that waits for a tap.
        if (FindNewborn(static baby => baby.WantsToGrow && IsBehindFoods(baby.Place.Position)) is not null)
            return HomeType.Any;
        if (IsPlayerHeld || BirthdayInProgress(area) || TutorialDataManager.Instance.IsTutorialActive(TutorialTypes.SwitchChar) || TempDataManager.Instance.IsShowingDressUpGiftSequence)
            return HomeType.Any;
        if (IsAnyHungryResidentPresent(area))
            return area;
        var neighbour = BabyHolder.Items.FirstOrDefault(friend => friend.IsHungry && CanEat(friend))?.House?.HomeType ?? HomeType.Any;
        return BirthdayInProgress(neighbour) ? HomeType.Any : neighbour;
    }

    /// <summary>A newborn that waits for its first meal: the one that holds the player until then, or else one in the picture that can be fed now.</summary>
    public BabyPomble? FindHungryNewborn() => FindNewborn(static baby => baby.IsWaitingForFirstMeal);

    /// <summary>A newborn that waits for something, and can be answered now: of several, the nearest one that the foods don't hide.</summary>
    public BabyPomble? FindNewborn(Predicate<BabyPomble> waits) =>
        BabyHolder.Items
            .Where(baby => baby.IsAlive() && waits(baby) && (Hold.IsIslandKeptBy(baby) || !Hold.Silences(baby) && IsInPicture(baby)))
            .MinBy(static baby => (IsBehindFoods(baby.Place.Position), Vector3.Distance(baby.Place.Position, Character.Instance?.Position ?? default)));

    /// <summary>Whether a resident of the area is near and can eat, hungry or not.</summary>
    public bool IsAnyHungryResidentPresent(HomeType type) => BabyHolder.Items.Any(friend => friend.House?.HomeType == type && CanEat(friend));

    /// <summary>Whether a resident is near and can eat. The one that the player walks as is switched off, so it never can.</summary>
    static bool CanEat(BabyPomble friend) =>
        friend is { IsGone: false, IsRunning: true, CanNotBeInteractedWith: false, House.IsCompleted: true } && IsInPicture(friend, Yard);

    static bool IsBehindFoods(Vector3 point) => Camera.Main is { } camera && camera.WorldToViewport(point).Y < TrayShare;

    /// <summary>Whether a friend is near enough to be fed, and not hidden by the foods. A newborn counts also behind them, since it can't step out.</summary>
    /// <param name="leeway">Units that the friend may be outside of the picture while the foods of its area are shown.</param>
    internal static bool IsInPicture(BabyPomble friend, float leeway = Leeway)
    {
        if (Camera.Main is not { } camera || Character.Instance is not { } player)
            return false;
        var middle = friend.Owner.Need<Collider>().WorldCentre;
        // No leeway for a newborn, which can send the foods away: without them it would be out of the picture again, and they would come and go for ever.
        if (!friend.IsNewborn && UIHomeCanvas.Instance?.ServedArea == friend.House?.HomeType)
            middle = MathHelper.MoveTowards(middle, player.Position, leeway);
        return MathF.Abs(middle.Z - player.Position.Z) < Near && camera.Sees(middle) && (friend.IsNewborn || !IsBehindFoods(middle));
    }
}
