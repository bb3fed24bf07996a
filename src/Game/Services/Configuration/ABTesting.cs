/*
 * Holds the test, variant and parameters of this install, along with a state that others can
 * watch. Init comes first: on a first run it only opens the way for a draw, and on later runs it
 * restores what was saved. AssignTest then draws from the tests in AppConfig.settings, so the
 * configuration has to be there by that time. The result goes into SavedData, which is how the
 * next run finds the same test.
 */
using Lumoria.Logging;
using Lumoria.Utils;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Puts a new install into at most one test of the configuration, for good.</summary>
public static class ABTesting
{
    public const int STATE_DISABLED = 0;
    public const int STATE_INITIALIZING = 1;
    public const int STATE_ENABLED = 2;

    public const string KEY_AB_TEST_ID = "ab_test_id";
    public const string KEY_AB_TEST_VARIANT_ID = "ab_test_variant_id";
    public const string KEY_AB_TEST_VARIANT_PARAMETERS = "ab_test_variant_parameters";

    const string EveryCountry = "ALL";

    static readonly PerGame<Assignment> Current = new(() => new());

    public static Signal<int> OnStateChanged => Current.Value.State.OnValueChanged;

    public static int state { get => Current.Value.State.Value; private set => Current.Value.State.Value = value; }

    public static int test_id => Current.Value.TestId;
    public static int variant_id => Current.Value.VariantId;
    public static string? variant_parameters => Current.Value.Parameters;

    public static void Init()
    {
        if (SavedData.first_run)
        {
            state = STATE_INITIALIZING;
            return;
        }
        // An id of 0 counts as no test, so a test in the configuration needs another number to
        // survive a restart.
        var id = SavedData.GetInt(KEY_AB_TEST_ID);
        // The ids are filled in before the state changes, so that listeners of OnStateChanged can
        // read them. AssignTest keeps the same order.
        if (id != 0)
            Take(id, SavedData.GetInt(KEY_AB_TEST_VARIANT_ID), SavedData.GetString(KEY_AB_TEST_VARIANT_PARAMETERS));
        state = id == 0 ? STATE_DISABLED : STATE_ENABLED;
    }

    /// <summary>Draws a test for a new install; later calls do nothing.</summary>
    public static void AssignTest()
    {
        // Only Init sets this state, on a first run, and both ways through the rest of the method
        // leave it, so there is no second draw.
        if (state != STATE_INITIALIZING)
            return;
        // The pattern also rejects a drawn test whose variants are null or empty. Nothing is saved
        // then, so the install isn't put into a test on a later run either.
        if (DrawTest() is not { variants.Count: > 0 } test)
        {
            state = STATE_DISABLED;
            return;
        }
        var variant = App.Current.Random.Pick(test.variants);
        AssignTest(test.test_id, variant.variant_id, variant.parameters);
        state = STATE_ENABLED;
        LumoLogger.Log($"ABTesting selected test: {test_id}, variant: {variant_id}");
    }

    /// <summary>Puts this install into a test, for later runs too.</summary>
    public static void AssignTest(int test, int variant, string? parameters)
    {
        // Leaves the state alone; the overload without arguments sets it afterwards.
        Take(test, variant, parameters);
        SavedData.SetInt(KEY_AB_TEST_ID, test);
        SavedData.SetInt(KEY_AB_TEST_VARIANT_ID, variant);
        SavedData.SetString(KEY_AB_TEST_VARIANT_PARAMETERS, parameters);
    }

    // Tests for other countries take no share, so they don't move the ranges of those that apply.
    static AppConfigABTest? DrawTest()
    {
        // One number is drawn for all the tests and compared with a running sum of their shares,
        // which must be on the same scale. With shares of 0.2 and 0.3, a draw of 0.35 fails
        // against 0.2 and passes against 0.5, so the second test is taken; 0.7 takes none. A new
        // draw for each test would change these odds.
        var drawn = App.Current.Random.Value;
        var sum = 0.0;
        foreach (var test in AppConfig.settings?.ab_tests?.tests ?? [])
            if (CountriesStringHasCurrentCountry(test.enabled_countries) && drawn < (sum += test.percentage))
                return test;
        return null;
    }

    /// <summary>Stops the test; the stored assignment stays.</summary>
    public static void DisableTest() => state = STATE_DISABLED;

    /// <summary>Codes joined by ";", or "ALL".</summary>
    public static bool CountriesStringHasCurrentCountry(string? countries) =>
        !string.IsNullOrEmpty(countries) && (countries == EveryCountry || countries.Split(';').Contains(AppConfig.info?.country));

    /// <summary>
    /// Changes memory only, so that Init can restore an assignment without writing it back.
    /// </summary>
    static void Take(int test, int variant, string? parameters) =>
        (Current.Value.TestId, Current.Value.VariantId, Current.Value.Parameters) = (test, variant, parameters);

    sealed class Assignment
    {
        /// <summary>
        /// Starts as disabled, so AssignTest without arguments does nothing until Init has run.
        /// </summary>
        public readonly Observable<int> State = new(STATE_DISABLED);
        public int TestId, VariantId;
        public string? Parameters;
    }
}
