/*
 * Keeps the milestones and area states as plain fields, which GameData reads and sets directly.
 * Changes stay in memory until GameData.SaveAchievements is called. A new field needs a line in
 * both Describe and ResetData.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What the player has reached, and how far the areas of the home island are open.</summary>
public sealed class AchievementData : ObjectDataBase<AchievementData>
{
    public bool tutorialCompleted;
    public bool allHatchedIsReported;
    public bool allUpgradedIsReported;
    public bool allCompletedIsReported;
    public HomeAreaAccessState homeDesertIceAreaAccessState;
    public HomeAreaAccessState homeDesertAreaAccessState;
    public HomeAreaAccessState homeIceAreaAccessState;
    public HomeAreaAccessState homeFairytaleAreaAccessState;

    public override void Describe(RecordFields fields)
    {
        // Each name comes from nameof, so renaming a field also changes the name handed to the
        // record. The ref lets the same call fill the field as well as read it.
        fields.Field(nameof(tutorialCompleted), ref tutorialCompleted);
        fields.Field(nameof(allHatchedIsReported), ref allHatchedIsReported);
        fields.Field(nameof(allUpgradedIsReported), ref allUpgradedIsReported);
        fields.Field(nameof(allCompletedIsReported), ref allCompletedIsReported);
        fields.Choice(nameof(homeDesertIceAreaAccessState), ref homeDesertIceAreaAccessState);
        fields.Choice(nameof(homeDesertAreaAccessState), ref homeDesertAreaAccessState);
        fields.Choice(nameof(homeIceAreaAccessState), ref homeIceAreaAccessState);
        fields.Choice(nameof(homeFairytaleAreaAccessState), ref homeFairytaleAreaAccessState);
    }

    /// <summary>
    /// Clears the fields in place, so whoever holds this object sees the reset.
    /// </summary>
    public override void ResetData()
    {
        tutorialCompleted = allHatchedIsReported = allUpgradedIsReported = allCompletedIsReported = false;
        homeDesertIceAreaAccessState = homeDesertAreaAccessState = homeIceAreaAccessState = homeFairytaleAreaAccessState = HomeAreaAccessState.Disabled;
    }
}
