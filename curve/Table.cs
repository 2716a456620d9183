namespace Vorlane.Curve;

/// <summary>Prints the results of all runs: a row for each level with enemies.</summary>
static class Table
{
    const string Legend = """
        won      attempts that won the level, of all attempts
        in 4     runs that won it within four attempts, of all runs that got there
        deaths   deaths in a run
        Averages of the attempts that won:
        time     seconds
        lost     health that the hero lost
        energy   balls of energy that were left
        quiet    the longest time without enemies, in seconds
        Averages of all attempts:
        health   the hero's health at the beginning
        enemies  enemies at the same time, while there were any

        """;

    /// <summary>Prints the table. For the story it also has the deaths in each scene and chapter, otherwise what the enemies did.</summary>
    public static void Print(RunRecorder[] runs, bool isStory)
    {
        var levels = runs.SelectMany(static run => run.Attempts).GroupBy(static pair => pair.Key, static pair => pair.Value)
            .OrderBy(static level => level.Key).ToArray();
        Console.WriteLine(Legend);
        Console.WriteLine($"{"",-24}{"won",9}{"in 4",7}{"deaths",8}{"time",6}{"health",8}{"lost",6}{"energy",8}{"enemies",9}{"quiet",7}");
        foreach (var chapter in levels.GroupBy(static level => level.Key.Item1))
        {
            foreach (var scene in chapter.GroupBy(static level => level.Key.Name))
            {
                if (isStory) PrintDeaths(scene.Key, scene, runs.Length);
                foreach (var level in scene.Where(static level => level.Any(static attempts => attempts.Any(static one => one.FightFrames > 0))))
                    PrintLevel(level);
            }
            if (isStory) PrintDeaths($"{chapter.Key}", chapter, runs.Length);
            if (isStory) Console.WriteLine();
        }
        if (isStory) PrintDeaths("all", levels, runs.Length);
        else
            foreach (var level in levels) PrintActions($"{level.Key.Name}:{level.Key.Level}", [.. level.SelectMany(static attempts => attempts)]);
    }

    static void PrintDeaths(string name, IEnumerable<IEnumerable<List<Attempt>>> levels, int runs) =>
        Console.WriteLine($"{name,-40}{Deaths(levels.SelectMany(static level => level), runs),8:0.0}");

    // Returns the average number of deaths in a run.
    static double Deaths(IEnumerable<List<Attempt>> attempts, int runs) =>
        attempts.Sum(static level => level.Count(static attempt => !attempt.IsWon)) / (double)runs;

    static void PrintLevel(IGrouping<(ChapterType, int, string Name, int Level), List<Attempt>> level)
    {
        var attempts = level.SelectMany(static one => one).ToArray();
        var won = attempts.Where(IsWon).DefaultIfEmpty(new()).ToArray();
        string soon = $"{level.Count(static one => one.Take(4).Any(IsWon))}/{level.Count()}";
        double enemies = attempts.Sum(static one => one.EnemyFrames) / Math.Max(1.0, attempts.Sum(static one => one.FightFrames));
        Console.WriteLine(
            $"  {level.Key.Name + ":" + level.Key.Level,-23}{attempts.Count(IsWon) + "/" + attempts.Length,8}{soon,7}"
            + $"{Deaths(level, level.Count()),8:0.0}{won.Average(static one => one.Frames) / 60,6:0}{attempts.Average(static one => one.Health),8:0}"
            + $"{won.Average(static one => one.Lost),6:0}{won.Average(static one => one.Energy),8:0.0}"
            + $"{enemies,9:0.0}{won.Average(static one => one.LongestQuiet) / 60,7:0}  {attempts[0].Name}");
    }

    static bool IsWon(Attempt attempt) => attempt is { IsWon: true, WasInvincible: false };

    static void PrintActions(string name, Attempt[] attempts)
    {
        var actions = attempts.SelectMany(static one => one.EnemyActions).GroupBy(static action => action)
            .OrderByDescending(static action => action.Count());
        Console.WriteLine($"""

            Animations and weapons (*) of the enemies in {name}, and in how many of {attempts.Length} attempts they were seen:
            {string.Join(", ", actions.Select(static action => $"{action.Key} {action.Count()}"))}
            """);
    }
}
