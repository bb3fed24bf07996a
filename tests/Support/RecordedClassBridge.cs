using Lumoria;

namespace Zindlewood.Tests;

/// <summary>Stands in for an Android system: notes each call of the game, such as "com.shop.Door.open(5, true)", and gives the answers that the test prepared.</summary>
public sealed class RecordedClassBridge : IClassBridge
{
    readonly Dictionary<string, object?> answers = [];
    readonly Dictionary<string, Action<string, string[]>> listeners = [];
    readonly Dictionary<string, Action<string, string?>> receivers = [];

    /// <summary>Every call and every field set, in order.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Names of the classes and objects that the game still holds.</summary>
    public List<string> Held { get; } = [];

    /// <summary>Sets what a method or field gives from now on; an exception is thrown. Members without an answer give a default, or an object named after them.</summary>
    public void Answer(string member, object? value) => answers[member] = value;

    /// <summary>Calls the game's object that implements an Android interface, as the system would.</summary>
    public void Speak(string interface_name, string method, params string[] arguments) => listeners[interface_name](method, arguments);

    public IForeignObject Open(string class_name) => new Thing(this, class_name);

    public IForeignObject Create(string class_name) => new Thing(this, class_name);

    public IForeignObject Implement(string interface_name, Action<string, string[]> on_called)
    {
        listeners[interface_name] = on_called;
        return new Thing(this, interface_name);
    }

    public void Receive(string object_name, Action<string, string?> on_message) => receivers[object_name] = on_message;

    /// <summary>Sends a message to an object of the game, as an Android library would.</summary>
    public void Send(string object_name, string method, string? message) => receivers[object_name](method, message);

    T? Give<T>(string member)
    {
        if (!answers.TryGetValue(member, out var answer))
            answer = typeof(T) == typeof(IForeignObject) ? new Thing(this, member) : default(T);
        return answer is Exception failure ? throw failure : (T?)answer;
    }

    sealed class Thing : IForeignObject
    {
        readonly RecordedClassBridge bridge;
        readonly string name;

        public Thing(RecordedClassBridge bridge, string name)
        {
            (this.bridge, this.name) = (bridge, name);
            bridge.Held.Add(name);
        }

        public void Call(string method, params object?[] arguments) => Call<object>(method, arguments);

        public T? Call<T>(string method, params object?[] arguments)
        {
            bridge.Calls.Add($"{name}.{method}({string.Join(", ", arguments.Select(Text))})");
            return bridge.Give<T>(method);
        }

        public T? Get<T>(string field) => bridge.Give<T>(field);

        public void Set(string field, object value) => bridge.Calls.Add($"{name}.{field} = {Text(value)}");

        public void Dispose() => bridge.Held.Remove(name);

        public override string ToString() => name;

        static string Text(object? value) => value switch { null => "null", bool flag => flag ? "true" : "false", _ => $"{value}" };
    }
}
