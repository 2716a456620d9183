namespace Vorlane.Engine;

/// <summary>An animation that a figure can play by name: a clip, or a blend of several. joints: see Joints.</summary>
public abstract class Motion(float[]? joints = null)
{
    /// <summary>Weight from 0 to 1 with which the motion moves each joint when it plays on a track above the lowest. Null for 1 everywhere.</summary>
    public readonly float[]? Joints = joints;

    /// <summary>
    /// Returns the clip whose length and events count while the motion plays. x and y choose within a blend of motions; a clip
    /// returns itself.
    /// </summary>
    public abstract Clip ClipAt(float x, float y);

    /// <summary>Writes the pose at a time in seconds to the result. x and y choose within a blend; a clip ignores them.</summary>
    public abstract void Sample(float time, float x, float y, Pose result);
}

/// <summary>
/// Blends neighbours in a row of motions by a number x, such as the height of an aim or a tilt. If a motion of the row is a blend
/// as well, y chooses within it. thresholds: the x at which each motion plays alone, in ascending order.
/// </summary>
public sealed class BlendTree(float[] thresholds, Motion[] motions, int jointCount) : Motion
{
    readonly Pose other = new(jointCount);

    /// <summary>The lowest x, which selects the first motion alone.</summary>
    public float First => thresholds[0];

    /// <summary>The highest x, which selects the last motion alone.</summary>
    public float Last => thresholds[^1];

    /// <summary>Returns the clip that is nearest to x, which decides about length and events of the blend.</summary>
    public override Clip ClipAt(float x, float y)
    {
        var (lower, part) = Find(x);
        return motions[part < .5f ? lower : lower + 1].ClipAt(y, 0);
    }

    /// <summary>Writes the blend of the two motions around x to the result. time is in seconds.</summary>
    // The clips run in step: each is sampled at the same fraction of its length.
    public override void Sample(float time, float x, float y, Pose result)
    {
        var (lower, part) = Find(x);
        float phase = time / ClipAt(x, y).Length;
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
