namespace Vorlane.Tests;

static class Allocations
{
    /// <summary>
    /// Returns how many bytes the action allocates: the least of ten runs. So one-time allocations don't count, such as code that runs for
    /// the first time, or names of enums, which the runtime creates again after each collection.
    /// </summary>
    public static long Measure(Action action)
    {
        long min = long.MaxValue;
        for (int i = 0; i < 10; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            min = Math.Min(min, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return min;
    }
}
