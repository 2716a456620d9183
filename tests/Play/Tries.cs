namespace Vorlane.Tests;

/// A fight depends on chance, and another processor that rounds otherwise is another chance. Like anybody else the bot may fall and try again.
static class Tries
{
    /// The hardest fight is won every fifth time.
    const int Most = 40;

    public static void Until(Func<uint, bool> isWon) => Assert.Contains(Enumerable.Range(1, Most), seed => isWon((uint)seed));
}
