namespace Vorlane.Tests;

public sealed class TrialTests
{
    const float FirstRow = 573, RowHeight = 35;

    static readonly string[] keys = ["S", "C", "V", "B", "N", "R", "F", "M", "I", "L", "T", "P"];

    // As developers do: each trial is chosen, all keys are pressed, then its buttons from top to bottom. The last button leads back.
    [Theory]
    [InlineData("Combat", 10)]
    [InlineData("Services", 7)]
    [InlineData("Probes", 9)]
    public void EveryKeyAndButtonOfATrialWorksAndRestoresTheScene(string scene, int count)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", scene), new Platform());
        List<string> errors = [];
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) errors.Add(entry.Text); };
        Frames(run, 200);
        var list = run.App.Scenes.Find<TrialList>()!;
        Assert.Equal(count, list.Trials.Count);
        foreach (var trial in list.Trials)
        {
            list.Choose(trial);
            Frames(run, 70);
            foreach (string key in keys)
            {
                run.Input.Add(new(InputKind.KeyDown, Key: key));
                run.Input.Add(new(InputKind.KeyUp, Key: key));
                Frames(run, 20);
            }
            for (int row = 1; row < 20 && list.Chosen == trial; row++) Click(run, FirstRow + row * RowHeight);
            Assert.True(list.Chosen is null, $"the last button of {trial.Object.Name} doesn't lead back to the list");
            Assert.False(trial.Object.Active);
        }
        Frames(run, 300);
        Assert.Equal([], errors);
        Assert.Equal(new SceneryParts(), run.App.Shared<SceneryParts>());
        Assert.Equal(0, CameraManager.instance!.mainCamera.Lines);
    }

    static void Frames(GameSession run, int count)
    {
        for (int i = 0; i < count; i++) run.RunFrame();
    }

    static void Click(GameSession run, float y)
    {
        var position = new Vector2(60 / 1920f, 1 - y / 1080);
        run.Input.Add(new(InputKind.Press, position));
        Frames(run, 1);
        run.Input.Add(new(InputKind.Release, position));
        Frames(run, 4);
    }
}
