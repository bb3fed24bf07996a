using System.Diagnostics;
using System.Drawing;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Zindlewood.Romp;

/// <summary>Taps what moves, what it knows and anything else, pulls at the window, and ends the game in the middle of it all.</summary>
sealed class Child(VirtualScreen screen, Random random)
{
    static readonly TimeSpan WindowPatience = TimeSpan.FromSeconds(30);

    /// <summary>The menu's play button, and the one that ends the dressing in a tent, as shares of the window.</summary>
    static readonly PointF Play = new(.63f, .69f), Done = new(.9f, .9f);

    /// <summary>Buttons, counters and foods, as shares of the window.</summary>
    static readonly PointF[] knownPlaces = [Play, Done, new(.05f, .25f), new(.95f, .25f), new(.155f, .065f), new(.36f, .9f), new(.45f, .9f), new(.55f, .9f), new(.64f, .9f), new(.5f, .5f)];

    readonly Queue<string> steps = new();
    readonly Stopwatch time = Stopwatch.StartNew();
    readonly Eyes eyes = new(screen);
    string window = "";
    Size size;

    /// <summary>What the child did last, in words that xdotool can repeat.</summary>
    public IEnumerable<string> LastSteps => steps;

    /// <summary>Plays one game from its start to its end.</summary>
    public void PlayOnce(RunningGame game)
    {
        FindWindow(game);
        if (random.Next(4) == 0)
            GoForWalk(game);
        else
            Romp(game, random.Next(3) == 0 ? random.Next(10) : random.Next(60, 500));
    }

    void FindWindow(RunningGame game)
    {
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            window = screen.Ask("search --onlyvisible --name ^Zindlewood$").Split('\n')[0];
            if (window != "")
                break;
            game.Check();
            if (waited.Elapsed > WindowPatience)
                throw new Fault("No window came");
        }
        Do($"windowmove {window} 0 0");
        Resize(1280, 720);
        eyes.Open();
    }

    /// <summary>Checks that the island opens and the creature goes where the finger points, whatever happened in the games before.</summary>
    void GoForWalk(RunningGame game)
    {
        var before = game.SavedPlace;
        Wait(game, 6);
        Tap(At(Play));
        Wait(game, 5);
        for (var taps = 0; taps < 20; taps++)
        {
            // The creature may have walked into a tent, where it is dressed until the player taps this button.
            Tap(At(taps % 5 == 4 ? Done : new(.2f + .6f * random.NextSingle(), .3f + .5f * random.NextSingle())));
            Wait(game, 1.5);
        }
        Close(game);
        // The first island remembers no place: it begins anew each time.
        if (before != "" && game.SavedPlace == before)
            throw new Fault($"The creature is still at {before}");
    }

    void Romp(RunningGame game, int seconds)
    {
        for (var played = Stopwatch.StartNew(); played.Elapsed.TotalSeconds < seconds; Wait(game, random.NextDouble() * random.NextDouble() * 2))
            DoSomething();
        if (random.Next(3) > 0)
            Close(game);
    }

    void DoSomething()
    {
        const int Smallest = 200;
        switch (random.Next(100))
        {
            case < 60:
                Tap(Somewhere());
                break;
            case < 68:
                Do(string.Join(" sleep .05 ", Enumerable.Repeat($"{To(Somewhere())} click 1", random.Next(2, 6))));
                break;
            case < 84:
                Drag(Somewhere(), Somewhere());
                break;
            case < 88:
                Do($"{To(Somewhere())} mousedown 1 sleep {Text(random.NextDouble() * 3)} mouseup 1");
                break;
            case < 91:
                Do($"{To(Somewhere())} click {random.Next(2, 6)}");
                break;
            case < 94:
                Do($"key {random.GetItems(["Escape", "Return", "BackSpace", "space", "a", "F11", "Tab"], 1)[0]}");
                break;
            case < 98:
                Resize(random.Next(2) == 0 ? 1280 : random.Next(Smallest, VirtualScreen.Width), random.Next(2) == 0 ? 720 : random.Next(Smallest, VirtualScreen.Height));
                break;
            case 98:
                LookAway($"mousemove {VirtualScreen.Width - 1} {VirtualScreen.Height - 1}");
                break;
            default:
                LookAway("key alt+F3");
                break;
        }
    }

    /// <summary>Turns from the game's window to something else for up to three seconds. The game stands still meanwhile.</summary>
    void LookAway(string how)
    {
        Do($"{how} sleep {random.Next(4)} windowmap --sync {window} mousemove 0 0");
        eyes.Open();
    }

    void Drag(Point from, Point to)
    {
        const int Moves = 8;
        var way = Enumerable.Range(1, Moves).Select(i => $"{To(new(from.X + (to.X - from.X) * i / Moves, from.Y + (to.Y - from.Y) * i / Moves))} sleep .03");
        Do($"{To(from)} mousedown 1 sleep .03 {string.Join(' ', way)} mouseup 1");
    }

    // A finger stays a moment on the glass.
    void Tap(Point at) => Do($"{To(at)} mousedown 1 sleep .08 mouseup 1");

    void Resize(int width, int height)
    {
        Do($"windowsize {window} {width} {height}");
        // The window needn't have the size that was asked for.
        var answer = screen.Ask($"getwindowgeometry --shell {window}");
        size = new(Side("WIDTH"), Side("HEIGHT"));

        int Side(string name) => int.Parse(Regex.Match(answer, $@"{name}=(\d+)").Groups[1].Value, CultureInfo.InvariantCulture);
    }

    // What moved may have been seen where the window was before it became smaller.
    Point Somewhere() => random.Next(5) switch
    {
        0 or 1 when eyes.Moving is { Count: > 0 } moving && moving[random.Next(moving.Count)] is var at && at.X < size.Width && at.Y < size.Height => at,
        2 => At(knownPlaces[random.Next(knownPlaces.Length)]),
        _ => At(new(random.NextSingle(), random.NextSingle())),
    };

    Point At(PointF share) => new((int)(share.X * size.Width), (int)(share.Y * size.Height));

    static string To(Point at) => $"mousemove {at.X} {at.Y}";
    static string Text(double number) => number.ToString("0.00", CultureInfo.InvariantCulture);

    void Do(string step)
    {
        const int Remembered = 40;
        // This window manager gives a tapped window no focus, and without it the game stands still.
        step = $"windowfocus {window} {step}";
        steps.Enqueue($"{time.Elapsed:h\\:mm\\:ss\\.f} xdotool {step}");
        if (steps.Count > Remembered)
            steps.Dequeue();
        screen.Ask(step);
    }

    /// <summary>Lets some seconds pass, and checks meanwhile that the game goes on.</summary>
    void Wait(RunningGame game, double seconds)
    {
        const double BetweenLooks = .25;
        for (; seconds >= 0; seconds -= BetweenLooks)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Min(seconds, BetweenLooks)));
            game.Check();
            eyes.Look();
        }
    }

    void Close(RunningGame game)
    {
        Do($"{To(At(new(.5f, .5f)))} key alt+F4");
        game.WaitForEnd();
    }
}
