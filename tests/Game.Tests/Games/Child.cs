using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>How children of one age play: they see one thing, and tap it a while later. They neither learn nor get tired.</summary>
/// <param name="Reaction">Seconds from seeing to tapping, at least and at most.</param>
/// <param name="WrongShare">The share of their taps that meet something else.</param>
/// <param name="LooksAwayAfter">Seconds of play after which they look away for a while.</param>
public sealed record Child(string Name, (float Least, float Most) Reaction, float WrongShare, float LooksAwayAfter = float.PositiveInfinity)
{
    const float LooksAwayFor = 4;

    /// <summary>Taps five times a second, anywhere.</summary>
    public static readonly Child Blind = new("blind", (.2f, .2f), 1);
    public static readonly Child Four = new("four", (1.2f, 2.5f), 1 / 8f, LooksAwayAfter: 25);
    public static readonly Child Seven = new("seven", (.4f, .6f), 1 / 30f);

    public override string ToString() => Name;

    /// <summary>Plays until the game is over.</summary>
    /// <param name="see">What is to be tapped now, if there is something.</param>
    /// <param name="mistake">Where a wrong tap goes, in pixels of the screen.</param>
    public void Play(GameRun game, Random chance, Func<bool> isOver, Func<SceneObject?> see, Func<Vector2> mistake)
    {
        const float AtMost = 400;
        var (start, lookedAway) = (Now(), Now());
        while (!isOver())
        {
            if (Now() - start > AtMost)
                throw game.Failed($"The game of {this} doesn't end");
            if (this == Blind)
            {
                game.Run(Reaction.Least);
                var anywhere = new Vector2(chance.NextSingle(), chance.NextSingle()) * game.App.Screen.Size;
                // A pause would only take time.
                if (game.App.Canvases.FindAt(anywhere)?.Name != "Pause")
                    game.Tap(anywhere);
                continue;
            }
            if (Now() - lookedAway > LooksAwayAfter)
            {
                game.Run(LooksAwayFor);
                lookedAway = Now();
            }
            if (see().OrNull() is not { } thing)
            {
                game.Frames(3);
                continue;
            }
            game.Run(float.Lerp(Reaction.Least, Reaction.Most, chance.NextSingle()));
            if (isOver())
                return;
            if (chance.NextSingle() < WrongShare)
                game.Tap(mistake());
            else if (thing.OrNull() is { IsActive: true } && SceneReport.PointOn(thing) is { } at)
                game.Tap(at);
        }

        double Now() => game.App.Time.Now;
    }

    /// <summary>The share of its plays that a child wins. Each play has its own random numbers, which are the same in each run of the test.</summary>
    /// <param name="play">Plays once with a seed, and tells whether it was won.</param>
    public static float ShareWon(int plays, Func<int, bool> play)
    {
        var won = 0;
        // Without this limit, the plays could take all threads, and the games need some for their files as well.
        Parallel.For(0, plays, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, seed =>
        {
            if (play(seed + 1))
                Interlocked.Increment(ref won);
        });
        return won / (float)plays;
    }
}
