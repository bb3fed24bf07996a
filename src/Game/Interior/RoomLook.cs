using System.Numerics;

namespace Zindle;

/// <summary>What the rooms of an area's houses look like.</summary>
/// <param name="Name">Part of the names of its pictures, figures and sounds.</param>
/// <param name="LivingThing">Where the room's small living thing answers a touch, in pixels of the picture from its upper left corner.</param>
public sealed record RoomLook(string Name, Vector2 LivingThing)
{
    static readonly RoomLook Main = new("Main", new(480, 430)), Jungle = new("Jungle", new(420, 110)), Desert = new("Desert", new(910, 215)),
        Ice = new("Ice", new(929, 460)), Fairytale = new("Fairytale", new(250, 333));

    public string Background => "rooms/room-" + Name.ToLowerInvariant();
    public string Rug => "rooms/rug-" + Name.ToLowerInvariant();
    public string Platform => "rooms/platform-" + Name.ToLowerInvariant();
    public string LivingFigure => "living-" + Name.ToLowerInvariant();
    public string LivingSound => "rooms/" + Name;

    public static RoomLook Of(HomeType area) => area switch
    {
        HomeType.Main => Main,
        HomeType.Desert => Desert,
        HomeType.Ice => Ice,
        HomeType.FairyTale => Fairytale,
        // Areas without rooms of their own get those of the jungle.
        HomeType.Jungle or HomeType.DailyBonus or HomeType.Any => Jungle,
    };
}
