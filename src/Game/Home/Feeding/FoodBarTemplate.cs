/*
 * Builds the food bar: a board, and a row with one item for each entry of Foods.All. FoodTray and
 * UIHomeCanvas get the same items and grid layout. UIHomeCanvas shows and hides the items and
 * switches the layout off while one is away; FoodTray reads both to size and lift the board.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The foods at the lower edge of the screen.</summary>
public sealed class FoodBarTemplate : Template
{
    const float FoodScale = .62f, CellSize = 118, BoardHeight = 108;

    public override string Name => "Foods";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        root.Add(new Canvas { SortingOrder = CanvasOrder.FoodBar });
        var board = root.AddChild("Board");
        board.Rect.Anchor = new(.5f, 0);
        // The width is set later by FoodTray from the active foods: three give 3 * 118 + 36 = 390.
        board.Rect.SizeDelta = new(0, BoardHeight);
        var row = root.AddChild("Row");
        // The row has the same width in every window, so that a food that was away comes back to the right place.
        row.Rect.Anchor = new(.5f, 0);
        row.Rect.SizeDelta = new(Foods.All.Length * CellSize, CellSize);
        row.Rect.AnchoredPosition = new(0, CellSize / 2 + 8);
        // ToArray runs the query once; left lazy, it would add new items to the row at each
        // enumeration.
        var items = Foods.All.OrderBy(food => food.Type).Select(food => Compose(row, food)).ToArray();
        var layout = row.Add(new GridLayout { CellSize = new(CellSize), Columns = items.Length });
        board.Add(new Image { Sprite = root.App.Resources.Sprite("rooms/food-tray"), Type = ImageType.Sliced });
        board.Add(new FoodTray { Foods = items, Row = layout });
        root.Add(new UIHomeCanvas { LayoutComponent = layout, FoodItems = items });
    }

    static UIFoodItem Compose(SceneObject row, FoodSetup food)
    {
        var item = row.AddChild(food.Type.ToString());
        item.Add(new Image { Sprite = item.App.Resources.Sprite(food.Picture) }).FitSize(FoodScale);
        AdLockBase? adLock = null;
        if (food.Type != FoodType.Bottle)
        {
            var (room, padlock) = item.AddPadlock();
            adLock = room.Add(new UIFoodItemAdLock { SkeletonGraphic = padlock });
        }
        // Starts hidden, so the board stays below the screen until UIHomeCanvas shows a food.
        item.SetActive(false);
        return item.Add(new UIFoodItem { FoodType = food.Type, FoodTypeByIsland = food.Area, AdLock = adLock });
    }
}
