namespace Vorlane.Engine;

/// <summary>Plays one layer of an animator: its present state, and the earlier states that still fade out.</summary>
sealed class AnimatorLayer(LayerDefinition definition, AnimatorParameters values, IAnimationTarget motions)
{
    // Time is 1 at the end of the motion and keeps growing in loops. Faded is the progress of the fade-in, from 0 to 1.
    record struct Playing(StateDefinition State, double Time, float Fade, float Faded);

    readonly List<Playing> all = []; // the present state is the last one

    /// <summary>The present state, or null before the first one.</summary>
    public StateDefinition? State => all.Count > 0 ? all[^1].State : null;

    /// <summary>Progress of the present state's motion. 1 is its end, later cycles of a loop exceed it.</summary>
    public float Progress => all.Count > 0 ? (float)all[^1].Time : 0;

    /// <summary>Returns the layer's state with this name, or null.</summary>
    public StateDefinition? Find(string state) => definition.Find(state);

    /// <summary>The state in which the layer starts.</summary>
    public StateDefinition First => definition.States[0];

    /// <summary>
    /// Starts a state. The earlier ones fade out within the given seconds, or end at once at 0. time: where in its motion the
    /// state begins, from 0 to 1.
    /// </summary>
    public void Enter(StateDefinition state, float fade, double time = 0)
    {
        if (fade <= 0) all.Clear();
        all.Add(new(state, time, fade, all.Count == 0 ? 1 : 0));
    }

    /// <summary>
    /// Returns the transition whose conditions hold, and resets its triggers. The caller must enter the transition's target
    /// state. Returns null if no conditions hold. Also returns null if the transition leads back to the loop that is playing; its
    /// triggers are reset even then.
    /// </summary>
    public Transition? TakeTransition()
    {
        var transition = FirstOpen(State!.Transitions) ?? FirstOpen(definition.FromAnywhere);
        if (transition is null) return null;
        values.ConsumeTriggers(transition);
        return transition.To == State && motions.Loops(transition.To.Motion) ? null : transition; // a loop that already plays isn't restarted
    }

    Transition? FirstOpen(Transition[] transitions)
    {
        foreach (var transition in transitions)
            if (IsOpen(transition)) return transition;
        return null;
    }

    bool IsOpen(Transition transition)
    {
        foreach (var condition in transition.Conditions)
            if (!condition.Holds(condition.ValueName == Condition.Time ? (float)all[^1].Time : values[condition.ValueName])) return false;
        return true;
    }

    /// <summary>
    /// Advances all playing states by some seconds, and removes those that have faded out. listener: is called with the name of
    /// each event that the present state passes.
    /// </summary>
    public void Advance(float seconds, Action<string> listener)
    {
        for (int i = 0; i < all.Count; i++)
        {
            var playing = all[i];
            float length = Length(playing.State), step = seconds * playing.State.Speed;
            float faded = playing.Fade > 0 ? Math.Min(1, playing.Faded + seconds / playing.Fade) : 1;
            all[i] = playing with { Time = playing.Time + (length > 0 ? step / length : 1), Faded = faded };
            if (i == all.Count - 1) TellEvents(playing, step, length, listener);
        }
        int covering = all.FindLastIndex(static playing => playing.Faded >= 1);
        if (covering > 0) all.RemoveRange(0, covering);
    }

    // Called last for each frame, because a listener may change the state.
    void TellEvents(in Playing playing, float step, float length, Action<string> listener)
    {
        var state = playing.State;
        float start = TimeIn(playing, length);
        if (length > 0) motions.RaiseEvents(state.Motion, start, start + step, listener, values[state.X], values[state.Y]);
    }

    /// <summary>
    /// Blends the motions of all playing states into the pose, each by how far it has faded in. Where a state has no motion, the
    /// layers below stay visible.
    /// </summary>
    public void AddToPose()
    {
        Span<float> weights = stackalloc float[all.Count];
        float open = 1, covered = 0;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            float faded = Noise.SmoothStep(0, 1, all[i].Faded), share = all[i].State.Motion.Length > 0 ? definition.Weight * open * faded : 0;
            weights[i] = share / Math.Max(1 - covered, 1e-6f);
            covered += share;
            open *= 1 - faded;
        }
        for (int i = 0; i < weights.Length; i++) AddToPose(all[i], weights[i]);
    }

    void AddToPose(in Playing playing, float weight)
    {
        var state = playing.State;
        if (weight > 0) motions.AddMotion(state.Motion, TimeIn(playing, Length(state)), weight, definition.Part, values[state.X], values[state.Y]);
    }

    float Length(StateDefinition state) => motions.LengthOf(state.Motion, values[state.X], values[state.Y]);

    // Returns the time in the motion, in seconds. A loop starts over, so that the number stays precise.
    float TimeIn(in Playing playing, float length) =>
        (float)(motions.Loops(playing.State.Motion) ? playing.Time % 1 : playing.Time) * length;
}
