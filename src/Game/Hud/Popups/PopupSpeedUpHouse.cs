using Zindlewood.Engine;

namespace Zindle;

/// <summary>Shortens the building of a house.</summary>
public sealed class PopupSpeedUpHouse : PopupSpeedUpBase<HouseData>
{
    public required Image HouseRenderer { get; init; }

    public void SetHouseSprite(Sprite sprite) => HouseRenderer.Sprite = sprite;
}
