namespace Vorlane.Engine;

/// What a pose does to one joint, measured from the rest picture. Turn is in radians, counterclockwise.
public struct JointPose
{
    public float Turn;
    public Vector2 Move;
    public float Stretch; // 0: as painted, .2: a fifth longer and as much thinner

    /// Goes a part of the way to another one.
    public void Approach(in JointPose other, float part)
    {
        Turn += Angles.Shortest(Turn, other.Turn) * part;
        Move = Vector2.Lerp(Move, other.Move, part);
        Stretch = float.Lerp(Stretch, other.Stretch, part);
    }
}

/// One value per joint, and which of the parts that are not always there (flute, closed eyes) are seen.
public sealed class Pose(int jointCount)
{
    public readonly JointPose[] Joints = new JointPose[jointCount];
    public ulong Shows;
    public float Ground; // height of the floor on which robe and hair come to lie; far below in a leap
    public float Down;   // turns the way in which weight pulls them, in radians: somersaults, falls

    public void Clear()
    {
        Array.Clear(Joints);
        (Shows, Ground, Down) = (0, 0, 0);
    }

    public void CopyFrom(Pose other)
    {
        other.Joints.CopyTo(Joints, 0);
        (Shows, Ground, Down) = (other.Shows, other.Ground, other.Down);
    }

    /// Moves this pose towards another one. A mask holds how much of it each joint takes.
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

    /// What belongs to no joint.
    public void BlendWhole(Pose other, float amount)
    {
        (Ground, Down) = (float.Lerp(Ground, other.Ground, amount), Down + Angles.Shortest(Down, other.Down) * amount);
        if (amount > .5f) Shows = other.Shows;
    }
}
