namespace Vorlane.Curve;

/// Won in how many tries, and in how many runs within four; falls in a run; seconds, health at the beginning, health lost, energy left,
/// enemies at once, and the longest time without any.
static class Table
{
    public static void Print(Watch[] watches, bool isStory)
    {
        var levels = watches.SelectMany(static watch => watch.Tries).GroupBy(static pair => pair.Key, static pair => pair.Value)
            .OrderBy(static level => level.Key).ToArray();
        Console.WriteLine($"{"",-24}{"won",9}{"in 4",7}{"falls",7}{"s",6}{"health",8}{"lost",6}{"energy",8}{"bodies",8}{"still",7}");
        foreach (var chapter in levels.GroupBy(static level => level.Key.Item1))
        {
            foreach (var scene in chapter.GroupBy(static level => level.Key.Name))
            {
                if (isStory) Console.WriteLine($"{scene.Key,-40}{Falls(scene.SelectMany(static level => level), watches.Length),7:0.0}");
                foreach (var level in scene.Where(static level => level.Any(static tries => tries.Any(static one => one.Fight > 0)))) Row(level);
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
        double bodies = tries.Sum(static one => one.Bodies) / Math.Max(1.0, tries.Sum(static one => one.Fight));
        Console.WriteLine(
            $"  {level.Key.Name + ":" + level.Key.Level,-23}{tries.Count(IsWon) + "/" + tries.Length,8}{soon,7}{Falls(level, level.Count()),7:0.0}"
            + $"{won.Average(static one => one.Frames) / 60,6:0}{tries.Average(static one => one.Health),8:0}"
            + $"{won.Average(static one => one.Lost),6:0}{won.Average(static one => one.Energy),8:0.0}"
            + $"{bodies,8:0.0}{won.Average(static one => one.Still) / 60,7:0}  {tries[0].Name}");
    }

    static bool IsWon(Try one) => one is { IsWon: true, IsCarried: false };

    /// What was seen of those who fought there, and in how many tries.
    static void Arts(string name, Try[] tries)
    {
        var arts = tries.SelectMany(static one => one.Arts).GroupBy(static art => art).OrderByDescending(static art => art.Count());
        Console.WriteLine($"{name}, {tries.Length} tries: {string.Join(", ", arts.Select(static art => $"{art.Key} {art.Count()}"))}");
    }
}
