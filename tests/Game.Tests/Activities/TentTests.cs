using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests.Activities;

public sealed class TentTests : IDisposable
{
    static readonly Vector3 Nearby = new(0, 0, -9);

    readonly HomeRun game = new();

    public TentTests() => game.App.Scenes.Add(nameof(Scenes.Dressup), static () => new TinyGame());

    public void Dispose() => game.Dispose();

    DressUpActivity Tent(Island island) => game.App.World.FindAll<DressUpActivity>().Single(tent => tent.Type == island);

    void GoTo(DressUpActivity tent)
    {
        game.Tap(tent.Tent.Owner.IsActive ? tent.Tent.Owner : tent.Chest.Owner);
        game.RunUntil(() => tent.IsActivityInProgress);
    }

    void Dig(DressUpActivity tent, int taps)
    {
        game.RunUntil(() => game.Player.CurrentState != Character.CharacterState.STATE_GETTING_TO_POSITION);
        game.Run(.5f);
        for (var i = 0; i < taps; i++)
        {
            game.Tap(tent.Chest.Owner);
            // Too early for the next one.
            game.Tap(tent.Chest.Owner);
            game.Run(game.Player.DigDuration);
        }
    }

    void ComeBack(Scenes scene)
    {
        game.RunUntil(() => game.App.Scenes.Active?.Name == nameof(Scenes.Dressup));
        game.Run(3);
        TinyGame.End(game, isWon: false, diamonds: 0);
        Assert.Equal(scene.ToString(), game.App.Scenes.Active!.Name);
        game.WaitForFreedom();
        game.Run(1);
    }

    [Fact]
    public void The_first_chest_leads_into_its_tent_and_home()
    {
        game.Visit(Island.Jungle, "tent-main", Nearby);
        var tent = Tent(Island.Jungle);
        GoTo(tent);
        Dig(tent, taps: 3);
        Assert.True(tent.Chest.Owner.IsActive);
        game.Tap(tent.Chest.Owner);
        Assert.True(tent.Tent.Owner.IsActive);
        Assert.Equal(3, GameData.GetCarryingItemsData().boxes.Single().boxData.DiamondsCount);
        ComeBack(Scenes.Jungle);
        Assert.Equal(ClothingCategory.Jungle, TempDataManager.Instance.EnteredDressupMixedCategory);
        Assert.Single(GameData.GetCarryingItemsData().boxes);
    }
}
