namespace Vorlane;

/// <summary>
/// A test that developers run by hand, with keys and buttons. It is active only while it is chosen in its <see cref="TrialList"/>, and
/// undoes its changes when it ends.
/// </summary>
public abstract class Trial : Component
{
    /// <summary>The text shown while the trial runs: its state and its keys.</summary>
    public abstract string StatusText { get; }

    /// <summary>Draws the trial's buttons.</summary>
    public virtual void Buttons(ImmediateGui gui) { }

    protected static bool pressed(string key) => App.Current.Input.WentDown(key);
}
