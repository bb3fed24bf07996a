/*
 * Stores which milestones are reached or already reported, and the access state of four home
 * areas. GameData passes its properties straight through to these fields, and SaveAchievements
 * writes them.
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

    /// <summary>
    /// Fields go by ref, so they can be filled here as well as read. The area states are enum
    /// values and go through Choice.
    /// </summary>
    public override void Describe(RecordFields fields)
    {
        fields.Always.Field(ref tutorialCompleted);
        fields.Field(ref allHatchedIsReported);
        fields.Field(ref allUpgradedIsReported);
        fields.Field(ref allCompletedIsReported);
        fields.Choice(ref homeDesertIceAreaAccessState);
        fields.Choice(ref homeDesertAreaAccessState);
        fields.Choice(ref homeIceAreaAccessState);
        fields.Choice(ref homeFairytaleAreaAccessState);
    }

    /// <summary>
    /// Sets all flags to false and all areas to Disabled, in memory only; GameData.ResetAll saves
    /// afterwards.
    /// </summary>
    public override void ResetData()
    {
        tutorialCompleted = allHatchedIsReported = allUpgradedIsReported = allCompletedIsReported = false;
        homeDesertIceAreaAccessState = homeDesertAreaAccessState = homeIceAreaAccessState = homeFairytaleAreaAccessState = HomeAreaAccessState.Disabled;
    }
}
