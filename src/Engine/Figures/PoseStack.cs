namespace Vorlane.Engine;

/// <summary>The weighted motions that make up a figure's present pose, from the lowest to the highest. They are evaluated only in Sample.</summary>
sealed class PoseStack(int jointCount)
{
    record struct Layer(Motion Motion, float Time, float Weight, float[]? Joints, float X, float Y);

    readonly List<Layer> layers = new(8);
    readonly Pose sample = new(jointCount);

    public bool IsEmpty => layers.Count == 0;

    public void Clear() => layers.Clear();

    /// <summary>
    /// Adds a motion on top. time: seconds since its start. weight: from 0 to 1, where 1 replaces the motions below it. joints: a
    /// factor for the weight at each joint, null for 1 everywhere. x and y: select the mix if the motion is a blend; the figure's
    /// file sets their range.
    /// </summary>
    public void Add(Motion motion, float time, float weight, float[]? joints, float x, float y)
    {
        if (weight > 0) layers.Add(new(motion, time, Math.Min(weight, 1), joints, x, y));
    }

    /// <summary>Blends all motions and writes the pose to the result. Without motions that is the rest pose.</summary>
    public void Sample(Pose result)
    {
        result.Clear();
        foreach (ref readonly var layer in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(layers))
        {
            layer.Motion.Sample(layer.Time, layer.X, layer.Y, sample);
            if (layer.Weight == 1 && layer.Joints is null) result.CopyFrom(sample);
            else result.Blend(sample, layer.Weight, layer.Joints);
        }
    }
}
