using System.Numerics;

namespace Zindlewood.Bake;

/// <summary>A joint of a figure; drawing units with y up.</summary>
/// <param name="Name">One name for each joint.</param>
/// <param name="Parent">Its parent's number, or -1.</param>
/// <param name="Place">In the whole figure.</param>
/// <param name="FromParent">Seen from its parent.</param>
/// <param name="Slide">How far it slides when the figure looks to a side; 1 = like the face.</param>
/// <param name="Lever">From the joint to the middle of what swings on it; zero for what doesn't.</param>
/// <param name="Reach">Where a shoulder moves when its arm is lifted outward; zero for all others.</param>
sealed record Joint(string Name, int Parent, Vector2 Place, Vector2 FromParent, float Slide, Vector2 Lever, Vector2 Reach);

/// <summary>A movable part.</summary>
/// <param name="Name">One name for each part.</param>
/// <param name="Bone">The joint's name.</param>
/// <param name="Rest">What it shows at rest.</param>
/// <param name="Bend">Drawing units from the joint within which its pictures bend.</param>
sealed record Slot(string Name, string Bone, string Rest, float Bend);
