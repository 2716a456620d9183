namespace Vorlane.Engine;

/// <summary>What a pose changes at one joint, relative to the rest pose.</summary>
public struct JointPose
{
    /// <summary>Rotation in radians, counterclockwise.</summary>
    public float Turn;

    /// <summary>Displacement in figure units, which are those of the figure's file. Rig.Unit converts them to world units.</summary>
    public Vector2 Move;

    /// <summary>Change of length: 0 is as painted, 0.2 is a fifth longer and as much thinner.</summary>
    public float Stretch;

    /// <summary>Moves this joint towards another pose of it, by a fraction from 0 to 1.</summary>
    public void Approach(in JointPose other, float fraction)
    {
        Turn += Angles.Shortest(Turn, other.Turn) * fraction;
        Move = Vector2.Lerp(Move, other.Move, fraction);
        Stretch = float.Lerp(Stretch, other.Stretch, fraction);
    }
}

/// <summary>
/// A posture of a figure: how each joint is rotated, moved and stretched, and which of the optional parts, such as a flute or
/// closed eyes, are visible.
/// </summary>
public sealed class Pose(int jointCount)
{
    /// <summary>One entry for each joint, in the order of the skeleton.</summary>
    public readonly JointPose[] Joints = new JointPose[jointCount];

    /// <summary>Which optional parts are shown: one bit for each name in <see cref="Rig.VisibilityNames"/>.</summary>
    public ulong Shows;

    /// <summary>Height of the floor on which robe and hair come to lie, in figure units above the figure's position. Far below 0 in a leap.</summary>
    public float Ground;

    /// <summary>Angle in radians by which the pull of gravity on robe and hair is rotated, for somersaults and falls.</summary>
    public float Down;

    /// <summary>Resets to the rest pose.</summary>
    public void Clear()
    {
        Array.Clear(Joints);
        (Shows, Ground, Down) = (0, 0, 0);
    }

    /// <summary>Makes this pose the same as another one of a figure with the same joints.</summary>
    public void CopyFrom(Pose other)
    {
        other.Joints.CopyTo(Joints, 0);
        (Shows, Ground, Down) = (other.Shows, other.Ground, other.Down);
    }

    /// <summary>
    /// Moves this pose towards another one. amount: from 0 to 1. mask: to blend only some joints, a factor for each joint;
    /// otherwise null.
    /// </summary>
    public void Blend(Pose other, float amount, float[]? mask = null)
    {
        for (int i = 0; i < Joints.Length; i++)
        {
            float part = mask is null ? amount : amount * mask[i];
            if (part != 0) Joints[i].Approach(other.Joints[i], part);
        }
        if (mask is null) BlendWhole(other, amount);
        else if (amount > .5f) Shows |= other.Shows;
    }

    /// <summary>
    /// Moves everything but the joints towards another pose: the settings for robe and hair, and which optional parts are
    /// visible. amount: from 0 to 1.
    /// </summary>
    public void BlendWhole(Pose other, float amount)
    {
        (Ground, Down) = (float.Lerp(Ground, other.Ground, amount), Down + Angles.Shortest(Down, other.Down) * amount);
        if (amount > .5f) Shows = other.Shows;
    }
}
