using System.Diagnostics;

namespace Zindlewood.Engine;

/// <summary>Keeps texture pages at hand for drawing.</summary>
public interface IGraphicsCard
{
    /// <summary>Takes a page with its smaller versions and answers the texture's number.</summary>
    uint Load(TexturePage page, ReadOnlySpan<byte> pixels);

    void Unload(uint texture);
}

/// <summary>
/// The texture pages that are needed now or soon. They are unpacked on other threads, most of them while a curtain hides the
/// new scene, and given back when nobody needs them any more.
/// </summary>
public sealed class PageStore(App app)
{
    /// <summary>Seconds for which a page stays after it was needed.</summary>
    const int Patience = 10;

    /// <summary>Pages that are unpacked at a time. Each takes up to 22 MB until the card has it.</summary>
    const int MostAtOnce = 4;

    /// <summary>Milliseconds of a frame after which the card gets no further page ahead.</summary>
    const double LongestLoad = 5;

    /// <summary>Things out of sight that are looked at each frame.</summary>
    const int ThingsAFrame = 100;

    readonly Dictionary<TexturePage, Entry> entries = [];
    readonly Queue<TexturePage> waiting = [];
    readonly List<Entry> inWork = [];

    // What this frame can't do without.
    readonly List<Entry> missing = [];
    Scene? scene;
    double now;

    /// <summary>Where the pages go; without one they wait.</summary>
    public IGraphicsCard? Card { get; set; }

    /// <summary>Whether all pictures of the scene can be shown. A game without a window shows none and never waits.</summary>
    public bool IsReady => Card is null || scene == app.Scenes.Active && waiting.Count + inWork.Count == 0;

    /// <summary>Lets a routine begin only when it can be seen.</summary>
    public Wait Ready => Wait.Until(() => IsReady);

    /// <summary>Gets ready for drawing what the game has painted; once a frame.</summary>
    public void Prepare()
    {
        now = app.Time.RealNow;
        AskForAll();
        BeginMissing(0);
        var isNewScene = scene != app.Painter.Scene;
        scene = app.Painter.Scene;
        app.Painter.LookAhead(isNewScene ? int.MaxValue : ThingsAFrame);
        GiveBack(before: isNewScene ? now : now - Patience);
        // What is needed later keeps out of the way until there is a window.
        if (Card is null)
            return;
        Load();
        while (inWork.Count < MostAtOnce && waiting.TryDequeue(out var next))
            if (entries.TryGetValue(next, out var entry))
                Begin(entry);
    }

    void AskForAll()
    {
        missing.Clear();
        var list = app.Painter.List;
        for (var i = 0; i < list.Calls.Count; i++)
            if (list.Calls[i].Page is { } page && Find(page) is var entry && i >= list.FirstVisible && !entry.IsLoaded && !missing.Contains(entry))
                missing.Add(entry);
        foreach (var picture in app.Scenes.NextPictures)
            Ask(app.Resources.Sprite(picture).Page);
    }

    /// <summary>Says that a page will be needed soon.</summary>
    public void Ask(TexturePage page) => Find(page);

    /// <summary>Says that everything in an object will be needed soon, also what is switched off.</summary>
    public void Ask(SceneObject thing)
    {
        foreach (var view in thing.GetAllInChildren<Drawn>(includeInactive: true))
            view.AskForPages(this);
        foreach (var image in thing.GetAllInChildren<Image>(includeInactive: true))
            if (image.Sprite is { } sprite)
                Ask(sprite.Page);
        foreach (var figure in thing.GetAllInChildren<SkeletonGraphic>(includeInactive: true))
            figure.GetReady();
    }

    Entry Find(TexturePage page)
    {
        if (!entries.TryGetValue(page, out var entry))
        {
            entries[page] = entry = new(page);
            waiting.Enqueue(page);
        }
        entry.LastNeeded = now;
        return entry;
    }

    void BeginMissing(int from)
    {
        for (var i = from; i < Math.Min(from + MostAtOnce, missing.Count); i++)
            Begin(missing[i]);
    }

    void Begin(Entry entry)
    {
        if (entry.Unpacking is not null)
            return;
        entry.Unpacking = Task.Run(() => app.Resources.OpenPage(entry.Page));
        inWork.Add(entry);
    }

    /// <summary>Gives the card what this frame draws, even if the frame has to wait for it; then, while there is time, what will be needed soon.</summary>
    void Load()
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < missing.Count; i++)
        {
            BeginMissing(i);
            Load(missing[i]);
        }
        for (var i = inWork.Count - 1; i >= 0 && Stopwatch.GetElapsedTime(start).TotalMilliseconds < LongestLoad; i--)
            if (inWork[i].Unpacking!.IsCompleted)
                Load(inWork[i]);
    }

    void Load(Entry entry)
    {
        if (entry.IsLoaded)
            return;
        entry.IsLoaded = true;
        inWork.Remove(entry);
        try
        {
            using var pixels = entry.Unpacking!.GetAwaiter().GetResult();
            entry.Texture = Card!.Load(entry.Page, pixels.Bytes);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"the page \"{entry.Page.Name}\"");
        }
    }

    /// <summary>The texture of a page that is drawn now, or null when the page is broken.</summary>
    public uint? TextureOf(TexturePage page) => entries[page].Texture;

    void GiveBack(double before)
    {
        foreach (var (page, entry) in entries)
        {
            if (entry.LastNeeded >= before || page.Users > 0 || inWork.Contains(entry))
                continue;
            if (entry.Texture is { } texture)
                Card!.Unload(texture);
            entries.Remove(page);
        }
    }

    sealed class Entry(TexturePage page)
    {
        public readonly TexturePage Page = page;
        public double LastNeeded;

        /// <summary>Null before its turn has come.</summary>
        public Task<PagePixels>? Unpacking;

        /// <summary>The card has it, or it is broken.</summary>
        public bool IsLoaded;

        public uint? Texture;
    }
}
