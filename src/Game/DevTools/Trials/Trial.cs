namespace Vorlane;

/// Something to try by itself, with keys and buttons. It is on only while it is chosen in its list, and leaves all as it was.
public abstract class Trial : Component
{
    /// What it shows, and the keys that it hears.
    public abstract string Says { get; }

    public virtual void Buttons(Tools tools) { }

    protected static bool pressed(string key) => App.Current.Input.WentDown(key);
}
