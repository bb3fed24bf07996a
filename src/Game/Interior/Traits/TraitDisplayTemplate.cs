using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The name board at the wall, and the place of the pet on the floor. Its own point is the middle of the rug.</summary>
public sealed class TraitDisplayTemplate : Template
{
    /// <summary>Pictures of rooms count in pixels of the screen, 72 to a unit.</summary>
    const float RoomScale = SpriteView.PixelsPerUnit / 72;
    const float PetOffset = -2, PetScale = .8f;

    /// <summary>A little in front of the creatures, so that none of them hides it.</summary>
    static readonly Vector3 PetPlace = new(4, -.25f, -.25f);

    static readonly Vector2 BoardSize = new(6, 2.5f);

    /// <summary>The middle of the board's lower edge, behind everybody who stands in the room.</summary>
    static readonly Vector3 BoardPlace = new(0, 5.85f, 4);

    public override void Compose(SceneObject root)
    {
        var board = root.AddChild("Board", BoardPlace);
        board.Place.LocalScale = new(RoomScale);
        board.Add(new BoxCollider { Size = new(BoardSize, .1f), Centre = new(0, BoardSize.Y / 2, 0), IsTrigger = true });
        var pets = root.AddChild("Pets", PetPlace);
        pets.Place.LocalScale = new(PetScale);
        root.Add(new TraitDisplay
        {
            Sign = NameSign.AddTo(board),
            Companions = pets.Add(new CompanionEnabler { Companions = [.. Traits.Companions.Data.Values.Select(companion => AddPet(pets, companion))] }),
        });
    }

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
