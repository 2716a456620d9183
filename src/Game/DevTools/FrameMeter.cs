using System.Diagnostics;

namespace Vorlane;

/// <summary>
/// What one frame has cost. Logic, Drawing: milliseconds for the simulation and for drawing. AllocatedBytes: memory that the
/// simulation has allocated.
/// </summary>
public readonly record struct FrameCost(float Logic, float Drawing, long AllocatedBytes);

/// <summary>Measures what the last 240 frames, four seconds, have cost.</summary>
public sealed class FrameMeter
{
    /// <summary>Number of frames that are remembered.</summary>
    public const int FrameCount = 240;

    readonly FrameCost[] frames = new FrameCost[FrameCount];
    readonly float[] sorted = new float[FrameCount];
    int latest;
    long start, bytes;

    /// <summary>The cost of an earlier frame. 0 is the latest frame, <see cref="FrameCount"/> - 1 the oldest.</summary>
    public FrameCost this[int ago] => frames[(latest + FrameCount - ago) % FrameCount];

    /// <summary>
    /// Starts a measurement, which EndLogic or EndDrawing ends. Call this before the simulation of each frame, and again before
    /// its drawing.
    /// </summary>
    public void Begin() => (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    /// <summary>Ends measuring the simulation, and stores its cost as a new frame.</summary>
    public void EndLogic()
    {
        latest = (latest + 1) % FrameCount;
        frames[latest] = new((float)Stopwatch.GetElapsedTime(start).TotalMilliseconds, 0, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    /// <summary>Ends measuring the drawing, and stores its cost with the latest frame.</summary>
    public void EndDrawing() => frames[latest] = frames[latest] with { Drawing = (float)Stopwatch.GetElapsedTime(start).TotalMilliseconds };

    /// <summary>
    /// Returns the value that a certain percentage of the measured frames stay below: with 50, the median. value selects what is
    /// compared, for example FrameCost.Logic. Returns 0 if nothing was measured.
    /// </summary>
    public float Percentile(int percent, Func<FrameCost, float> value)
    {
        int count = 0;
        foreach (var frame in frames)
            if (frame.Logic > 0) sorted[count++] = value(frame);
        var found = sorted.AsSpan(0, count);
        found.Sort();
        return count == 0 ? 0 : found[Math.Min(count * percent / 100, count - 1)];
    }
}
