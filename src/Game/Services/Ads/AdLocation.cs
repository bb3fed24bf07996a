/*
 * Ties an ad to a place where the game may show it, and names those places. AdPlacements builds
 * one of these for each enabled configuration entry that finds a network, and rebuilds the list
 * when the configuration is read again. The game asks for a place by its text: AdFacade first lets
 * IsLocationForced decide whether the waiting time applies, then compares the text with the
 * keyword of each location.
 */
namespace Lumoria;

/// <summary>An ad that the configuration allows at one place in the game.</summary>
public sealed class AdLocation
{
    /// <summary>
    /// These fields must stay above the two arrays that list them. Static initializers run in
    /// textual order, so an array placed higher would be filled with nulls, and IsLocationForced
    /// would fail on the first one.
    /// </summary>
    public static readonly AdLocationKeyword KEYWORD_START = new("start");
    public static readonly AdLocationKeyword KEYWORD_BETWEEN_SCENES = new("between_scenes");
    public static readonly AdLocationKeyword KEYWORD_MOVIE_THEATER = new("movie_theater");
    public static readonly AdLocationKeyword KEYWORD_SCENE_BANNER = new("scene_banner");
    /// <summary>
    /// The text "forced" names this one place, not the whole group in forced_locations; "start" is
    /// forced too but has its own text.
    /// </summary>
    public static readonly AdLocationKeyword KEYWORD_BRANCH_END = new("forced");
    public static readonly AdLocationKeyword KEYWORD_DRESS_UP_ITEM = new("dressup_item");
    public static readonly AdLocationKeyword KEYWORD_DECORATE_ITEM = new("decorate_item");
    public static readonly AdLocationKeyword KEYWORD_DRAWING_COLOR = new("drawing_color");
    public static readonly AdLocationKeyword KEYWORD_DRAWING_ITEM = new("drawing_item");
    public static readonly AdLocationKeyword KEYWORD_MAIN_MAP_PANEL = new("main_map_panel");
    public static readonly AdLocationKeyword KEYWORD_MAP_PANEL = new("map_panel");
    public static readonly AdLocationKeyword KEYWORD_START_PANEL = new("start_panel");
    public static readonly AdLocationKeyword KEYWORD_PURCHASE_LIVE = new("purchase_live");
    public static readonly AdLocationKeyword KEYWORD_INCREASE_STATUS = new("increase_status");
    public static readonly AdLocationKeyword KEYWORD_DRAG_ITEM = new("drag_and_drop_item");
    public static readonly AdLocationKeyword KEYWORD_REWARD_COINS = new("reward_coins");
    public static readonly AdLocationKeyword KEYWORD_DOUBLE_COINS = new("double_coins");
    public static readonly AdLocationKeyword KEYWORD_TOOL_UNLOCK = new("tool_unlock");
    public static readonly AdLocationKeyword KEYWORD_NOT_ENOUGH_COINS = new("not_enough_coins");
    public static readonly AdLocationKeyword KEYWORD_TIMED_GIFT = new("timed_gift");
    public static readonly AdLocationKeyword KEYWORD_CUSTOM_MORE_APPS = new("custom_more_apps");
    public static readonly AdLocationKeyword KEYWORD_WATCH_AD_BUTTON = new("watch_ad_button");
    public static readonly AdLocationKeyword KEYWORD_BRANCH_START_END = new("branch_start_end");
    public static readonly AdLocationKeyword KEYWORD_IN_GAME = new("in_game");
    public static readonly AdLocationKeyword KEYWORD_DEBUG_CONSOLE = new("debug_console");

    /// <summary>Places where an ad is shown without the player's asking for it. Such an ad must wait for some time after any other ad.</summary>
    public static readonly AdLocationKeyword[] forced_locations = [KEYWORD_START, KEYWORD_BETWEEN_SCENES, KEYWORD_BRANCH_END, KEYWORD_BRANCH_START_END];

    /// <summary>Every place but the testers' console.</summary>
    public static readonly AdLocationKeyword[] all_locations =
    [
        KEYWORD_START, KEYWORD_BETWEEN_SCENES, KEYWORD_MOVIE_THEATER, KEYWORD_SCENE_BANNER, KEYWORD_BRANCH_END, KEYWORD_DRESS_UP_ITEM,
        KEYWORD_DECORATE_ITEM, KEYWORD_DRAWING_COLOR, KEYWORD_DRAWING_ITEM, KEYWORD_MAIN_MAP_PANEL, KEYWORD_MAP_PANEL, KEYWORD_START_PANEL,
        KEYWORD_PURCHASE_LIVE, KEYWORD_INCREASE_STATUS, KEYWORD_DRAG_ITEM, KEYWORD_REWARD_COINS, KEYWORD_DOUBLE_COINS, KEYWORD_TOOL_UNLOCK,
        KEYWORD_NOT_ENOUGH_COINS, KEYWORD_TIMED_GIFT, KEYWORD_CUSTOM_MORE_APPS, KEYWORD_WATCH_AD_BUTTON, KEYWORD_BRANCH_START_END, KEYWORD_IN_GAME,
    ];

    /// <summary>
    /// Built anew from the configuration's text, so it is a different object from the KEYWORD_
    /// field with the same text. Compare the inner strings, not the references.
    /// </summary>
    public required AdLocationKeyword keyword { get; init; }
    /// <summary>
    /// Comes from the place, so all entries of that place carry the same number, while campaign_id,
    /// ad_id and fill_rate come from the single entry.
    /// </summary>
    public int location_id { get; init; }
    public int campaign_id { get; init; }
    public int ad_id { get; init; }
    public double fill_rate { get; init; }

    /// <summary>Lower ones are tried first.</summary>
    public int priority { get; init; }

    /// <summary>The ad behind this place; several places may share one.</summary>
    public required AdData ad { get; init; }

    /// <summary>
    /// Compares exact text, including case: "between_scenes" matches the second entry and gives
    /// true, while "Start" matches none.
    /// </summary>
    public static bool IsLocationForced(string location)
    {
        foreach (var forced in forced_locations)
            if (forced.keyword == location)
                return true;
        // A text that isn't listed, even an unknown one, counts as asked for by the player, so
        // CanShow applies no waiting time to it.
        return false;
    }
}
