namespace Vorlane.Engine;

/// What a figure can do, by name: a clip, or a mix that chooses between several.
public abstract class Motion(string name, float[]? joints = null)
{
    public readonly string Name = name;

    /// How much of each joint it moves where it plays over another motion; null: all of them.
    public readonly float[]? Joints = joints;

    /// The clip that counts at this place of a mix, for length and events.
    public abstract Clip At(float x, float y);

    public abstract void Sample(float time, float x, float y, Pose result);
}

/// Motions in a row, chosen by a number: aim height, tilt. A mix inside a mix is chosen by the second number.
public sealed class Mix(string name, float[] places, Motion[] motions, int jointCount) : Motion(name)
{
    readonly Pose other = new(jointCount);

    public float First => places[0];
    public float Last => places[^1];

    public override Clip At(float x, float y)
    {
        var (lower, part) = Find(x);
        return motions[part < .5f ? lower : lower + 1].At(y, 0);
    }

    public override void Sample(float time, float x, float y, Pose result)
    {
        var (lower, part) = Find(x);
        if (part < 1) motions[lower].Sample(time, y, 0, result);
        else motions[lower + 1].Sample(time, y, 0, result);
        if (part is 0 or 1) return;
        motions[lower + 1].Sample(time, y, 0, other);
        result.Blend(other, part);
    }

    (int Lower, float Part) Find(float x)
    {
        int lower = 0;
        while (lower + 2 < places.Length && places[lower + 1] <= x) lower++;
        if (lower + 1 == places.Length) return (lower, 0);
        return (lower, Math.Clamp((x - places[lower]) / (places[lower + 1] - places[lower]), 0, 1));
    }
}
