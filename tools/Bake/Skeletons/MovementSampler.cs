using System.Numerics;
using Zindlewood.Engine;

namespace Zindlewood.Bake;

/// <summary>
/// Lays a movement out as rows of values at even steps, which is how the game plays it. What hangs loosely (ears, tails,
/// wings) swings after the body's motion by itself.
/// </summary>
sealed class MovementSampler(List<Joint> joints, int slots)
{
    const float RowsPerSecond = 60;

    /// <summary>Steps of the swinging for each row.</summary>
    const int Substeps = 4;

    readonly PoseChannels channels = new(joints.Count, slots);

    public (int[] Channels, float[] Rows) Sample(Movement movement)
    {
        var rows = Math.Max(1, (int)MathF.Round(movement.Length * RowsPerSecond));
        var poses = new float[rows + 1][];
        for (var row = 0; row <= rows; row++)
            poses[row] = PoseAt(movement, movement.Length * row / rows);
        var changed = ChangedBy(movement);
        if (movement.Length > 0 && MovesBody(movement))
            foreach (var joint in Enumerable.Range(0, joints.Count).Where(joint => joints[joint].Lever != default))
            {
                changed.Add(channels.Bone(joint, PoseChannels.Turn));
                Swing(movement, poses, joint);
            }
        int[] sorted = [.. changed.Order()];
        var all = new List<float>();
        for (var round = 0; round < movement.Rounds; round++)
            for (var row = round == 0 ? 0 : 1; row <= rows; row++)
                foreach (var channel in sorted)
                    all.Add(poses[row][channel]);
        return (sorted, [.. all]);
    }

    float[] PoseAt(Movement movement, float time)
    {
        var pose = new float[channels.Count];
        channels.Rest(pose);
        foreach (var track in movement.Tracks)
        {
            var value = track.At(time);
            foreach (var (channel, number) in ValuesOf(track, value))
                pose[channel] = track.Channel is Channel.Stretch ? pose[channel] * number : number;
        }
        for (var joint = 0; joint < joints.Count; joint++)
            if (joints[joint].Reach != default)
                Reach(pose, joint);
        return pose;
    }

    /// <summary>A short arm that is lifted outward lifts its shoulder and gets longer, else it would vanish in front of the body.</summary>
    void Reach(float[] pose, int joint)
    {
        const float Lengthening = .45f;
        var reach = joints[joint].Reach;
        var outward = pose[channels.Bone(joint, PoseChannels.Turn)] * MathF.Sign(reach.X);
        if (outward <= 0)
            return;
        var share = (1 - MathF.Cos(MathF.Min(outward, 180) * MathF.PI / 180)) / 2;
        pose[channels.Bone(joint, PoseChannels.Right)] += reach.X * share;
        pose[channels.Bone(joint, PoseChannels.Up)] += reach.Y * share;
        pose[channels.Bone(joint, PoseChannels.Height)] *= 1 + Lengthening * share;
        pose[channels.Bone(joint, PoseChannels.Width)] *= 1 + Lengthening * share / 3;
    }

    HashSet<int> ChangedBy(Movement movement)
    {
        var changed = movement.Tracks.SelectMany(track => ValuesOf(track, default)).Select(value => value.Channel).ToHashSet();
        foreach (var track in movement.Tracks.Where(track => track.Channel is Channel.Turn && joints[track.Target].Reach != default))
            changed.UnionWith([.. Enumerable.Range(0, PoseChannels.PerBone).Select(which => channels.Bone(track.Target, which))]);
        return changed;
    }

