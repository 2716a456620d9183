namespace Vorlane;

/// <summary>A command in the developer panel.</summary>
public abstract class GMCommand
{
    public abstract float WidthIn(ImmediateGui gui);

    /// <summary>Draws the command. Returns true if it was clicked in this frame.</summary>
    public abstract bool Draw(ImmediateGui gui);

    public abstract void Click();
}

/// <summary>A button. Two names alternate with each click, so that the name tells what the next click does.</summary>
public sealed class GMButton(string name01, string name02, Action callback) : GMCommand
{
    bool flag;

    /// <summary>If set, decides which name is shown: the second one while this returns true. For states that can also change elsewhere.</summary>
    public Func<bool>? IsOn { get; init; }

    public string Text => IsOn?.Invoke() ?? flag ? name02 : name01;

    public override void Click()
    {
        flag = !flag && name02.Length > 0;
        callback();
    }

    // As wide as the longer name, so that the buttons after this one don't move.
    public override float WidthIn(ImmediateGui gui) => Math.Max(gui.WidthOf(name01), gui.WidthOf(name02));

    public override bool Draw(ImmediateGui gui) => gui.Button(Text, WidthIn(gui));
}

/// <summary>A command with a text field.</summary>
public sealed class GMField(string name, string text, Action<TextEdit> callback) : GMCommand
{
    const float Width = 84;

    public TextEdit Edit { get; } = new(text);

    public override void Click() => callback(Edit);

    public override float WidthIn(ImmediateGui gui) => Width + gui.WidthOf(name);

    public override bool Draw(ImmediateGui gui)
    {
        bool isClicked = gui.Button(name);
        gui.Join();
        return gui.Field(Edit, Width) || isClicked;
    }
}

/// <summary>A command with a list of options.</summary>
public sealed class GMChoice(string name, Func<IReadOnlyList<string>> options, Action<string> callback) : GMCommand
{
    const float Width = 184;

    int index;

    public override void Click()
    {
        if (index < options().Count) callback(options()[index]);
    }

    public override float WidthIn(ImmediateGui gui) => Width + gui.WidthOf(name);

    public override bool Draw(ImmediateGui gui)
    {
        bool isClicked = gui.Button(name);
        gui.Join();
        gui.Choice(ref index, options(), Width);
        return isClicked;
    }
}

/// <summary>A command with lists of all scenes and their levels.</summary>
public sealed class GMLevel : GMCommand
{
    const string Enter = "进入";
    const float SceneWidth = 220, LevelWidth = 190;

    readonly Action<string, int> enter;
    readonly string[] scenes = [.. App.Current.Content.Folder.Scenes];
    string[] levels = [];
    int scene, level;

    public GMLevel(Action<string, int> enter)
    {
        this.enter = enter;
        scene = Math.Max(Array.IndexOf(scenes, App.Current.Scenes.Active.Name), 0);
    }

    public override void Click() => enter(scenes[scene], level);

    public override float WidthIn(ImmediateGui gui) => SceneWidth + LevelWidth + gui.WidthOf(Enter);

    public override bool Draw(ImmediateGui gui)
    {
        bool isClicked = gui.Button(Enter);
        gui.Join();
        if (gui.Choice(ref scene, scenes, SceneWidth) || levels.Length == 0)
            (levels, level) = ([.. LevelNames.Of(scenes[scene]).Select(static (name, index) => $"{index} {name}")], 0);
        gui.Join();
        gui.Choice(ref level, levels, LevelWidth);
        return isClicked;
    }
}
