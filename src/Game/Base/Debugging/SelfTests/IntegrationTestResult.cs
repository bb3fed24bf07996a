namespace Lumoria;

/// <summary>A line of what a self-test found out. The first one names the test and sums up the rest.</summary>
public sealed class IntegrationTestResult(string text, IntegrationTestResult.Result result = IntegrationTestResult.Result.Succeeded)
{
    public enum Result { Succeeded, Warning, Failed }

    public string text { get; set; } = text;
    public Result result { get; set; } = result;
}