    IEnumerable<(int Channel, float Value)> ValuesOf(Track track, Vector2 value) => track.Channel switch
    {
        Channel.Move => [(channels.Bone(track.Target, PoseChannels.Right), value.X), (channels.Bone(track.Target, PoseChannels.Up), value.Y)],
        Channel.Turn => [(channels.Bone(track.Target, PoseChannels.Turn), value.X)],
        Channel.Size => [(channels.Bone(track.Target, PoseChannels.Width), value.X), (channels.Bone(track.Target, PoseChannels.Height), value.Y)],
        // What grows in height gets thinner, as a ball of dough does.
        Channel.Stretch => [(channels.Bone(track.Target, PoseChannels.Width), 1 / MathF.Sqrt(value.X)), (channels.Bone(track.Target, PoseChannels.Height), value.X)],
        Channel.Fade => [(channels.Alpha(track.Target), value.X)],
        Channel.Look => [(channels.Look, value.X)],
        _ => [],
    };

    /// <summary>Whether the whole figure takes part, and not just a face or an arm.</summary>
    bool MovesBody(Movement movement) => movement.Tracks.Exists(track =>
        track.Channel is Channel.Move or Channel.Turn or Channel.Size or Channel.Stretch && joints[track.Target].Name is "root" or "hips" or "body" or "neck" or "head" or "shell");

    /// <summary>Lets a joint's turn lag behind and overshoot, as a bar on a spring would.</summary>
    void Swing(Movement movement, float[][] poses, int joint)
    {
        // Swings in a second, and how much of the speed is lost on the way.
        const float Stiffness = 3.4f * MathF.Tau, Damping = .32f;
        const float Most = 32;
        var turn = channels.Bone(joint, PoseChannels.Turn);
        var lever = joints[joint].Lever;
        var ways = Array.ConvertAll(poses, pose => WayOf(joint, pose));
        var rows = poses.Length - 1;
        var seconds = movement.Length / rows / Substeps;
        var (angle, speed) = (0f, 0f);
        var swings = new float[poses.Length];
        // A loop swings for four rounds before its swings are kept, so that its end goes over into its beginning.
        for (var round = movement.IsLoop ? -4 : 0; round <= 0; round++)
            for (var row = 0; row < rows; row++)
            {
                swings[row] = angle;
                var push = Push(ways, row, movement.Length / rows, movement.IsLoop);
                var side = MathF.Sign(poses[row][channels.Bone(joint, PoseChannels.Width)]);
                var torque = -(side * lever.X * push.Y - lever.Y * push.X) / lever.LengthSquared() * (180 / MathF.PI);
                for (var i = 0; i < Substeps; i++)
                {
                    speed += (torque - Stiffness * Stiffness * angle - 2 * Damping * Stiffness * speed) * seconds;
                    angle += speed * seconds;
                }
            }
        swings[rows] = movement.IsLoop ? swings[0] : angle;
        for (var row = 0; row <= rows; row++)
            poses[row][turn] += Most * MathF.Tanh(swings[row] / Most);
    }

    /// <summary>How a joint speeds up at a row, in drawing units for a second squared.</summary>
    static Vector2 Push(Vector2[] ways, int row, float seconds, bool isLoop)
    {
        var last = ways.Length - 1;
        var before = row > 0 ? ways[row - 1] : isLoop ? ways[last - 1] - ways[last] + ways[0] : ways[0];
        return (ways[Math.Min(row + 1, last)] - 2 * ways[row] + before) / (seconds * seconds);
    }

    /// <summary>Where a joint is in the whole figure.</summary>
    Vector2 WayOf(int joint, float[] pose)
    {
        var at = Vector2.Zero;
        for (var i = joint; i >= 0; i = joints[i].Parent)
        {
            if (i != joint)
                at = Vector2.Transform(at * new Vector2(pose[channels.Bone(i, PoseChannels.Width)], pose[channels.Bone(i, PoseChannels.Height)]),
                    Matrix3x2.CreateRotation(pose[channels.Bone(i, PoseChannels.Turn)] * MathF.PI / 180));
            at += joints[i].FromParent + new Vector2(pose[channels.Bone(i, PoseChannels.Right)], pose[channels.Bone(i, PoseChannels.Up)]);
        }
        return at;
    }
}
