namespace Vorlane.Engine;

/// What a figure can do, by name: a clip, or a mix that chooses between several.
public abstract class Motion(float[]? joints = null)
{
    /// How much of each joint it moves where it plays over another motion; null: all of them.
    public readonly float[]? Joints = joints;

    /// The clip that counts at this place of a mix, for length and events.
    public abstract Clip At(float x, float y);

    public abstract void Sample(float time, float x, float y, Pose result);
}

/// Motions in a row, chosen by a number: aim height, tilt. A mix inside a mix is chosen by the second number.
public sealed class Mix(float[] places, Motion[] motions, int jointCount) : Motion
{
    readonly Pose other = new(jointCount);

    public float First => places[0];
    public float Last => places[^1];

    public override Clip At(float x, float y)
    {
        var (lower, part) = Find(x);
        return motions[part < .5f ? lower : lower + 1].At(y, 0);
    }

    /// The clips run in step: each is read at the same part of its length.
    public override void Sample(float time, float x, float y, Pose result)
    {
        var (lower, part) = Find(x);
        float phase = time / At(x, y).Length;
        Sample(part < 1 ? lower : lower + 1, phase, y, result);
        if (part is 0 or 1) return;
        Sample(lower + 1, phase, y, other);
        result.Blend(other, part);
    }

    void Sample(int index, float phase, float y, Pose result) =>
        motions[index].Sample(phase * motions[index].At(y, 0).Length, y, 0, result);

    (int Lower, float Part) Find(float x)
    {
        int lower = 0;
        while (lower + 2 < places.Length && places[lower + 1] <= x) lower++;
        if (lower + 1 == places.Length) return (lower, 0);
        return (lower, Math.Clamp((x - places[lower]) / (places[lower + 1] - places[lower]), 0, 1));
    }
}
