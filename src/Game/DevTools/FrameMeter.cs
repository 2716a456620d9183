using System.Diagnostics;

namespace Vorlane;

/// <summary>The cost of a frame: milliseconds for simulation and drawing, and allocated bytes.</summary>
public readonly record struct FrameCost(float Logic, float Drawing, long Garbage);

/// <summary>Measures what the last 240 frames, four seconds, have cost.</summary>
public sealed class FrameMeter
{
    public const int Length = 240;

    readonly FrameCost[] frames = new FrameCost[Length];
    readonly float[] sorted = new float[Length];
    int latest;
    long start, bytes;

    /// <summary>The cost of a frame. 0 is the latest.</summary>
    public FrameCost this[int ago] => frames[(latest + Length - ago) % Length];

    /// <summary>Starts measuring the simulation or the drawing of a frame.</summary>
    public void Begin() => (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    /// <summary>Stores the cost of the simulation as a new frame.</summary>
    public void EndLogic()
    {
        latest = (latest + 1) % Length;
        frames[latest] = new((float)Stopwatch.GetElapsedTime(start).TotalMilliseconds, 0, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    /// <summary>Adds the cost of drawing to the latest frame.</summary>
    public void EndDrawing() => frames[latest] = frames[latest] with { Drawing = (float)Stopwatch.GetElapsedTime(start).TotalMilliseconds };

    /// <summary>Returns the value that <c>part</c> percent of the frames stay below.</summary>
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
