namespace Vorlane;

/// A command of the developers' panel. One with two names says what its next click will do.
public sealed class GMButton(string name01, string name02, Action callback)
{
    bool flag;

    public string Text => flag ? name02 : name01;

    public void Click()
    {
        flag = !flag && name02.Length > 0;
        callback();
    }
}

/// Something that takes one of several values: a number, or the name of a record.
public sealed class GMChoice(string name, Func<IReadOnlyList<string>> options, Action<string> callback)
{
    int index;

    public string Text => options() is { Count: > 0 } all ? $"{name} {all[index % all.Count]}" : name;

    public void Step(int by)
    {
        if (options() is { Count: > 0 } all) index = (index + by + all.Count) % all.Count;
    }

    public void Take()
    {
        if (options() is { Count: > 0 } all) callback(all[index % all.Count]);
    }
}
