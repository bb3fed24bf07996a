namespace Lumoria;

/// <summary>One line of a self-test's results. The first line names the test and sums up the others.</summary>
public sealed class IntegrationTestResult(string text, IntegrationTestResult.Result result = IntegrationTestResult.Result.Succeeded)
{
    public enum Result { Succeeded, Warning, Failed }

    public string text { get; set; } = text;
    public Result result { get; set; } = result;
}
