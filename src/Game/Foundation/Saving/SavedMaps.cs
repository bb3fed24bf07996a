using System.Text.Json.Serialization;
using Zindle;

/// <summary>The types that <see cref="SavedDataHelper"/> stores as JSON. The compiler generates the code that reads and writes them, so a published game needn't look for their members by reflection.</summary>
[JsonSerializable(typeof(Dictionary<string, int>))]
[JsonSerializable(typeof(Dictionary<FoodType, int>))]
[JsonSerializable(typeof(Dictionary<TutorialTypes, int>))]
[JsonSerializable(typeof(Dictionary<Island, string>))]
[JsonSerializable(typeof(Dictionary<NonIslandActivityType, bool>))]
[JsonSerializable(typeof(Dictionary<Island, NonIslandActivityType>))]
[JsonSerializable(typeof(Dictionary<Island, PombyType>))]
[JsonSerializable(typeof(Dictionary<Island, Dictionary<Island, bool>>))]
[JsonSerializable(typeof(Dictionary<PombyType, Dictionary<ClothTypes, string>>))]
sealed partial class SavedMaps : JsonSerializerContext;
