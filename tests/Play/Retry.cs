namespace Vorlane.Tests;

/// <summary>
/// Repeats a fight until it is won. Fights depend on chance, and a processor that rounds differently changes it. So the bot may lose and
/// try again, like any player.
/// </summary>
static class Retry
{
    /// <summary>The largest number of tries. The hardest fight is won every fifth time.</summary>
    const int MaxTries = 40;

    public static void Until(Func<uint, bool> isWon) => Assert.Contains(Enumerable.Range(1, MaxTries), seed => isWon((uint)seed));
}
