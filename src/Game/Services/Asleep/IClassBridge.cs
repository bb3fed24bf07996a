using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Reaches the classes of an Android system, and of libraries in it, by their names. Only such a system has one.</summary>
[Asleep]
public interface IClassBridge
{
    const string PlayerClass = "zindlewood.engine.Player";

    /// <summary>A class itself, with its static members. Fails when there is none of this name.</summary>
    IForeignObject Open(string class_name);

    /// <summary>A new object, made without arguments.</summary>
    IForeignObject Create(string class_name);

    /// <summary>An object that the other side can call, on any thread: the callback gets the method's name and its arguments.</summary>
    IForeignObject Implement(string interface_name, Action<string, string[]> on_called);

    /// <summary>Takes the messages that libraries send to an object of the game by its name: a method's name and a text, on the main thread.</summary>
    void Receive(string object_name, Action<string, string?> on_message);

    /// <summary>The Android activity that the game runs in.</summary>
    IForeignObject? GetActivity()
    {
        using var player = Open(PlayerClass);
        return player.Get<IForeignObject>("currentActivity");
    }
}

/// <summary>A class or an object on the other side of the bridge, held until it is disposed of. What goes wrong there is thrown here.</summary>
[Asleep]
public interface IForeignObject : IDisposable
{
    void Call(string method, params object?[] arguments);

    T? Call<T>(string method, params object?[] arguments);

    T? Get<T>(string field);

    void Set(string field, object value);
}
