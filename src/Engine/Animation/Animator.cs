namespace Vorlane.Engine;

/// <summary>
/// Implemented by components that are notified when an animator on the same object changes its state, even while the components
/// are disabled.
/// </summary>
public interface IStateListener
{
    /// <summary>
    /// Called when the animator starts a state, also if it starts the same one again. layer: index of the animator's layer, 0 is
    /// the lowest.
    /// </summary>
    void OnStateEntered(Animator animator, int layer, string state);

    /// <summary>
    /// Called when the animator leaves a state, right before OnStateEntered for the next one. If a state starts again, it is left
    /// first. A disabled animator stays in its state, and leaves it only when it is enabled again. layer: index of the animator's
    /// layer, 0 is the lowest.
    /// </summary>
    void OnStateLeft(Animator animator, int layer, string state);
}

/// <summary>
/// Plays motions on a figure or a keyframe player as a state machine. Gameplay sets numbers, switches and triggers; the
/// transitions in Plan decide which state follows.
/// </summary>
public sealed class Animator : Component, IValidatable
{
    /// <summary>The file with the states and transitions.</summary>
    [Authored(Main = true)] public AnimatorDefinition Plan = null!;

    /// <summary>Playback speed of all layers, normally 1.</summary>
    [Authored] public float Speed = 1;

    /// <summary>If true, the animator runs at normal speed even while the game is in slow motion or paused.</summary>
    [Authored] public bool Unscaled;

    IAnimationTarget? motions;
    AnimatorLayer[] layers = [];

    // Null while no motion is being led to a target.
    TargetMatch? match;

    /// <summary>Raised when playback passes a named event in the motion of a layer's present state. The argument is the event's name.</summary>
    public event Action<string>? EventReached;

    AnimatorParameters Values => field ??= new(Plan);
    Action<string> Happens => field ??= name => EventReached?.Invoke(name);

    /// <summary>Finds the figure or keyframe player to animate, on the object or below it, and logs motions that are missing there.</summary>
    protected override void Wake()
    {
        motions = Object.GetInChildren<IAnimationTarget>(withInactive: true);
        if (motions is null) App.Current.Journal.Error($"{Object} has an Animator, but no Figure or KeyframePlayer for it to animate.");
        else layers =
            [.. Plan.Layers.Where(definition => definition.States.Length > 0).Select(definition => new AnimatorLayer(definition, Values, motions))];
        foreach (string motion in Plan.Motions)
            if (LengthOf(motion) == 0) App.Current.Journal.Warn($"{Object} has no motion '{motion}', which its Animator needs.");
    }

    /// <summary>
    /// Returns an error message for each motion that the states need but the figure lacks. Always empty if the animator moves a
    /// keyframe player.
    /// </summary>
    public IEnumerable<string> FindErrors() =>
        (Object.GetInChildren<IAnimationTarget>(withInactive: true) as Figure)?.FaultsOf(Plan?.Motions ?? []) ?? [];

    /// <summary>Starts all layers in their first states and resets all triggers, also when the animator is enabled again.</summary>
    protected override void OnEnabled()
    {
        Values.ResetTriggers();
        for (int i = 0; i < layers.Length; i++) Enter(i, layers[i].First, fade: 0);
    }

    /// <summary>Takes transitions whose conditions hold, advances the motions, and sets the pose of the figure or keyframe player.</summary>
    protected override void Animate()
    {
        if (motions is null) return;
        float seconds = (Unscaled ? Time.UnscaledDelta : Time.Delta) * Speed;
        for (int i = 0; i < layers.Length && seconds > 0; i++)
        {
            if (layers[i].TakeTransition() is { } transition) Enter(i, transition.To, transition.To.Fade);
            layers[i].Advance(seconds, Happens);
        }
        if (match?.Update(State(), PartPlayed()) == false) match = null;
        motions.BeginPose();
        foreach (var layer in layers) layer.AddToPose();
    }

    // ---- values

    /// <summary>Sets a trigger. It stays set until a transition uses it, ResetTrigger is called, or the animator is enabled again.</summary>
    public void SetTrigger(string name) => Values.SetTrigger(name);

    /// <summary>Clears a trigger that no transition has used yet.</summary>
    public void ResetTrigger(string name) => Values[name] = 0;

    /// <summary>Returns the value of a number, or 1 for a switch that is on. 0 if it has never been set.</summary>
    public float GetNumber(string name) => Values[name];

    /// <summary>Sets a number, which transitions test and which can choose within a blend of motions.</summary>
    public void SetNumber(string name, float value) => Values[name] = value;

    /// <summary>Turns a switch on or off. Transitions test it with "name" or "!name".</summary>
    public void SetSwitch(string name, bool isOn) => Values[name] = isOn ? 1 : 0;

    // ---- states

    /// <summary>
    /// Starts a state at once, whatever the transitions say. fade: seconds of the crossfade, 0 for none. layer: index of the
    /// layer, 0 is the lowest. time: where in its motion the state begins, from 0 to 1. Logs a warning if the layer has no such
    /// state. Enabling the animator later returns it to its first state.
    /// </summary>
    public void Play(string state, float fade = 0, int layer = 0, float time = 0)
    {
        if (Layer(layer)?.Find(state) is { } found) Enter(layer, found, fade, time);
        else App.Current.Journal.Warn($"Animator '{Plan.Key}' has no state '{state}' in layer {layer}.");
    }

    /// <summary>Returns the name of a layer's present state, or null if the layer has not started. layer: 0 is the lowest.</summary>
    public string? State(int layer = 0) => Layer(layer)?.State?.Name;

    /// <summary>
    /// Returns how much of the motion has been played in a layer's present state: 1 is its end. Keeps growing after that, also
    /// for loops. layer: 0 is the lowest.
    /// </summary>
    public float PartPlayed(int layer = 0) => Layer(layer)?.Progress ?? 0;

    /// <summary>
    /// Moves the object to a position in the world during the present motion of the lowest layer. begin and end: when the object
    /// starts and arrives, as fractions of the motion's length. If the state changes before the end, the object stops where it
    /// is.
    /// </summary>
    public void MatchTarget(Vector2 position, float begin, float end) => match = new(Object, State(), position, begin, end);

    /// <summary>True from a call of MatchTarget until the object has arrived, or the state has changed.</summary>
    public bool IsMatchingTarget => match is not null;

    /// <summary>Returns the duration of any motion in seconds at speed 1, or 0 if there is none of this name.</summary>
    public float LengthOf(string motion) => motions?.LengthOf(motion) ?? 0;

    AnimatorLayer? Layer(int index) => (uint)index < layers.Length ? layers[index] : null;

    void Enter(int index, StateDefinition state, float fade, float time = 0)
    {
        string? previous = State(index);
        layers[index].Enter(state, fade, time);
        if (previous is not null) Tell(index, previous, entered: false);
        Tell(index, state.Name, entered: true);
    }

    void Tell(int layer, string state, bool entered)
    {
        for (int i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is not IStateListener listener) continue;
            if (entered) listener.OnStateEntered(this, layer, state);
            else listener.OnStateLeft(this, layer, state);
        }
    }
}
