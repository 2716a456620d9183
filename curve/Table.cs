namespace Vorlane.Curve;

/// <summary>
/// Prints a row for each level: wins and tries, runs that have won within four tries, deaths in a run, and averages of seconds, health at
/// the beginning, health lost, energy left, enemies at once, and the longest time without any.
/// </summary>
static class Table
{
    public static void Print(RunRecorder[] watches, bool isStory)
    {
        var levels = watches.SelectMany(static watch => watch.Tries).GroupBy(static pair => pair.Key, static pair => pair.Value)
            .OrderBy(static level => level.Key).ToArray();
        Console.WriteLine($"{"",-24}{"won",9}{"in 4",7}{"falls",7}{"s",6}{"health",8}{"lost",6}{"energy",8}{"bodies",8}{"still",7}");
        foreach (var chapter in levels.GroupBy(static level => level.Key.Item1))
        {
            foreach (var scene in chapter.GroupBy(static level => level.Key.Name))
            {
                if (isStory) Console.WriteLine($"{scene.Key,-40}{Falls(scene.SelectMany(static level => level), watches.Length),7:0.0}");
                foreach (var level in scene.Where(static level => level.Any(static tries => tries.Any(static one => one.FightFrames > 0))))
                    Row(level);
            }
            if (isStory) Console.WriteLine($"{chapter.Key,-40}{Falls(chapter.SelectMany(static level => level), watches.Length),7:0.0}\n");
        }
        if (isStory) Console.WriteLine($"{"all",-40}{Falls(levels.SelectMany(static level => level), watches.Length),7:0.0}");
        else
            foreach (var level in levels) Arts(level.Key.Name, [.. level.SelectMany(static tries => tries)]);
    }

    static double Falls(IEnumerable<List<Try>> tries, int runs) => tries.Sum(static level => level.Count(static one => !one.IsWon)) / (double)runs;

    static void Row(IGrouping<(ChapterType, int, string Name, int Level), List<Try>> level)
    {
        var tries = level.SelectMany(static one => one).ToArray();
        var won = tries.Where(IsWon).DefaultIfEmpty(new()).ToArray();
        string soon = $"{level.Count(static one => one.Take(4).Any(IsWon))}/{level.Count()}";
        double bodies = tries.Sum(static one => one.EnemyFrames) / Math.Max(1.0, tries.Sum(static one => one.FightFrames));
        Console.WriteLine(
            $"  {level.Key.Name + ":" + level.Key.Level,-23}{tries.Count(IsWon) + "/" + tries.Length,8}{soon,7}{Falls(level, level.Count()),7:0.0}"
            + $"{won.Average(static one => one.Frames) / 60,6:0}{tries.Average(static one => one.Health),8:0}"
            + $"{won.Average(static one => one.Lost),6:0}{won.Average(static one => one.Energy),8:0.0}"
            + $"{bodies,8:0.0}{won.Average(static one => one.LongestQuiet) / 60,7:0}  {tries[0].Name}");
    }

    static bool IsWon(Try one) => one is { IsWon: true, WasInvincible: false };

    /// <summary>Prints which attacks were seen there, and in how many tries.</summary>
    static void Arts(string name, Try[] tries)
    {
        var arts = tries.SelectMany(static one => one.Attacks).GroupBy(static art => art).OrderByDescending(static art => art.Count());
        Console.WriteLine($"{name}, {tries.Length} tries: {string.Join(", ", arts.Select(static art => $"{art.Key} {art.Count()}"))}");
    }
}
