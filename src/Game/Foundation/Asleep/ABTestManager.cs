using Lumoria;
using Zindlewood.Engine;

[Asleep]
public enum AbTest { None = 0, Test1 = 1 }

/// <summary>Tells which of the game's A/B tests this installation takes part in, and which variant it plays.</summary>
[Asleep]
public static class ABTestManager
{
    public static bool TryGetActiveTest(out AbTest test, out int variant)
    {
        (test, variant) = ((AbTest)ABTesting.test_id, ABTesting.variant_id);
        if (ABTesting.state == ABTesting.STATE_ENABLED && Enum.IsDefined(test))
            return true;
        (test, variant) = (AbTest.None, -1);
        return false;
    }
}
