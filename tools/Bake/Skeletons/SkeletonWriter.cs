/*
 * Turns a baked figure into one binary stream without field tags, so a reader must take the values
 * in exactly this order. The sheet, joints, slots and skins go first, then the movements, which
 * refer to joints and slots by their place in those lists. One sampler serves all movements, and
 * every list passes through the same helper, which puts its count in front.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>Writes a figure as the game reads it: y up, in units of the world.</summary>
sealed class SkeletonWriter(BinaryWriter writer, List<Joint> joints, List<Slot> slots)
{
    /// <summary>Drawing units for one unit of the world.</summary>
    const float UnitsPerWorldUnit = 100;

    public void Write((Vector2 Corner, Vector2 Size) sheet, List<SkinPictures> skins, List<Movement> movements)
    {
        // The lower left corner, with y turned up: corner (0, 0) and size (200, 300) give (0, -3).
        // Only this value is flipped here; joints and pictures are just scaled, so they must
        // arrive with y up.
        writer.Write(new Vector2(sheet.Corner.X, -(sheet.Corner.Y + sheet.Size.Y)) / UnitsPerWorldUnit);
        writer.Write(sheet.Size / UnitsPerWorldUnit);
        WriteList(joints, joint =>
        {
            writer.Write(joint.Name);
            writer.Write(joint.Parent);
            writer.Write(joint.Place / UnitsPerWorldUnit);
            writer.Write(joint.Slide);
        });
        WriteList(slots, slot =>
        {
            writer.Write(slot.Bend / UnitsPerWorldUnit);
            writer.Write(slot.Name);
            // Gives -1 when no joint has the slot's bone name.
            writer.Write(joints.FindIndex(joint => joint.Name == slot.Bone));
            writer.Write(slot.Rest);
        });
        WriteList([.. skins.OrderBy(skin => skin.Name, StringComparer.Ordinal)], skin =>
        {
            writer.Write(skin.Name);
            WriteList(skin.Colours, colour =>
            {
                writer.Write(colour.Key);
                writer.Write(colour.Value);
            });
            WriteList(skin.Pictures, entry =>
            {
                writer.Write(entry.Slot);
                writer.Write(entry.Attachment);
                writer.Write(entry.Picture);
                writer.Write(entry.Centre / UnitsPerWorldUnit);
                writer.Write(entry.Size / UnitsPerWorldUnit);
            });
        });
        var sampler = new MovementSampler(joints, slots.Count);
        WriteList(movements, movement => Write(movement, sampler));
    }

    void Write(Movement movement, MovementSampler sampler)
    {
        var (channels, rows) = sampler.Sample(movement);
        // The rows lie in one flat array, a value per channel, so the remainder finds the channel.
        // Scaling happens in place.
        for (var i = 0; i < rows.Length; i++)
            if (IsPlace(channels[i % channels.Length]))
                rows[i] /= UnitsPerWorldUnit;
        writer.Write(movement.Name);
        writer.Write(movement.Length * movement.Rounds);
        WriteList(channels, writer.Write);
        // Counts single values, neither rows nor bytes.
        writer.Write(rows.Length);
        writer.Write(MemoryMarshal.AsBytes(rows.AsSpan()));
        WriteList([.. movement.Tracks.Where(track => track.Channel is Channel.Show)], track =>
        {
            var keys = InRounds(movement, track.Keys, static (key, from) => key with { Time = key.Time + from });
            writer.Write(track.Target);
            WriteList(keys, key => writer.Write(key.Time));
            // A key that asks for the rest picture gets the slot's own, so the marker itself isn't
            // written.
            WriteList(keys, key => writer.Write(key.Picture == Key.Rest ? slots[track.Target].Rest : key.Picture));
        });
        // Sorted after repeating, since the events needn't be listed by time.
        WriteList([.. InRounds(movement, movement.Events, static (moment, from) => (moment.Time + from, moment.Name)).OrderBy(moment => moment.Time)], moment =>
        {
            writer.Write(moment.Time);
            writer.Write(moment.Name);
        });
    }

    /// <summary>
    /// Joints own the first channels, PerBone each; later ones are never lengths to scale.
    /// </summary>
    bool IsPlace(int channel) => channel < joints.Count * PoseChannels.PerBone && channel % PoseChannels.PerBone is PoseChannels.Right or PoseChannels.Up;

    /// <summary>
    /// With length 2 and 3 rounds, an item at 0.5 comes at 0.5, 2.5 and 4.5.
    /// </summary>
    static List<T> InRounds<T>(Movement movement, List<T> items, Func<T, float, T> moved) =>
        [.. Enumerable.Range(0, movement.Rounds).SelectMany(round => items.Select(item => moved(item, round * movement.Length)))];

    void WriteList<T>(IReadOnlyCollection<T> items, Action<T> write)
    {
        writer.Write(items.Count);
        foreach (var item in items)
            write(item);
    }
}
