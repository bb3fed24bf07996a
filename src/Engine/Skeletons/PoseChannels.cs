namespace Zindlewood.Engine;

/// <summary>
/// A pose is a row of floats: for each joint how it differs from rest, for each part its alpha, and which way the figure
/// looks. Movements name the floats that they change by number.
/// </summary>
public readonly struct PoseChannels(int bones, int slots)
{
    /// <summary>For each joint: the way right and up, the turn in degrees anticlockwise, the size across and upward.</summary>
    public const int Right = 0, Up = 1, Turn = 2, Width = 3, Height = 4, PerBone = 5;

    public int Count => Look + 1;

    /// <summary>The number of the float that says which way the figure looks: -1 is to the left, 1 to the right.</summary>
    public int Look => bones * PerBone + slots;

    public int Bone(int bone, int which) => bone * PerBone + which;
    public int Alpha(int slot) => bones * PerBone + slot;

    /// <summary>Whether a float is an angle, which may have gone round several times.</summary>
    internal bool IsTurn(int channel) => channel < bones * PerBone && channel % PerBone == Turn;

    /// <summary>Writes the pose in which nothing differs from rest.</summary>
    public void Rest(Span<float> pose)
    {
        pose.Fill(1);
        for (var bone = 0; bone < bones; bone++)
            pose.Slice(bone * PerBone, Width).Clear();
        pose[Look] = 0;
    }
}
