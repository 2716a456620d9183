namespace Vorlane;

/// <summary>A command in the developer panel (F4), with its controls.</summary>
public abstract class GMCommand
{
    /// <summary>Returns the width of the command's controls, so that the panel knows when to begin a new line.</summary>
    public abstract float WidthIn(ImmediateGui gui);

    /// <summary>Draws the command's controls. Returns true if the command was chosen in this frame; the panel then calls Click.</summary>
    public abstract bool Draw(ImmediateGui gui);

    /// <summary>Executes the command. The panel calls this after Draw has returned true.</summary>
    public abstract void Click();
}

/// <summary>
/// A command with a single button. name01: the button's text. callback: called by each click. If name02 isn't empty, the button
/// alternates between both texts, so that it says what the next click does.
/// </summary>
public sealed class GMButton(string name01, string name02, Action callback) : GMCommand
{
    bool flag;

    /// <summary>Tells which text the button shows: the second one while this function returns true. If null, each click changes the text.</summary>
    public Func<bool>? IsOn { get; init; }

    /// <summary>The text that the button shows now.</summary>
    public string Text => IsOn?.Invoke() ?? flag ? name02 : name01;

    /// <summary>Calls the function of the button. If the button has two names, shows the other one from now on.</summary>
    public override void Click()
    {
        flag = !flag && name02.Length > 0;
        callback();
    }

    /// <summary>Returns the width of the button. A button with two texts is always as wide as the longer one.</summary>
    public override float WidthIn(ImmediateGui gui) => Math.Max(gui.WidthOf(name01), gui.WidthOf(name02));

    /// <summary>Draws the button. Returns true if it was clicked in this frame.</summary>
    public override bool Draw(ImmediateGui gui) => gui.Button(Text, WidthIn(gui));
}

/// <summary>
/// A command with a button and a text field. name: the button's text. text: what the field contains at first. callback receives
/// the field when the command is executed.
/// </summary>
public sealed class GMField(string name, string text, Action<TextEdit> callback) : GMCommand
{
    const float Width = 84;

    /// <summary>The text field, with the text that the developer has entered.</summary>
    public TextEdit Edit { get; } = new(text);

    /// <summary>Calls the function of the command with the text in the field.</summary>
    public override void Click() => callback(Edit);

    /// <summary>Returns the width of the button and the field.</summary>
    public override float WidthIn(ImmediateGui gui) => Width + gui.WidthOf(name);

    /// <summary>Draws the button and the field. Returns true if the button was clicked or the text was confirmed.</summary>
    public override bool Draw(ImmediateGui gui)
    {
        bool isClicked = gui.Button(name);
        gui.SkipGap();
        return gui.Field(Edit, Width) || isClicked;
    }
}

/// <summary>
/// A command with a button and a list of options. name: the button's text. options returns the texts of the list. callback
/// receives the selected one when the command is executed.
/// </summary>
public sealed class GMChoice(string name, Func<IReadOnlyList<string>> options, Action<string> callback) : GMCommand
{
    const float Width = 184;

    int index;

    /// <summary>Calls the function of the command with the selected option. Does nothing if there are no options.</summary>
    public override void Click()
    {
        if (index < options().Count) callback(options()[index]);
    }

    /// <summary>Returns the width of the button and the list.</summary>
    public override float WidthIn(ImmediateGui gui) => Width + gui.WidthOf(name);

    /// <summary>Draws the button and the list. Returns true if the button was clicked.</summary>
    public override bool Draw(ImmediateGui gui)
    {
        bool isClicked = gui.Button(name);
        gui.SkipGap();
        gui.Choice(ref index, options(), Width);
        return isClicked;
    }
}

/// <summary>A command that enters any level: a button with lists of all scenes and their levels.</summary>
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

    /// <summary>Enters the selected level.</summary>
    public override void Click() => enter(scenes[scene], level);

    /// <summary>Returns the width of the button and both lists.</summary>
    public override float WidthIn(ImmediateGui gui) => SceneWidth + LevelWidth + gui.WidthOf(Enter);

    /// <summary>Draws the button and both lists. Returns true if the button was clicked.</summary>
    public override bool Draw(ImmediateGui gui)
    {
        bool isClicked = gui.Button(Enter);
        gui.SkipGap();
        if (gui.Choice(ref scene, scenes, SceneWidth) || levels.Length == 0)
            (levels, level) = ([.. LevelNames.InScene(scenes[scene]).Select(static (name, index) => $"{index} {name}")], 0);
        gui.SkipGap();
        gui.Choice(ref level, levels, LevelWidth);
        return isClicked;
    }
}
