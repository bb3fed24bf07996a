using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>Writes a figure as the game reads it: y up, in units of the world.</summary>
static class SkeletonWriter
{
    /// <summary>Drawing units for one unit of the world.</summary>
    const float UnitsPerWorldUnit = 100;

    /// <summary>How far a part slides when the figure turns, as a share of the face's way.</summary>
    static readonly Dictionary<string, float> Slides = new()
    {
        ["belly"] = .8f, ["crown"] = .5f, ["hat"] = .3f, ["horns"] = -.25f, ["ear-left"] = -.25f, ["ear-right"] = -.25f, ["tail"] = -.4f,
    };

    public static void Write(BinaryWriter writer, FigureDrawing figure, List<Slot> slots,
        IEnumerable<KeyValuePair<string, List<(int Slot, string Attachment, string Picture)>>> skins, List<Movement> movements)
    {
        var (corner, size) = figure.Sheet;
        var lowerLeft = new Vector2(corner.X, -(corner.Y + size.Y)) / UnitsPerWorldUnit;
        Write(writer, lowerLeft);
        Write(writer, size / UnitsPerWorldUnit);

        writer.Write(figure.Bones.Count);
        foreach (var (name, parent, place) in figure.Bones)
        {
            writer.Write(name);
            writer.Write(figure.Bones.FindIndex(bone => bone.Name == parent));
            Write(writer, new Vector2(place.X, -place.Y) / UnitsPerWorldUnit);
        }
        writer.Write(slots.Count);
        foreach (var slot in slots)
        {
            writer.Write(slot.Name);
            writer.Write(figure.Bones.FindIndex(bone => bone.Name == slot.Bone));
            writer.Write(slot.Rest);
            writer.Write(Slides.GetValueOrDefault(slot.Name, IsOnFace(figure, slot.Bone) ? 1 : 0));
        }
        var sorted = skins.OrderBy(skin => skin.Key, StringComparer.Ordinal).ToList();
        writer.Write(sorted.Count);
        foreach (var (name, pictures) in sorted)
        {
            writer.Write(name);
            writer.Write(pictures.Count);
            foreach (var (slot, attachment, picture) in pictures)
            {
                writer.Write(slot);
                writer.Write(attachment);
                writer.Write(picture);
            }
        }
        writer.Write(movements.Count);
        foreach (var movement in movements)
            Write(writer, movement);
    }

    static bool IsOnFace(FigureDrawing figure, string bone)
    {
        for (var at = bone; at != ""; at = figure.Bones.Find(known => known.Name == at).Parent ?? "")
            if (at == "face")
                return true;
        return false;
    }

    static void Write(BinaryWriter writer, Movement movement)
    {
        writer.Write(movement.Name);
        writer.Write(movement.Length);
        writer.Write(movement.Tracks.Count);
        foreach (var (channel, target, keys) in movement.Tracks)
        {
            writer.Write((byte)channel);
            writer.Write(target);
            writer.Write(keys.Count);
            foreach (var (time, value, picture, ease) in keys)
            {
                writer.Write(time);
                writer.Write((byte)ease);
                if (channel == AnimationChannel.Show)
                    writer.Write(picture);
                else
                    Write(writer, channel == AnimationChannel.Move ? value / UnitsPerWorldUnit : value);
            }
        }
        writer.Write(movement.Events.Count);
        foreach (var (time, name) in movement.Events.OrderBy(entry => entry.Time))
        {
            writer.Write(time);
            writer.Write(name);
        }
    }

    static void Write(BinaryWriter writer, Vector2 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
    }
}
