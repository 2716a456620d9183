namespace Vorlane.Tests;

static class Garbage
{
    /// The bytes that an action leaves for the collector each time. What comes only now and then is not its own: code that runs
    /// for the first time, or the names of an enumeration, which the runtime gathers anew after each collection.
    public static long Of(Action action)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 10; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
