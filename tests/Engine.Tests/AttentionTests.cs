namespace Zindlewood.Engine.Tests;

public class AttentionTests
{
    /// <summary>
    /// What the desktop tells from look to look: F for focus, p for the pointer over the window, t for a tap; and after each
    /// look whether the game is left.
    /// </summary>
    [Theory]
    [InlineData("the pointer goes and comes back, and only the loss is told", "Fp - p - pt -", "+-+-+-")]
    [InlineData("another window takes the keys and gives them back", "Fp p Fp", "+-+")]
    [InlineData("another window lies over the game until it is tapped", "Fp p pt", "+-+")]
    [InlineData("it opens behind others", "- p -", "+++")]
    [InlineData("the pointer goes while the keys stay", "Fp F Fp", "+++")]
    public void The_game_stands_still_only_while_its_player_is_elsewhere(string what, string looks, string runs)
    {
        var attention = new Attention();
        var seen = "";
        foreach (var look in looks.Split(' '))
        {
            attention.Look(look.Contains('F'), look.Contains('p'));
            if (look.Contains('t'))
                attention.Return();
            seen += attention.IsLeft ? '-' : '+';
        }
        Assert.True(runs == seen, $"{what}: {seen}");
    }
}
