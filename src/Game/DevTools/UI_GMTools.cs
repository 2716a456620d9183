using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The developer panel (F4): the speed of time, any level of any scene, and many commands. While the panel is open, the level's
/// script and beat are paused, but time goes on.
/// </summary>
public sealed partial class UI_GMTools
{
    const float Size = 21, Width = 1816, TitleRoom = 62;

    static readonly float[] speeds = [0, .1f, .25f, .5f, 1, 2];

    readonly App app;
    readonly Overlay overlay;
    readonly LogWindowNew log;
    readonly Inspector inspector;
    readonly List<(string Title, List<GMCommand> Commands)> sections = [];
    readonly StreamParamDebug streamParams = new();
    readonly CollisionEditor collisions = new();
    readonly SideDecoratorPanel sides = new();
    bool isShowingPerformanceFit, wasBeating; // wasBeating: the beat was running before the panel opened

    public UI_GMTools(App app, Overlay overlay, LogWindowNew log, Inspector inspector)
    {
        (this.app, this.overlay, this.log, this.inspector) = (app, overlay, log, inspector);
        Level = new(app);
        AddCommands();
    }

    /// <summary>The commands for the running level.</summary>
    public DebugPanel Level { get; }

    /// <summary>All commands of the panel.</summary>
    public IEnumerable<GMCommand> Commands => sections.SelectMany(static section => section.Commands);

    /// <summary>True while the panel is open.</summary>
    public bool IsShowing { get; private set; }

    // ---- filling the sections

    void AddSection(string title) => sections.Add((title, []));
    void Add(GMCommand command) => sections[^1].Commands.Add(command);

    void AddButton(string name, Action callback, string name02 = "") => Add(new GMButton(name, name02, callback));
    void AddSwitch(string name01, string name02, Action<bool> set, bool isOn = true) => Add(new GMButton(name01, name02, () => set(isOn = !isOn)));
    void AddChoice(string name, Func<IReadOnlyList<string>> options, Action<string> take) => Add(new GMChoice(name, options, take));

    // Text that isn't a whole number is ignored.
    void AddNumber(string name, int defaultValue, Action<int> take) =>
        Add(new GMField(name, $"{defaultValue}", edit => { if (edit.Number is { } number) take(number); }));

    // ---- opening and closing

    /// <summary>Opens the panel, and pauses the level's script and beat. Time goes on.</summary>
    public void Show()
    {
        IsShowing = true;
        wasBeating = GamePlay.instance?.metronome is { isPaused: false };
        new EventHelper().fireEvent(ID.onPauseGame, true);
    }

    /// <summary>Closes the panel and resumes the level. Also starts the level's beat again if it was running before the panel was opened.</summary>
    public void Hide()
    {
        IsShowing = false;
        if (GamePlay.instance is not { } level) return;
        new EventHelper().fireEvent(ID.onPauseGame, false);
        if (wasBeating) level.metronome?.resume(); // null while the level loads
    }

    /// <summary>Draws the panel and handles its controls. While it is closed, draws only the tools that were switched on in it.</summary>
    public void Draw()
    {
        var gui = app.Tools;
        if (!IsShowing)
        {
            Level.Draw();
            if (isShowingPerformanceFit) UiPerformanceFit.Draw(gui);
            return;
        }
        float size = gui.Size;
        if (collisions.Draw(gui) || sides.Draw(gui)) return;
        gui.Size = Size;
        float below;
        using (gui.Area(52, 44, Width))
        {
            DrawTime(gui);
            foreach (var (title, commands) in sections) Draw(gui, title, commands);
            below = gui.Reserve(0, 0).Y;
        }
        streamParams.Draw(gui, 52, below + 30, 330);
        gui.Size = size;
    }

    void DrawTime(ImmediateGui gui)
    {
        using (gui.Row("时间", TitleRoom))
        {
            foreach (float speed in speeds)
                if (gui.Button($"{speed:0.##}")) app.Clock.Scale = speed;
            gui.Label($"现为 {app.Clock.Scale:0.##}    版本 {ConfigManager.Instance.Version}    存档 {(HasSave ? User.GetUserInfo()!.Version : 0)}");
        }
    }

    void Draw(ImmediateGui gui, string title, List<GMCommand> commands)
    {
        using (gui.Row(title, TitleRoom))
            foreach (var command in commands)
            {
                gui.WrapIfNeeded(command.WidthIn(gui));
                if (command.Draw(gui)) Do(command.Click);
            }
    }

    // If a command fails, e.g. because a mail can't be sent, the exception is logged and the game goes on.
    void Do(Action command)
    {
        try
        {
            command();
            app.Find<LayerRenderMgr>()?.RedrawBackground(); // the command may have changed the background
        }
        catch (Exception fault)
        {
            app.Journal.Exception(fault);
        }
    }

    /// <summary>Closes the panel and enters a level. Scenes of the story start as if chosen on the map, all others directly.</summary>
    internal void OnLevelButton(string sceneName, int levelIndex)
    {
        IsShowing = false;
        GameManager.Instance.ForgetGuideScene();
        if (LevelNames.ConfigOf(sceneName) is not null)
        {
            HallSceneMain.StartAt(sceneName, levelIndex);
            return;
        }
        GameManager.Instance.SetCurJumpLevel(new(ChapterType.None, "", levelIndex));
        ScreenManager.Instance.StartRoutine(ScreenManager.Instance.LoadSceneByAddress(sceneName));
    }
}
