namespace Vorlane;

/// A command of the developers' panel.
public abstract class GMCommand
{
    public abstract float WidthIn(Tools tools);

    /// True in the frame in which it is clicked.
    public abstract bool Draw(Tools tools);

    public abstract void Click();
}

/// One with two names says what its next click will do.
public sealed class GMButton(string name01, string name02, Action callback) : GMCommand
{
    bool flag;

    /// Decides on the name, for what can also be changed elsewhere.
    public Func<bool>? IsOn { get; init; }

    public string Text => IsOn?.Invoke() ?? flag ? name02 : name01;

    public override void Click()
    {
        flag = !flag && name02.Length > 0;
        callback();
    }

    /// As wide as the longer name, so that others keep their places.
    public override float WidthIn(Tools tools) => Math.Max(tools.WidthOf(name01), tools.WidthOf(name02));

    public override bool Draw(Tools tools) => tools.Button(Text, WidthIn(tools));
}

/// Takes what is written beside its name.
public sealed class GMField(string name, string text, Action<TextEdit> callback) : GMCommand
{
    const float Width = 84;

    public TextEdit Edit { get; } = new(text);

    public override void Click() => callback(Edit);

    public override float WidthIn(Tools tools) => Width + tools.WidthOf(name);

    public override bool Draw(Tools tools)
    {
        bool isClicked = tools.Button(name);
        tools.Join();
        return tools.Field(Edit, Width) || isClicked;
    }
}

/// Takes one of several.
public sealed class GMChoice(string name, Func<IReadOnlyList<string>> options, Action<string> callback) : GMCommand
{
    const float Width = 184;

    int index;

    public override void Click()
    {
        if (index < options().Count) callback(options()[index]);
    }

    public override float WidthIn(Tools tools) => Width + tools.WidthOf(name);

    public override bool Draw(Tools tools)
    {
        bool isClicked = tools.Button(name);
        tools.Join();
        tools.Choice(ref index, options(), Width);
        return isClicked;
    }
}

/// Any level of any scene.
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

    public override float WidthIn(Tools tools) => SceneWidth + LevelWidth + tools.WidthOf(Enter);

    public override bool Draw(Tools tools)
    {
        bool isClicked = tools.Button(Enter);
        tools.Join();
        if (tools.Choice(ref scene, scenes, SceneWidth) || levels.Length == 0)
            (levels, level) = ([.. LevelNames.Of(scenes[scene]).Select(static (name, index) => $"{index} {name}")], 0);
        tools.Join();
        tools.Choice(ref level, levels, LevelWidth);
        return isClicked;
    }
}
