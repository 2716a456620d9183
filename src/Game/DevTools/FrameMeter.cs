using System.Diagnostics;

namespace Vorlane;

/// In milliseconds, and bytes left for the collector.
public readonly record struct FrameCost(float Logic, float Drawing, long Garbage);

/// What the last four seconds cost, frame by frame.
public sealed class FrameMeter
{
    public const int Length = 240;

    readonly FrameCost[] frames = new FrameCost[Length];
    readonly float[] sorted = new float[Length];
    int latest;
    long start, bytes;

    /// 0 is the latest.
    public FrameCost this[int ago] => frames[(latest + Length - ago) % Length];

    public void Begin() => (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    public void EndLogic()
    {
        latest = (latest + 1) % Length;
        frames[latest] = new((float)Stopwatch.GetElapsedTime(start).TotalMilliseconds, 0, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    /// Belongs to the logic frame before it.
    public void EndDrawing() => frames[latest] = frames[latest] with { Drawing = (float)Stopwatch.GetElapsedTime(start).TotalMilliseconds };

    /// The value below which this part of the frames lies, in hundredths.
    public float Percentile(int part, Func<FrameCost, float> value)
    {
        int count = 0;
        foreach (var frame in frames)
            if (frame.Logic > 0) sorted[count++] = value(frame);
        var found = sorted.AsSpan(0, count);
        found.Sort();
        return count == 0 ? 0 : found[Math.Min(count * part / 100, count - 1)];
    }
}
