namespace Vorlane.Engine;

/// <summary>
/// Moves an object along a smooth curve from its present position through all points. A speed above 0 replaces seconds. The
/// object moves at constant speed, unless the ease changes that.
/// </summary>
sealed class PathTween(SceneObject target, Vector2[] points, float seconds, float speed) : Tween(target, seconds, speed)
{
    readonly SceneObject movedObject = target;
    const int SegmentsInSection = 10;

    readonly Vector2[] samples = new Vector2[points.Length * SegmentsInSection + 1];
    readonly float[] lengths = new float[points.Length * SegmentsInSection + 1]; // distance from the start to each place

    /// <summary>Length of the path in world units. 0 before the tween starts.</summary>
    protected override float Distance => lengths[^1];

    /// <summary>Computes the curve from the object's present position through all points.</summary>
    protected override void Begin()
    {
        Vector3[] corners = [new(movedObject.Position2D, 0), .. points.Select(point => new Vector3(point, 0))];
        for (int i = 0; i < samples.Length; i++)
        {
            int section = Math.Min(i / SegmentsInSection, points.Length - 1);
            var position = Spline.At(corners, section, i / (float)SegmentsInSection - section);
            samples[i] = new(position.X, position.Y);
            if (i > 0) lengths[i] = lengths[i - 1] + Vector2.Distance(samples[i - 1], samples[i]);
        }
    }

    /// <summary>Reverses the path.</summary>
    protected override void SwapEnds()
    {
        float whole = Distance;
        Array.Reverse(samples);
        Array.Reverse(lengths);
        for (int i = 0; i < lengths.Length; i++) lengths[i] = whole - lengths[i];
    }

    /// <summary>Moves the object to a fraction of the path, from 0 to 1, after applying the ease.</summary>
    protected override void Show(float progress)
    {
        float distance = Eased(progress) * Distance;
        int next = 1;
        while (next < samples.Length - 1 && lengths[next] < distance) next++;
        float length = lengths[next] - lengths[next - 1];
        movedObject.Position2D = Vector2.Lerp(samples[next - 1], samples[next], length > 0 ? (distance - lengths[next - 1]) / length : 1);
    }
}
