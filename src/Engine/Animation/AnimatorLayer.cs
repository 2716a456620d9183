namespace Vorlane.Engine;

/// One layer of an animator at work: the state it is in, and those that still fade out below it.
sealed class AnimatorLayer(LayerPlan plan, AnimatorValues values, IMotions motions)
{
    /// Time: 1 is the end of the motion; loops run on beyond it. Faded: from 0 to 1.
    record struct Playing(StatePlan State, double Time, float Fade, float Faded);

    readonly List<Playing> all = []; // the present one last

    public StatePlan? State => all.Count > 0 ? all[^1].State : null;

    /// Of the present state's motion; 1 is its end.
    public float Part => all.Count > 0 ? (float)all[^1].Time : 0;

    public StatePlan? Find(string state) => plan.Find(state);
    public StatePlan First => plan.States[0];

    public void Enter(StatePlan state, float fade, double time = 0)
    {
        if (fade <= 0) all.Clear();
        all.Add(new(state, time, fade, all.Count == 0 ? 1 : 0));
    }

    /// The way out of the present state that is open now, if there is one. It uses up its triggers.
    public Way? TakeWay()
    {
        var way = FirstOpen(State!.Ways) ?? FirstOpen(plan.FromAnywhere);
        if (way is null) return null;
        values.UseUp(way);
        return way.To == State && motions.Loops(way.To.Motion) ? null : way; // a loop that plays already just goes on
    }

    Way? FirstOpen(Way[] ways)
    {
        foreach (var way in ways)
            if (IsOpen(way)) return way;
        return null;
    }

    bool IsOpen(Way way)
    {
        foreach (var condition in way.Conditions)
            if (!condition.Holds(condition.Value == Condition.Time ? (float)all[^1].Time : values[condition.Value])) return false;
        return true;
    }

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

    /// A listener may change the state: it comes last.
    void TellEvents(in Playing playing, float step, float length, Action<string> listener)
    {
        var state = playing.State;
        float from = TimeIn(playing, length);
        if (length > 0) motions.TellEvents(state.Motion, from, from + step, listener, values[state.X], values[state.Y]);
    }

    /// Each state gets the share that those above leave to it. One without a motion shows what lies below the layer.
    public void Lay()
    {
        Span<float> weights = stackalloc float[all.Count];
        float open = 1, covered = 0;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            float faded = Noise.SmoothStep(0, 1, all[i].Faded), share = all[i].State.Motion.Length > 0 ? plan.Weight * open * faded : 0;
            weights[i] = share / Math.Max(1 - covered, 1e-6f);
            covered += share;
            open *= 1 - faded;
        }
        for (int i = 0; i < weights.Length; i++) Lay(all[i], weights[i]);
    }

    void Lay(in Playing playing, float weight)
    {
        var state = playing.State;
        if (weight > 0) motions.Lay(state.Motion, TimeIn(playing, Length(state)), weight, plan.Part, values[state.X], values[state.Y]);
    }

    float Length(StatePlan state) => motions.LengthOf(state.Motion, values[state.X], values[state.Y]);

    /// In seconds. A loop starts over, so that its time stays exact however long it plays.
    float TimeIn(in Playing playing, float length) =>
        (float)(motions.Loops(playing.State.Motion) ? playing.Time % 1 : playing.Time) * length;
}
