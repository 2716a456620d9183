namespace Vorlane.Engine;

/// Is told when an animator on the same object changes its state.
public interface IStateListener
{
    void OnStateEntered(Animator animator, int layer, string state);
    void OnStateLeft(Animator animator, int layer, string state);
}

/// Moves a figure, or keyframe clips, by states and the ways between them. Play sets values and pulls triggers; the plan says what follows.
public sealed class Animator : Component, IChecksItself
{
    [Authored(Main = true)] public AnimatorPlan Plan = null!;
    [Authored] public float Speed = 1;

    /// Goes on while play stands still.
    [Authored] public bool Unscaled;

    IMotions? motions;
    AnimatorLayer[] layers = [];
    TargetMatch? match;

    /// A named moment of the present state's motion has come.
    public event Action<string>? Happened;

    AnimatorValues Values => field ??= new(Plan);
    Action<string> Happens => field ??= name => Happened?.Invoke(name);

    protected override void Wake()
    {
        motions = Object.GetInChildren<IMotions>(withInactive: true);
        if (motions is null) App.Current.Journal.Error($"{Object} has an animator, but nothing for it to move.");
        else layers = [.. Plan.Layers.Where(plan => plan.States.Length > 0).Select(plan => new AnimatorLayer(plan, Values, motions))];
        foreach (string motion in Plan.Motions)
            if (LengthOf(motion) == 0) App.Current.Journal.Warn($"{Object} has no motion '{motion}' for its animator.");
    }

    public IEnumerable<string> Faults() => (Object.GetInChildren<IMotions>(withInactive: true) as Figure)?.FaultsOf(Plan?.Motions ?? []) ?? [];

    /// Whenever it is switched on, it begins anew in its first states.
    protected override void OnEnabled()
    {
        Values.ResetTriggers();
        for (int i = 0; i < layers.Length; i++) Enter(i, layers[i].First, fade: 0);
    }

    protected override void Animate()
    {
        if (motions is null) return;
        float seconds = (Unscaled ? Time.UnscaledDelta : Time.Delta) * Speed;
        for (int i = 0; i < layers.Length && seconds > 0; i++)
        {
            if (layers[i].TakeWay() is { } way) Enter(i, way.To, way.To.Fade);
            layers[i].Advance(seconds, Happens);
        }
        if (match?.Lead(State(), PartPlayed()) == false) match = null;
        motions.BeginPose();
        foreach (var layer in layers) layer.Lay();
    }

    // ---- values

    /// Stays set until a way uses it up or it is reset.
    public void SetTrigger(string name) => Values.Pull(name);
    public void ResetTrigger(string name) => Values[name] = 0;

    public float GetNumber(string name) => Values[name];
    public void SetNumber(string name, float value) => Values[name] = value;
    public void SetSwitch(string name, bool on) => Values[name] = on ? 1 : 0;

    // ---- states

    /// Changes at once, or within some seconds. time: where in the motion it begins, from 0 to 1.
    public void Play(string state, float fade = 0, int layer = 0, float time = 0)
    {
        if (Layer(layer)?.Find(state) is { } found) Enter(layer, found, fade, time);
        else App.Current.Journal.Warn($"Animator '{Plan.Key}' has no state '{state}' in layer {layer}.");
    }

    /// Null before the first one.
    public string? State(int layer = 0) => Layer(layer)?.State?.Name;

    /// How far the motion of the present state has come: 1 is its end. A loop runs on beyond it, and so does one that has ended.
    public float PartPlayed(int layer = 0) => Layer(layer)?.Part ?? 0;

    /// While the present motion goes on from one part of its length to another, the object comes to a place in the world.
    public void MatchTarget(Vector2 place, float from, float to) => match = new(Object, State(), place, from, to);

    public bool IsMatchingTarget => match is not null;

    /// Of any motion, in seconds at speed 1.
    public float LengthOf(string motion) => motions?.LengthOf(motion) ?? 0;

    AnimatorLayer? Layer(int index) => (uint)index < layers.Length ? layers[index] : null;

    void Enter(int index, StatePlan state, float fade, float time = 0)
    {
        string? before = State(index);
        layers[index].Enter(state, fade, time);
        if (before is not null) Tell(index, before, entered: false);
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
