using System.Runtime.CompilerServices;

namespace Vorlane.Tests;

/// <summary>Tests that content keeps what saves refer to: levels by their order, objects by name, class and position.</summary>
public sealed class SaveCompatibilityTests
{
    // KeptInSaves.txt may only grow. Its lines stay as they are, and new levels follow the last one of their scene.
    [Fact]
    public void ContentKeepsEverythingThatSavesReferTo()
    {
        using var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly));
        string[] there = [.. app.Content.Tables<LevelSceneConfig>().SelectMany(scene => In(scene, app))];
        var lost = File.ReadLines(Path.Combine(Here(), "KeptInSaves.txt"))
            .Where(kept => !there.Any(now => now == kept || now.StartsWith(kept + " ", StringComparison.Ordinal)));
        Assert.True(!lost.Any(),
            "Old saves refer to these entries, which content no longer has, or not in the same order:\n" + string.Join("\n", lost));
    }

    static IEnumerable<string> In(LevelSceneConfig scene, App app)
    {
        yield return $"{scene.LevelSceneName}: {string.Join(' ', scene.LevelConfigs.Select(static level => level.Name))}";
        foreach (var level in app.Content.FindPrefab("scenes/" + scene.LevelSceneName)!.Copy()!.GetAllInChildren<LevelData>(withInactive: true))
            foreach (var kept in level.Object.GetAllInChildren<Component>(withInactive: true).Where(PersistentId.IsUsedInSaves))
                yield return $"{scene.LevelSceneName} {level.Object.Name} {kept.GetType().Name} {kept.Object.Name} {PersistentId.Calculate(kept)}";
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
