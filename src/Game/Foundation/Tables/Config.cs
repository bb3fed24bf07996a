using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The game's constants and build switches.</summary>
public static class Config
{
    public const string DEFAULT_CHAR_NAME = "Pomble";

    /// <summary>After this many hours the start menu no longer reopens the saved scene.</summary>
    public const int RESET_PLAYER_LOCATION_AFTER_HOURS = 12;
    public const int MAX_POMBY_AGE = 99;

    public static readonly float VOLUME = 1;

    /// <summary>Resets and saves every record at load.</summary>
    public static readonly bool START_OVER = false;
    public static readonly bool TRACKING_ENABLED = true;
    public static readonly bool VERBOSE_LOGS = false;
    public static readonly bool SHOW_ME_THE_MONEY = false;
    public static readonly bool HINTS_ENABLED = false;

    /// <summary>Seconds of a fade to or from black.</summary>
    public static readonly float FADE_DURATION = .5f;
    [Asleep] public static readonly int STARTING_DIAMONDS = 3;
    [Asleep] public static readonly int STARTING_KEYS = 0;

    /// <summary>The most taps that count when they follow each other: after one the creature walks, after two it runs, after three it runs fast.</summary>
    public static readonly int maxMultipleTaps = 3;

    // Speeds in units per second, how fast the legs go with them, and the pitch of the footsteps.
    public static readonly float POMBLE_WALK_SPEED = 8;
    public static readonly float POMBLE_RUN_SPEED = 15;
    public static readonly float POMBLE_RUNFAST_SPEED = 20;
    public static readonly float POMBLE_WALK_ANIM_TIMESCALE = 1.5f;
    public static readonly float POMBLE_RUN_ANIM_TIMESCALE = 1.5f;
    public static readonly float POMBLE_RUNFAST_ANIM_TIMESCALE = 2.2f;
    public static readonly float POMBLE_WALK_AUDIO_PITCH = .5f;
    public static readonly float POMBLE_RUN_AUDIO_PITCH = .85f;
    public static readonly float POMBLE_RUNFAST_AUDIO_PITCH = 1.25f;

    /// <summary>Sounds in the world fade to silence over this distance.</summary>
    public static readonly float MAX_SOUND_ATTENUATION_DIST = 50;
    public static readonly float SOUND_SPATIAL_BLEND = 1;

    [Asleep]
    public static readonly bool DAILY_BONUS_ENABLED = true;

    // Where the game offers something for watching an ad, and the two places where an ad comes by itself: on the start menu's panel, and between two scenes.
    public static readonly AdLocationKeyword AD_LOCATION_START_PANEL = AdLocation.KEYWORD_START_PANEL;
    public static readonly AdLocationKeyword AD_LOCATION_FOOD_ITEM = AdLocation.KEYWORD_DRAG_ITEM;
    public static readonly AdLocationKeyword AD_LOCATION_TRAIT_ITEM = AdLocation.KEYWORD_DECORATE_ITEM;
    public static readonly AdLocationKeyword AD_LOCATION_TREASURE_MAP = AdLocation.KEYWORD_DRAG_ITEM;
    public static readonly AdLocationKeyword AD_LOCATION_INTERSTITIAL_ISLAND = AdLocation.KEYWORD_BETWEEN_SCENES;
    public static readonly AdLocationKeyword AD_LOCATION_SPEEDUP_HATCHING = AdLocation.KEYWORD_WATCH_AD_BUTTON;
    public static readonly AdLocationKeyword AD_LOCATION_SPEEDUP_GIFTBOX = AdLocation.KEYWORD_TIMED_GIFT;
    public static readonly AdLocationKeyword AD_LOCATION_GET_DIAMONDS = AdLocation.KEYWORD_REWARD_COINS;
    public static readonly AdLocationKeyword AD_LOCATION_CONTINUE_MINIGAME = AdLocation.KEYWORD_PURCHASE_LIVE;
    public static readonly AdLocationKeyword AD_LOCATION_DIAMOND_CHEST = AdLocation.KEYWORD_DOUBLE_COINS;
    public static readonly AdLocationKeyword AD_LOCATION_DRESSUP_PANEL = AdLocation.KEYWORD_DRESS_UP_ITEM;

    static readonly PerGame<Switches> Changeable = new(() => new());

    /// <summary>The economy without keys: diamonds pay for everything. Only tests play with keys.</summary>
    public static bool NO_KEYS_TEST
    {
        get => Changeable.Value.NoKeys;
        internal set => Changeable.Value.NoKeys = value;
    }

    /// <summary>Skips ads and shows aids for testers; a hidden cheat toggles it.</summary>
    public static bool DEBUG
    {
        get => Changeable.Value.Debug;
        set => Changeable.Value.Debug = value;
    }

    sealed class Switches
    {
        public bool Debug, NoKeys = true;
    }
}
