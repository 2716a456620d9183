namespace Vorlane.Tests;

/// A person can play the scenes from end to end: the bot does.
public sealed class ScenePlayTests(Xunit.Abstractions.ITestOutputHelper output)
{
    [Theory]
    [InlineData(1, 1)]
    public void TheFirstSceneCanBeFinished(int from, uint seed)
    {
        string folder = Directory.CreateTempSubdirectory("vorlane").FullName;
        List<string> faults = [];
        using var run = new Run(Launch.Parse("--level", $"1_Guide:{from}", "--seed", $"{seed}", "--record", Environment.GetEnvironmentVariable("RECORD") ?? Path.Combine(folder, "input")), new Platform());
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add(entry.Text); };
        var bot = new Bot(run.App, seed);
        int level = -1, since = 0, deepLines = 0;
        HashSet<Sword> deepOnes = [];
        for (int frame = 0; frame < 60 * 60 * 12 && faults.Count < 20; frame++)
        {
            bot.Frame();
            run.Frame();
            if (run.App.Scenes.Active.Name == "Hall") break;
            if (frame > 700 && GamePlay.instance?.swordManager is { } sms && deepLines < 60)
                foreach (Sword w in sms.getSwordsSet().Cast<Sword>())
                {
                    float d = (Ground.HighestAt(w.Object.Place.X) ?? 0) - w.Object.Place.Y;
                    bool wasDeep = deepOnes.Contains(w);
                    if (d > .9f != wasDeep) { if (wasDeep) deepOnes.Remove(w); else deepOnes.Add(w); deepLines++; output.WriteLine($"  {frame} {w.Object.Id} depth {d:0.00} {w.fsm?.getStateName()} v {w.Get<Body>()!.Velocity:0} {w.Object.Rotation:0}"); }
                }
            if (frame % 600 == 0 && GamePlay.instance?.swordManager is { } sm)
            {
                var deep = sm.getSwordsSet().Where(w => Ground.HighestAt(w.Object.Place.X) is { } h && w.Object.Place.Y < h - 1.2f && w.Object.Place.Y > h - 12).Select(w => $"{w.Object.Place - new Vector2(0, Ground.HighestAt(w.Object.Place.X)!.Value):0.0} {((Sword)w).CurHolder}").ToArray();
                if (deep.Length > 0) output.WriteLine($"frame {frame} deep: {string.Join("; ", deep)}");
                foreach (var e in GamePlay.instance.enemyManager.getEnemySet()) output.WriteLine($"   {e.Object.Name} {e.Object.Place:0.0} health {e.Get<StatusHealth>()?.curHealth}");
            }
            int now = GameManager.Instance.CurJumpLevel.LevelIndex;
            if (now != level)
            {
                output.WriteLine($"level {now} at {frame / 60f:0.0} s, health {GamePlay.instance?.hero?.curHealth}");
                (level, since) = (now, frame);
            }
            if (frame - since > 60 * 150) { output.WriteLine($"stuck in {level}: {GamePlay.instance?.taskManager?.getCurTask()?.Object} {GamePlay.instance?.taskManager?.getCurTask()?.GetType().Name}, hero {GamePlay.instance?.hero?.Object.Place} {GamePlay.instance?.hero?.curHealth}, {GamePlay.instance?.enemyManager.getActorNum()} enemies"); foreach (Sword w in GamePlay.instance!.swordManager.getSwordsSet().Cast<Sword>()) output.WriteLine($"   {w.Object.Place:0.0} {w.fsm?.getStateName()} {w.CurHolder}"); break; }
        }
        Directory.Delete(folder, true);
        foreach (var g in faults.GroupBy(f => f)) output.WriteLine($"{g.Count()} x {g.Key}");
        Assert.Equal("Hall", run.App.Scenes.Active.Name);
    }
}
