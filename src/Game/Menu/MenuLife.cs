using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>All that moves on the menu's picture: the sea, clouds, gulls and a ship, behind its trees and houses.</summary>
public sealed class MenuLife : Component
{
    /// <summary>The places here are pixels from the middle of a picture that is this high.</summary>
    const float Height = 720;

    protected override void OnCreated()
    {
        Place.LocalScale = new(Owner.Parent!.Rect.Size.Y / Height);
        Lap("menu/ripples", new(0, -105), new(14, 2), 7, faintest: .6f);
        Lap("menu/wash", new(0, -145), new(0, -11), 6.5f, faintest: .1f);
        Drift("menu/cloud-3", new(-60, 124), 3);
        Drift("menu/cloud-2", new(300, 136), 5, .8f);
        Drift("menu/cloud-2", new(-500, 128), 5, .8f);
        Drift("menu/cloud-1", new(560, 210), 8);
        Drift("menu/gulls", new(-40, 76), 22, .8f).Add(new Swaying { Angle = 3, Rise = 9 });
        Drift("menu/ship", new(30, 21), 12, .56f).Add(new Swaying { Angle = 1.6f, Rise = 1.5f });
        Lap("menu/glitter-1", new(-400, -50), default, 4, faintest: 0);
        Lap("menu/glitter-2", new(380, -40), default, 5, faintest: 0);
        var front = Owner.AddPicture("menu/front");
        front.Rect.SizeDelta = front.Sprite!.Size * (Height / front.Sprite.Size.Y);
        var house = Owner.AddPicture("menu/house", new(510, -262));
        (house.Rect.Pivot, house.CatchesTaps) = (new(.5f, 0), true);
        house.Owner.Add(new MenuHouse());
    }

    void Lap(string picture, Vector2 at, Vector2 way, float seconds, float faintest)
    {
        var water = Owner.AddPicture(picture, at);
        water.Owner.Add(new Lapping { Picture = water, Way = way, Seconds = seconds, Faintest = faintest });
    }

    /// <summary>Adds a picture that drifts, and answers the picture's object, which can sway meanwhile.</summary>
    SceneObject Drift(string picture, Vector2 at, float speed, float scale = 1)
    {
        var drifting = Owner.AddChild("drifting");
        drifting.Rect.AnchoredPosition = at;
        drifting.Add(new Drifting { Speed = speed });
        return drifting.AddPicture(picture, scale: scale).Owner;
    }
}
