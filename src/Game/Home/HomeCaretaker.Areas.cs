/*
 * Keeps the active area and answers requests for houses, eggs and babies by their type. A change
 * of area arrives through SetCurrentArea, which stores it, renews the foods and then tells the
 * listeners. Lookups go through the houses or the two holders, and skip eggs and babies that are
 * no longer alive. The static switches act on the instance and do nothing while there is none.
 */
using System.Diagnostics.CodeAnalysis;
using Zindlewood.Engine;

namespace Zindle;

// The areas, and what other classes ask about houses, eggs and residents.
public sealed partial class HomeCaretaker
{
    /// <summary>
    /// Jungle, Desert and Ice are passed on as they are; Main gives Any. Without an instance the
    /// area is null and matches none of the three, so Instance is read again only where it exists.
    /// </summary>
    public static HomeType GetCurrentAccessType => Instance?.ActiveAreaType is HomeType.Jungle or HomeType.Desert or HomeType.Ice ? Instance.ActiveAreaType : HomeType.Any;

    /// <summary>Shows the foods of the area again after the HUD was away.</summary>
    [Asleep]
    public static void ShowFoodIfBabiesPresent() => Instance?.SetCurrentArea(Instance.ActiveAreaType);
    public static void DisableHomeInteraction() => Instance?.DisableAndHideHomeHints();
    [Asleep] public static void EnableHomeInteraction() => Instance?.AllowInteractionAndHints();

    public void SetCurrentArea(HomeType type)
    {
        ActiveAreaType = type;
        TryShowFoodItems(type);
        // Raised even if the area is the same as before, as when ShowFoodIfBabiesPresent passes in
        // the active one.
        OnPresentAreaChanged.Raise();
    }

    /// <summary>
    /// Raises the area's signal, which leads back to SetCurrentArea, but leaves out the gift's
    /// EnteredArea, so no hint starts anew.
    /// </summary>
    public void ReenterCurrentArea() => HomeAreas.FirstOrDefault(area => area.Type == ActiveAreaType)?.ReenterAreaEnter();

    /// <summary>Whether a resident of the area has its birthday.</summary>
    public bool BirthdayInProgress(HomeType type) => Houses.Any(house => house.HomeType == type && house.BirthdayInProgress);

    public void OnHomeUpgraded(HomeType type)
    {
        if (type == ActiveAreaType)
            TryShowFoodItems(type);
    }

    public void SpawnResident(string skinName, bool isDailyEgg)
    {
        foreach (var house in Houses)
            house.BeginHatchingResident(skinName, isDailyEgg);
    }

    public static bool IsBabyFound(PombyType type) => GameData.GetResidentData(type).IsKnown;
    public static bool IsBabyFound(string skin) => GameData.GetResidentData(skin).IsKnown;

    public Home? GetOwnedHouse(PombyType owner)
    {
        var number = HomeConfig.GetHouseNumber(owner);
        // Searched by the house's own number and not by its place in the list; null if no house
        // bears it.
        return Houses.FirstOrDefault(house => house.Number == number);
    }

    [Asleep]
    public void ToggleEggInteraction(bool toggle)
    {
        foreach (var egg in EggsHolder.Items)
            if (egg.IsAlive())
                egg.ToggleInteraction(toggle);
    }

    public void DisableAndHideHomeHints()
    {
        foreach (var house in Houses)
        {
            house.DisablePointerEvents();
            house.Hints.DisableShowingHints();
        }
    }

    [Asleep]
    public void AllowInteractionAndHints()
    {
        foreach (var house in Houses)
        {
            house.AllowPointerEvents();
            house.Hints.AllowShowingHints();
        }
    }

    /// <summary>
    /// The resident of the type to ignore is left as it is, neither shown nor hidden.
    /// </summary>
    public void ToggleResidentsVisibility(PombyType skinToIgnore, bool isVisible)
    {
        foreach (var house in Houses)
            if (house.IsResidentPresent && house.ResidentType != skinToIgnore)
                house.TryToggleResidentVisibility(isVisible);
    }

    public void ToggleResident(PombyType type, bool isEnabled)
    {
        if (TryGetBabyPomble(type, out var baby))
            baby.ToggleObject(isEnabled);
    }

    /// <summary>
    /// Assigns the search result and tests it for null in one expression, so baby is set whenever
    /// this returns true.
    /// </summary>
    public bool TryGetBabyPomble(PombyType type, [NotNullWhen(true)] out BabyPomble? baby) =>
        (baby = BabyHolder.Items.FirstOrDefault(baby => baby.IsAlive() && baby.Type == type)) is not null;

    public bool TryGetEgg(PombyType type, [NotNullWhen(true)] out Egg? egg) =>
        (egg = EggsHolder.Items.FirstOrDefault(egg => egg.IsAlive() && egg.Type == type)) is not null;

    public void MoveMainCharacterToBaby(PombyType type)
    {
        if (TryGetBabyPomble(type, out var baby))
            StartRoutine(LookAtBaby(baby));
    }

    IEnumerator<Wait?> LookAtBaby(BabyPomble baby)
    {
        // Kept across the wait below, since a using in an iterator is released only when the
        // routine runs to its end or is disposed.
        using var hold = new Hold(this, Control.Creature);
        baby.MoveMainCharToBaby(teleport: true);
        yield return CameraController.Instance?.LookAt(baby.Owner, ZoomFactors.Close, FocusOnBabyDuration);
    }

    public void BeginEggHatchingSequence(PombyType type)
    {
        if (!TryGetEgg(type, out var egg))
            return;
        // Without a character this assignment is skipped, and the egg still begins to hatch.
        Character.Instance?.Place.Position = egg.OnlookerPlace;
        egg.BeginHatching();
    }

    public void UpdateEggTimerData(PombyType type)
    {
        if (TryGetEgg(type, out var egg))
            egg.UpdateEggTimerData();
    }
}
