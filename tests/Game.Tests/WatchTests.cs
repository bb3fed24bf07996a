/*
 * Checks the watch that game.Watch returns, which notes what is seen and heard while the game
 * runs. The constructor puts a camera at z -20 and makes it the listener too, so things with a
 * greater z are further from eye and ear. The tests place diamonds or sounds before it, let time
 * pass and then question the watch; FailureOf turns a refused claim into text that can be
 * compared.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

public sealed class WatchTests : IDisposable
{
    readonly GameRun game = new();

    public WatchTests()
    {
        var eye = game.App.World.Create("Eye").Add(new Camera());
        eye.Place.Position = new(0, 1, -20);
        game.App.Sound.Listener = eye.Owner;
    }

    public void Dispose() => game.Dispose();

    SceneObject AddDiamond(string name, Vector3 place, float size = 1)
    {
        var diamond = game.App.World.Create(name);
        diamond.Add(new SpriteView { Sprite = game.App.Resources.Sprite("world/diamond").Centred() });
        (diamond.Place.Position, diamond.Place.LocalScale) = (place, new(size));
        return diamond;
    }

    /// <summary>
    /// Keeps the first line of the message. It fails itself when the promise holds, because
    /// Assert.Throws needs a GameRunException.
    /// </summary>
    static string FailureOf(Action promise) => Assert.Throws<GameRunException>(promise).Message.Split('\n')[0];

    /// <summary>
    /// The diamonds after the first each fail in their own way: Covered lies 1 behind a diamond of
    /// twice its size, Tiny is a tenth as large, Faint is almost transparent, and the last one has
    /// a canvas image before it.
    /// </summary>
    [Fact]
    public void It_sees_what_is_large_enough_within_the_picture_and_before_all_else()
    {
        AddDiamond("Heap/Diamond", new(0, 1, 0), size: 2);
        AddDiamond("Covered", new(0, 1, 1));
        AddDiamond("Tiny", new(3, 1, 0), size: .1f);
        AddDiamond("Outside", new(30, 1, 0));
        AddDiamond("Faint", new(-3, 1, 0)).Need<SpriteView>().Tint = Tint.White.WithAlpha(.1f);
        AddDiamond("Off", new(-3, 1, 0)).SetActive(false);
        AddDiamond("Under the board", new(7, 5, 0));
        var board = game.App.World.CreateCanvasObject("Canvas");
        board.Add(new Canvas());
        var sheet = board.AddChild("Board");
        sheet.Add(new Image());
        (sheet.Rect.AnchoredPosition, sheet.Rect.SizeDelta) = (new(400, 200), new(480, 320));
        Effects.Hearts.PlayOnce(null, new(-4, 1, 0));
        game.Run(.5f);

        using var watch = game.Watch();
        watch.Sees("Diamond");
        watch.Sees("Board", size: 300);
        watch.Sees("effects/heart");
        Assert.Contains("behind Heap/Diamond", FailureOf(() => watch.Sees("Covered")));
        Assert.Contains("behind Canvas/Board", FailureOf(() => watch.Sees("Under the board")));
        Assert.Contains("0 pixels", FailureOf(() => watch.Sees("Tiny")));
        foreach (var name in new[] { "Outside", "Faint", "Off" })
            Assert.Contains("nothing of it was in the picture", FailureOf(() => watch.Sees(name)));
    }

    [Fact]
    public void It_knows_for_how_long_something_was_seen()
    {
        using var watch = game.Watch();
        game.Run(.5f);
        for (var i = 0; i < 2; i++)
        {
            var diamond = AddDiamond("Diamond", new(0, 1, 0));
            game.Run(.3f);
            diamond.Destroy();
            game.Run(.1f);
        }
        // The diamond is there for .3 s, gone for .1 s and back for .3 s. A single stretch has to
        // be long enough: .28 passes, but .4 fails, though both stretches together make .6 s.
        watch.Saw("Diamond", atLeast: .28f);
        Assert.Contains("from 0.52 to 1.23 s", FailureOf(() => watch.Saw("Diamond", atLeast: .4f)));
        Assert.Contains("What came into it last: Diamond", FailureOf(() => watch.Saw("Egg")));
        Assert.Contains("Diamond was seen", FailureOf(() => watch.NeverSaw("Diamond")));
        Assert.StartsWith("Nobody sees Diamond now", FailureOf(() => watch.Sees("Diamond")));
        watch.NeverSaw("Egg");
    }

    [Fact]
    public void It_hears_what_is_near_and_loud()
    {
        using var watch = game.Watch();
        Play(ActionSounds.EggJump, distance: 2);
        Play(ActionSounds.GiftOpening, distance: 19);
        Play(ActionSounds.GiftItemClick, distance: 25);
        game.Run(.1f);
        watch.Heard(nameof(ActionSounds.EggJump));
        watch.NeverHeard(nameof(ActionSounds.GiftItemClick));
        Assert.Contains("it was 0.05 loud", FailureOf(() => watch.Heard(nameof(ActionSounds.GiftOpening))));
        // A sound that was not played fails as well, and the message tells what was heard instead.
        Assert.Contains("actions/EggJump (0.90)", FailureOf(() => watch.Heard(nameof(UISounds.PopupShow))));

        void Play(ActionSounds sound, float distance)
        {
            var place = game.App.World.Create($"{sound}");
            place.Place.Position = game.App.Sound.Listener!.Place.Position + new Vector3(0, 0, distance);
            var source = game.App.Sound.Of(place);
            // With a reach of 20, the loudness falls evenly: 1 - 2/20 = .90 for the egg and 1 -
            // 19/20 = .05 for the opening gift, which is too faint to count. At 25, nothing is
            // left.
            source.MaxDistance = 20;
            source.PlayOneShot(game.App.Sound.Clip($"actions/{sound}"));
        }
    }
}
