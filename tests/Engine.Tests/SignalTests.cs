/*
 * Checks how signals call, forget and protect their listeners. Most tests raise a signal and
 * compare what the listeners wrote into one list; the helper Raise also clears that list, so each
 * round is compared alone. The game is needed for the log, for components whose listening ends
 * with them, and for the restart that empties a static signal.
 */
namespace Zindlewood.Engine.Tests;

public sealed class SignalTests : IDisposable
{
    /// <summary>
    /// Static, so it outlives the single test; Restart in the last test empties it.
    /// </summary>
    static readonly Signal<string> shared = new(isStatic: true);

    readonly GameRun game = new();
    readonly Signal<string> signal = new();
    readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    void Raise(string text, params string[] expected)
    {
        signal.Raise(text);
        Assert.Equal(expected, heard);
        heard.Clear();
    }

    [Fact]
    public void Listeners_are_called_in_their_order_and_may_come_and_go_meanwhile()
    {
        signal.Add(text => heard.Add("first " + text));
        signal.Add(Second);
        signal.Add(Third);
        Raise("a", "first a", "second a");
        Raise("b", "first b", "late b");
        signal.Only(text => heard.Add("only " + text));
        Raise("c", "only c");

        // Changes the listeners while they are being called. Third is removed before its turn and
        // is not called any more, while the one added here has to wait for the next Raise.
        void Second(string text)
        {
            heard.Add("second " + text);
            signal.Remove(Second);
            signal.Remove(Third);
            signal.Add(text => heard.Add("late " + text));
        }

        void Third(string text) => heard.Add("never");
    }

    [Fact]
    public void One_that_fails_is_logged_and_stops_nobody_else()
    {
        game.Expect("Ouch");
        signal.Add(_ => throw new InvalidOperationException("Ouch"));
        signal.Add(heard.Add);
        Raise("a", "a");
    }

    /// <summary>
    /// A signal made with once forgets its listeners when raised. Hear signs up again during the
    /// first call, so the second raise finds it and the third finds nobody.
    /// </summary>
    [Fact]
    public void What_is_heard_once_may_be_awaited_again_meanwhile()
    {
        var end = new Signal(once: true);
        end.Add(Hear);
        end.Raise();
        end.Raise();
        end.Raise();
        Assert.Equal(["end", "end"], heard);

        void Hear()
        {
            heard.Add("end");
            if (heard.Count == 1)
                end.Only(Hear);
        }
    }

    [Fact]
    public void Nobody_has_to_stop_listening()
    {
        var thing = game.App.World.Create("Thing");
        var witness = new Listener(signal, heard);
        thing.Add(witness);
        Raise("a", "created a", "enabled a");
        witness.Enabled = false;
        Raise("b", "created b");
        // OnEnabled runs again and adds a new handler. That "enabled c" comes once shows that the
        // handler from before the switching off is gone, while the one from OnCreated lasted
        // through it.
        witness.Enabled = true;
        Raise("c", "created c", "enabled c");
        thing.DestroyNow();
        Raise("d");
        Assert.False(signal.HasListeners);
    }

    sealed class Listener(Signal<string> signal, List<string> heard) : Component
    {
        // One handler keeps nothing but its component, the other one a local value too.
        protected override void OnCreated() => signal.Add(text => heard.Add("created " + text));

        protected override void OnEnabled()
        {
            // The local makes the lambda keep its state in an object of its own, so the delegate's
            // target is not the component itself, and the owner has to be found through it.
            var name = "enabled ";
            signal.Add(text => heard.Add(name + text));
        }
    }

    [Fact]
    public void A_routine_can_wait_for_the_next_time()
    {
        game.App.World.Create("Thing").Add(new Witness("", [])).StartRoutine(Wait());
        game.Frames(3);
        Assert.Empty(heard);
        signal.Raise("a");
        // Raise alone does not resume the routine; it goes on in the next frame.
        game.Frames(1);
        Assert.Equal(["went on"], heard);

        IEnumerator<Wait?> Wait()
        {
            yield return signal.Next();
            heard.Add("went on");
        }
    }

    [Fact]
    public void What_belongs_to_a_class_is_forgotten_with_the_game()
    {
        shared.Add(heard.Add);
        shared.Raise("a");
        game.Restart();
        shared.Raise("b");
        Assert.Equal(["a"], heard);
    }
}
