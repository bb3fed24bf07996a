using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The name board at the wall, and the place of the pet on the floor. Its own point is the middle of the rug.</summary>
public sealed class TraitDisplayTemplate : Template
{
    /// <summary>Pictures of rooms count in pixels of the screen, 72 to a unit.</summary>
    const float RoomScale = SpriteView.PixelsPerUnit / 72;
    const float PetOffset = -2, PetScale = .8f;

    /// <summary>A little before its friend, so that nobody hides it.</summary>
    static readonly Vector3 PetPlace = new(4, -.25f, -.25f);

    /// <summary>The lower edge of the board, and behind whom it hangs.</summary>
    static readonly Vector3 BoardPlace = new(0, 5.6f, 4);

    // On the board, in its own pixels from the middle of its lower edge.
    static readonly Vector2 Medal = new(-92, 50), NamePlace = new(38, 50);
    const float SymbolSize = 66, NameWidth = 146, LetterSize = 46;

    public override void Compose(SceneObject root)
    {
        var board = root.AddChild("Board", BoardPlace);
        board.Place.LocalScale = new(RoomScale);
        board.Add(new SpriteView { Sprite = root.App.Resources.Sprite("rooms/name-board"), SortingLayer = SortingLayers.Flat });
        var medal = board.AddChild("Medal", OnBoard(Medal));
        medal.Place.LocalScale = new(SymbolSize / 100);
        var name = board.AddChild("Name", OnBoard(NamePlace)).Add(new WorldLabel
        {
            Style = new() { Size = LetterSize / SpriteView.PixelsPerUnit, Outline = 65 },
            SortingLayer = SortingLayers.Flat, Order = 1,
        });
        var pets = root.AddChild("Pets", PetPlace);
        pets.Place.LocalScale = new(PetScale);
        root.Add(new TraitDisplay
        {
            SymbolRenderer = medal.AddChild("Symbol").Add(new SpriteView { SortingLayer = SortingLayers.Flat, Order = 1 }),
            NameRenderer = name,
            NameWidth = NameWidth / SpriteView.PixelsPerUnit,
            Companions = pets.Add(new CompanionEnabler { Companions = [.. Traits.Companions.Data.Values.Select(companion => AddPet(pets, companion))] }),
        });
    }

    static Vector3 OnBoard(Vector2 pixels) => new(pixels / SpriteView.PixelsPerUnit, 0);

    static CompanionData AddPet(SceneObject pets, PombyTraitData companion)
    {
        var pet = pets.AddChild(companion.Name);
        IndoorShadow.AddTo(pet, 1.7f);
        return pet.Add(new CompanionData
        {
            CompanionId = companion.Name,
            LocalOffset = PetOffset,
            SkeletonAnimation = pet.Add(new SkeletonView { Skeleton = companion.Figure }),
        });
    }
}
