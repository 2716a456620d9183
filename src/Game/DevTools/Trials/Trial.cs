namespace Vorlane;

/// <summary>
/// A test that developers run by hand, with keys and buttons. It is active only while it is chosen in its TrialList, and undoes
/// its changes when it ends.
/// </summary>
public abstract class Trial : Component
{
    /// <summary>The text that developers see while the trial runs, such as its state and its keys.</summary>
    public abstract string StatusText { get; }

    /// <summary>Draws the trial's buttons and handles clicks. Called in every frame while the trial runs.</summary>
    public virtual void Buttons(ImmediateGui gui) { }

    /// <summary>Returns whether the key with this name, such as "R", was pressed in this frame.</summary>
    protected static bool pressed(string key) => App.Current.Input.WentDown(key);
}
