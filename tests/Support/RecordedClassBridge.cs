using Lumoria;

namespace Zindlewood.Tests;

/// <summary>An Android system that writes down what it is asked, such as "com.shop.Door.open(5, true)", and gives the answers that the test prepared.</summary>
public sealed class RecordedClassBridge : IClassBridge
{
    readonly Dictionary<string, object?> answers = [];
    readonly Dictionary<string, Action<string, string[]>> listeners = [];
    readonly Dictionary<string, Action<string, string?>> receivers = [];

    /// <summary>Every call and every field set, in order.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Names of the classes and objects that the game still holds.</summary>
    public List<string> Held { get; } = [];

    /// <summary>What a method or field gives from then on. An exception is thrown; without an answer an object is given where one is wanted, named after the member.</summary>
    public void Answer(string member, object? value) => answers[member] = value;

    /// <summary>The other side calls an object that implements one of its interfaces.</summary>
    public void Speak(string interface_name, string method, params string[] arguments) => listeners[interface_name](method, arguments);

    public IForeignObject Open(string class_name) => new Thing(this, class_name);

    public IForeignObject Create(string class_name) => new Thing(this, class_name);

    public IForeignObject Implement(string interface_name, Action<string, string[]> on_called)
    {
        listeners[interface_name] = on_called;
        return new Thing(this, interface_name);
    }

    public void Receive(string object_name, Action<string, string?> on_message) => receivers[object_name] = on_message;

    /// <summary>A library sends a message to an object of the game.</summary>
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
