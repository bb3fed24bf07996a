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
/// new scene, and freed when they aren't needed any more.
/// </summary>
public sealed class PageStore(App app)
{
    /// <summary>Seconds for which a page stays after it was needed.</summary>
    const int Patience = 10;

    /// <summary>Pages that are unpacked at a time. Each takes up to 22 MB until the card has it.</summary>
    const int MostAtOnce = 4;

    /// <summary>Milliseconds of loading in a frame after which the card gets no more pages that are only needed later.</summary>
    const double LongestLoad = 5;

    /// <summary>How many things are checked each frame for whether they may soon come into sight.</summary>
    const int ThingsAFrame = 100;

    readonly Dictionary<TexturePage, Entry> entries = [];
    readonly Queue<TexturePage> waiting = [];
    readonly List<Entry> inWork = [];

    // The pages that this frame draws and the card doesn't have yet.
    readonly List<Entry> missing = [];
    Scene? scene;
    double now;

    /// <summary>The graphics card that the pages are loaded into. As long as there is none, they wait.</summary>
    public IGraphicsCard? Card { get; set; }

    /// <summary>Whether all pictures of the scene can be shown. A game without a window shows none and never waits.</summary>
    public bool IsReady => Card is null || scene == app.Scenes.Active && waiting.Count + inWork.Count == 0;

    /// <summary>Lets a routine wait until all pictures of the scene can be shown.</summary>
    public Wait Ready => Wait.Until(() => IsReady);

    /// <summary>Gets the pages ready that are needed to draw what the game has painted. Call it once a frame, before drawing.</summary>
    public void Prepare()
    {
        now = app.Time.RealNow;
        AskForAll();
        BeginMissing(0);
        var isNewScene = scene != app.Painter.Scene;
        scene = app.Painter.Scene;
        app.Painter.LookAhead(isNewScene ? int.MaxValue : ThingsAFrame);
        GiveBack(before: isNewScene ? now : now - Patience);
        // Until there is a window, pages that are only needed later aren't unpacked: that would hold up the first picture.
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

        /// <summary>The work that unpacks the page; null until it begins.</summary>
        public Task<PagePixels>? Unpacking;

        /// <summary>True when the card has the page, or the page is broken.</summary>
        public bool IsLoaded;

        public uint? Texture;
    }
}
