/*
 * Passes texts through AES to the device bridge, either directly or in routines that call back
 * later. An asynchronous call puts an operation in its key's queue, and one Work routine per key
 * runs that queue. The operation encrypts on another thread, registers an Answer under the
 * encrypted key, calls the device and waits until Receive fills that Answer. When encryption or
 * decryption fails, the caller gets its default or false, not an exception.
 */
using Lumoria.Cryptography;
using Lumoria.Tools;
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>
/// The texts that the studio's apps share. Keys and values are encrypted before they leave the game. Asynchronous
/// operations on the same key run in the order in which they were asked for, each after the answer to the one before.
/// </summary>
sealed class EncryptedStore(LumoTools tools)
{
    readonly AES aes = new();
    readonly Dictionary<string, Queue<IEnumerator<Wait?>>> pending_operations = [];
    /// <summary>
    /// Holds the encrypted key, since that is what the device was given and what Receive compares.
    /// </summary>
    readonly Dictionary<(string Operation, string Key), Answer> expected = [];

    ILumoToolsNativeBridge Device => tools.lumoTools;

    public void SetValue(string key, string value)
    {
        if (AES.IsReady)
            Device.SetValue(aes.Encrypt(key), aes.Encrypt(value));
    }

    public string GetValue(string key, string default_value) => Try(() => aes.Decrypt(Device.GetValue(aes.Encrypt(key), default_value)), default_value);

    public void RemoveValue(string key)
    {
        if (AES.IsReady)
            Device.RemoveValue(aes.Encrypt(key));
    }

    public void GetValueAsync(string? key, Action<string> callback, string default_value)
    {
        if (key is null)
            callback(default_value);
        else
            Queue(key, Get(key, callback, default_value));
    }

    public void SetValueAsync(string? key, string value, Action<bool>? callback)
    {
        if (key is null)
            callback?.Invoke(false);
        else
            Queue(key, Set(key, value, callback));
    }

    /// <summary>
    /// The task is returned unstarted, so it must go through EndOf before Result is read. An empty
    /// result means that encryption failed.
    /// </summary>
    public Task<string> EncryptAsync(string text) => new(() => Try(() => aes.Encrypt(text), ""));

    public Task<string> DecryptAsync(string text, string default_value) => new(() => Try(() => aes.Decrypt(text), default_value));

    /// <summary>Takes an answer of the device. Answers that nothing waits for are ignored.</summary>
    public void Receive(LumoToolsAsyncData data)
    {
        if (expected.Remove((data.operation, data.key), out var answer))
            answer.Value = data.value;
    }

    void Queue(string key, IEnumerator<Wait?> operation)
    {
        // An entry here means that a Work routine is running for the key. With three calls for one
        // key, the first starts the routine and the other two only join its queue.
        if (pending_operations.TryGetValue(key, out var operations))
            operations.Enqueue(operation);
        else
            tools.StartRoutine(Work(key, pending_operations[key] = new([operation])));
    }

    IEnumerator<Wait?> Work(string key, Queue<IEnumerator<Wait?>> operations)
    {
        while (operations.TryDequeue(out var operation))
            yield return tools.StartRoutine(operation);
        // No yield lies between finding the queue empty and this removal, so a later call starts a
        // new routine instead of joining a finished one.
        pending_operations.Remove(key);
    }

    IEnumerator<Wait?> Get(string key, Action<string> callback, string default_value)
    {
        var sentKey = EncryptAsync(key);
        yield return EndOf(sentKey);
        if (sentKey.Result == "")
        {
            callback(default_value);
            yield break;
        }
        // Registered before the device is called, because Receive drops an answer that comes
        // before its entry exists.
        var answer = Expect(LumoToolsAsyncData.EVENT_GET, sentKey.Result);
        Device.GetValueAsync(sentKey.Result, default_value);
        yield return answer;
        var value = DecryptAsync(answer.Value!, default_value);
        yield return EndOf(value);
        callback(value.Result);
    }

    IEnumerator<Wait?> Set(string key, string value, Action<bool>? callback)
    {
        var (sentKey, sentValue) = (EncryptAsync(key), EncryptAsync(value));
        yield return EndOf(sentKey);
        yield return EndOf(sentValue);
        if (sentKey.Result == "" || sentValue.Result == "")
        {
            callback?.Invoke(false);
            yield break;
        }
        var answer = Expect(LumoToolsAsyncData.EVENT_SET, sentKey.Result);
        Device.SetValueAsync(sentKey.Result, sentValue.Result);
        yield return answer;
        // Any answer but FAILED counts as success.
        callback?.Invoke(answer.Value != LumoToolsAsyncData.FAILED);
    }

    Answer Expect(string operation, string key) => expected[(operation, key)] = new();

    static Wait EndOf(Task work)
    {
        // A task can be started only once, so each one may be passed here a single time.
        work.Start(TaskScheduler.Default);
        return Wait.Until(() => work.IsCompleted);
    }

    // Fails when nothing is stored, when another app used another password, or without a password. The result is then the caller's default.
    static string Try(Func<string> read, string otherwise)
    {
        try
        {
            return read();
        }
        catch (Exception)
        {
            return otherwise;
        }
    }

    sealed class Answer : Wait
    {
        public string? Value;

        /// <summary>
        /// An empty text is an answer too; only null keeps the routine waiting.
        /// </summary>
        public override bool IsOver => Value is not null;
    }
}
