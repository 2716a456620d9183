using static Vorlane.CommonEvent;

namespace Vorlane;

/// The developers' panel: what stands in UI_GMTools.Commands.cs, how fast time passes, and all scenes. The level rests while it is open.
public sealed partial class UI_GMTools
{
    const int Columns = 5, SceneColumns = 3;
    const float ButtonWidth = 236, ChoiceWidth = 380, SceneWidth = 187, Size = 21, RowHeight = 40, SceneSize = 16;

    static readonly float[] speeds = [0, .1f, .25f, .5f, 1, 2];

    readonly App app;
    readonly Overlay overlay;
    readonly LogWindowNew log;
    readonly Inspector inspector;
    readonly List<GMButton> buttons = [];
    readonly List<GMChoice> choices = [];
    readonly StreamParamDebug streamParams = new();
    readonly CollisionEditor collisions = new();
    readonly SideDecoratorPanel sides = new();
    string[] scenes = [];

    public UI_GMTools(App app, Overlay overlay, LogWindowNew log, Inspector inspector)
    {
        (this.app, this.overlay, this.log, this.inspector) = (app, overlay, log, inspector);
        AddCommands();
        AddChoices();
    }

    public IEnumerable<GMButton> Buttons => buttons;
    public bool IsShowing { get; private set; }

    void AddButton(string name, Action callback, string name02 = "") => buttons.Add(new(name, name02, callback));

    void AddSwitch(string name01, string name02, Action<bool> turn, bool isOn = true) => buttons.Add(new(name01, name02, () => turn(isOn = !isOn)));

    public void Show()
    {
        IsShowing = true;
        scenes = [.. app.Content.Folder.Scenes];
        new EventHelper().fireEvent(ID.onPauseGame, true);
    }

    public void Hide()
    {
        IsShowing = false;
        if (GamePlay.instance is not { } level) return;
        new EventHelper().fireEvent(ID.onPauseGame, false);
        level.metronome.resume();
    }

    // ---- how it looks

    public void Draw()
    {
        var tools = app.Tools;
        float size = tools.Size;
        if (collisions.Draw(tools) || sides.Draw(tools)) return;
        tools.Size = Size;
        using (tools.Area(40, 96, (ButtonWidth + 8) * Columns)) DrawButtons(tools);
        float below = 160 + (buttons.Count + Columns - 1) / Columns * RowHeight;
        using (tools.Area(40, below, ChoiceWidth + 80))
            foreach (var choice in choices) Draw(tools, choice);
        streamParams.Draw(tools, 560, below, 330);
        using (tools.Area(1316, 96, (SceneWidth + 8) * SceneColumns)) DrawScenes(tools);
        tools.Size = size;
    }

    void DrawButtons(Tools tools)
    {
        tools.Label($"{ConfigManager.Instance.Version}  存档 {(HasSave ? User.GetUserInfo()!.Version : 0)}");
        for (int i = 0; i < buttons.Count; i += Columns)
            using (tools.Row())
                foreach (var button in buttons.Skip(i).Take(Columns))
                    if (tools.Button(button.Text, ButtonWidth)) Do(button.Click);
    }

    void Draw(Tools tools, GMChoice choice)
    {
        using (tools.Row())
        {
            if (tools.Button("-")) choice.Step(-1);
            if (tools.Button("+")) choice.Step(1);
            if (tools.Button(choice.Text, ChoiceWidth)) Do(choice.Take);
        }
    }

    /// One that fails, such as a mail that nobody takes, does not end the game.
    void Do(Action command)
    {
        try
        {
            command();
        }
        catch (Exception fault)
        {
            app.Journal.Fault(fault);
        }
    }

    void DrawScenes(Tools tools)
    {
        tools.Label($"时间 {app.Clock.Scale:0.##}");
        using (tools.Row())
            foreach (float speed in speeds)
                if (tools.Button($"{speed:0.##}")) app.Clock.Scale = speed;
        tools.Size = SceneSize;
        for (int i = 0; i < scenes.Length; i += SceneColumns)
            using (tools.Row())
                foreach (string scene in scenes.Skip(i).Take(SceneColumns))
                    if (tools.Button(scene, SceneWidth)) GoTo(scene);
    }

    /// A scene of the story begins as the map would begin it.
    void GoTo(string scene)
    {
        IsShowing = false;
        GameManager.Instance.ForgetLevelBeforeGuide();
        if (ConfigManager.Instance.LevelSceneConfigDic.Values.SelectMany(static chapter => chapter).FirstOrDefault(config => config.LevelSceneName == scene) is { } known)
            HallSceneMain.GoTo(new(known.ChapterType, scene, 0));
        else ScreenManager.Instance.StartRoutine(ScreenManager.Instance.LoadSceneByAddress(scene));
    }
}
