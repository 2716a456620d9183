namespace Vorlane.Engine;

/// The motions that make up a figure's present pose, the lowest first. They are sampled only when somebody wants to see it.
sealed class PoseStack(int jointCount)
{
    record struct Layer(Motion Motion, float Time, float Weight, float[]? Joints, float X, float Y);

    readonly List<Layer> layers = new(8);
    readonly Pose sample = new(jointCount);

    public bool IsEmpty => layers.Count == 0;

    public void Clear() => layers.Clear();

    public void Lay(Motion motion, float time, float weight, float[]? joints, float x, float y)
    {
        if (weight > 0) layers.Add(new(motion, time, Math.Min(weight, 1), joints, x, y));
    }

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
