namespace Vorlane.Engine;

/// <summary>
/// An animation that a figure can play by name: a clip, or a blend of several. joints: how strongly the motion moves each joint,
/// from 0 to 1, when Figure.Play shows it on top of another one; null for 1.
/// </summary>
public abstract class Motion(float[]? joints = null)
{
    /// <summary>
    /// Weight of each joint, from 0 to 1, when the motion plays on top of another one. Joints with a weight of 0 keep the other
    /// motion. Null for 1 everywhere.
    /// </summary>
    public readonly float[]? Joints = joints;

    /// <summary>
    /// Returns the clip whose length and events count while the motion plays. A clip returns itself. x and y: select the mix if
    /// the motion is a blend; the figure's file sets their range.
    /// </summary>
    public abstract Clip ClipAt(float x, float y);

    /// <summary>
    /// Writes the pose at a time in seconds to the result. x and y: select the mix if the motion is a blend; the figure's file
    /// sets their range.
    /// </summary>
    public abstract void Sample(float time, float x, float y, Pose result);
}

/// <summary>
/// A motion that blends several others by a number x, such as the height of an aim. thresholds: for each motion, the x at which
/// it plays alone, in ascending order. Between two thresholds, both motions are mixed.
/// </summary>
public sealed class BlendTree(float[] thresholds, Motion[] motions, int jointCount) : Motion
{
    readonly Pose other = new(jointCount);

    /// <summary>The lowest x, which selects the first motion alone.</summary>
    public float First => thresholds[0];

    /// <summary>The highest x, which selects the last motion alone.</summary>
    public float Last => thresholds[^1];

    /// <summary>
    /// Returns the clip whose threshold is nearest to x. The blend takes its length and events from this clip. y: selects in the
    /// same way within a motion that is a blend itself.
    /// </summary>
    public override Clip ClipAt(float x, float y)
    {
        var (lower, part) = Find(x);
        return motions[part < .5f ? lower : lower + 1].ClipAt(y, 0);
    }

    /// <summary>
    /// Writes the pose for x to the result: a mixture of the two motions nearest to x. time: in seconds. y: selects in the same
    /// way within a motion that is a blend itself.
    /// </summary>
    public override void Sample(float time, float x, float y, Pose result)
    {
        var (lower, part) = Find(x);
        float phase = time / ClipAt(x, y).Length; // the clips run in step: each is sampled at the same fraction of its length
        Sample(part < 1 ? lower : lower + 1, phase, y, result);
        if (part is 0 or 1) return;
        Sample(lower + 1, phase, y, other);
        result.Blend(other, part);
    }

    void Sample(int index, float phase, float y, Pose result) =>
        motions[index].Sample(phase * motions[index].ClipAt(y, 0).Length, y, 0, result);

    (int Lower, float Part) Find(float x)
    {
        int lower = 0;
        while (lower + 2 < thresholds.Length && thresholds[lower + 1] <= x) lower++;
        if (lower + 1 == thresholds.Length) return (lower, 0);
        return (lower, Math.Clamp((x - thresholds[lower]) / (thresholds[lower + 1] - thresholds[lower]), 0, 1));
    }
}
