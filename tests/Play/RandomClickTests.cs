using Skarn.Nuva.Local;

namespace Vorlane.Tests;

/// <summary>Clicks on random controls, from the title to the campfires and back, while the services fail again and again.</summary>
[Trait("Speed", "Slow")]
public sealed class RandomClickTests : GameRunTestBase
{
    const int Length = 60 * 60 * 10, LongestWait = 60 * 50;

    static readonly string[] outside =
        ["", "", "", "offline", "refused", "silent", "taken-over", "unreadable", "overtime", "service-offline", "service-silent"];

    int since; // frames in which there was nothing to do

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void RandomClicksNeverCauseErrorsOrDeadEnds(uint seed)
    {
        var random = new RandomSource(seed);
        for (int frames = 0; frames < Length; frames += 30)
        {
            if (run.IsOver) Begin();
            if (random.Chance(.05f)) run.Input.Add(new(InputKind.KeyDown, Key: "Escape"));
            else if (random.Chance(.05f)) SimulatedFailures.Set(random.Pick(outside));
            else if (random.Chance(.01f)) new EventHelper().fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Fall);
            else if (Controls() is { Count: > 0 } controls) Click(PlaceOf(random.Pick(controls)));
            Play(random.Range(1, 60));
            since = IsAnythingToDo() ? 0 : since + 30;
            Assert.True(since < LongestWait, $"There has been nothing to click since frame {run.App.Clock.Frame - since}");
        }
    }

    void Play(int frames)
    {
        for (; frames > 0 && !run.IsOver; frames--) run.RunFrame();
    }

    void Click(Vector2 position)
    {
        run.Input.Add(new(InputKind.Press, position));
        run.RunFrame();
        run.Input.Add(new(InputKind.Release, position));
    }

    /// <summary>Returns true if players can do something. The title needs a way into the game, and a paused level a menu.</summary>
    static bool IsAnythingToDo()
    {
        var names = Controls().Select(control => control.Object.Name);
        if (App.Current.Find<ScreenFadeController>()?.IsCovering == true) return false;
        return Top?.Type switch
        {
            UIPanelType.StartPanel => names.Any(name => name is "Begin" or "Continue" or "Guest"),
            UIPanelType.InGame => Time.Scale > 0 || names.Contains("Leave"),
            _ => names.Any(),
        };
    }

    static List<Control> Controls() =>
        [.. App.Current.Scenes.Active.Roots.ToArray().SelectMany(root => root.GetAllInChildren<Control>()).Where(control => control.IsInteractable)];

    static Vector2 PlaceOf(Control control)
    {
        var area = control.Get<Box>()!.Area;
        return control.Object.GetInParents<Canvas>()!.Camera!.WorldToViewport(new(control.Object.ToWorld(area.Center), 0));
    }
}
