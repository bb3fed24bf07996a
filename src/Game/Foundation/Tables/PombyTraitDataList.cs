using Zindlewood.Engine;

namespace Zindle;

/// <summary>Traits in the order in which they are offered, and by name.</summary>
public class PombyTraitDataListBase<T>(IEnumerable<T> data) where T : PombyTraitData
{
    public IReadOnlyDictionary<string, T> Data { get; } = new OrderedDictionary<string, T>(data.Select(trait => KeyValuePair.Create(trait.Name, trait)));
}

/// <summary>Names, or companions.</summary>
public sealed class PombyTraitDataList(IEnumerable<PombyTraitData> data) : PombyTraitDataListBase<PombyTraitData>(data);

public sealed class PombySymbolTraitDataList(IEnumerable<PombySymbolTraitData> data) : PombyTraitDataListBase<PombySymbolTraitData>(data);

public sealed class PombyColorDataList(IEnumerable<PombyColorData> data) : PombyTraitDataListBase<PombyColorData>(data)
{
    readonly Tint[] forLetters = [.. data.Where(trait => trait.IncludeInMulticolor).Select(trait => trait.Color)];

    /// <summary>A colour for one letter of a many-coloured name.</summary>
    public Tint GetRandomColor() => forLetters.GetRandomItemFromList();
}
