/*
 * Checks how resources are looked up by path and type. Each test starts a GameRun, uses
 * App.Resources and disposes the game at its end. Sprite answers a wrong path with a placeholder
 * and a log entry, while Get and Open answer with null. Made data is kept until Unload, after
 * which Get makes it anew.
 */
namespace Zindlewood.Engine.Tests;

public class ResourcesTests
{
    sealed record Sweet(string Taste);

    [Fact]
    public void A_missing_picture_is_told_once_and_shows_a_placeholder()
    {
        using var game = new GameRun();
        game.Expect("There is no picture \"world/plam\"");

        var first = game.App.Resources.Sprite("world/plam");
        var second = game.App.Resources.Sprite("world/plam");

        Assert.Same(first, second);
        Assert.Equal("missing", first.Name);
        Assert.Single(game.Log);
        Assert.Null(game.App.Resources.Get<Sprite>("world/plam"));
        Assert.Same(game.App.Resources.Sprite("world/palm"), game.App.Resources.Get<Sprite>("world/palm"));
        Assert.Contains(game.App.Resources.Sprite("world/palm"), game.App.Resources.GetAll<Sprite>("world"));
        // A folder is matched by whole names, so "wor" finds nothing although "world" begins with
        // it.
        Assert.Empty(game.App.Resources.GetAll<Sprite>("wor"));
    }

    [Fact]
    public void Data_is_found_by_path_and_type_and_made_anew_after_unloading()
    {
        using var game = new GameRun();
        var resources = game.App.Resources;
        resources.Register("Sweets/Red", () => new Sweet("cherry"));
        resources.Register("Sweets/Green", () => new Sweet("lime"));
        // Shares its first letters with "Sweets" but lies in another folder; a plain prefix search
        // would add "ink" below.
        resources.Register("SweetsOld/Blue", () => new Sweet("ink"));

        var red = resources.Get<Sweet>("Sweets/Red");

        Assert.Same(red, resources.Get<Sweet>("Sweets/Red"));
        Assert.Null(resources.Get<string>("Sweets/Red"));
        Assert.Null(resources.Get<Sweet>("Sweets/Yellow"));
        // Red was registered before Green, so this order is that of registration, not of the
        // alphabet.
        Assert.Equal(["cherry", "lime"], resources.GetAll<Sweet>("Sweets").Select(sweet => sweet.Taste));
        resources.Unload<Sweet>("Sweets/Red");
        Assert.NotSame(red, resources.Get<Sweet>("Sweets/Red"));
    }

    [Theory]
    [InlineData("../../../../etc/hostname")]
    [InlineData("/etc/hostname")]
    [InlineData("maps")]
    [InlineData("nothing")]
    public void A_name_from_outside_opens_no_file_of_the_machine(string name)
    {
        using var game = new GameRun();
        Assert.Null(game.App.Resources.Open(name));
    }
}
