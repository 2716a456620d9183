namespace Vorlane.Engine;

/// How a clip arrives at a key. Flow runs through the keys on a smooth curve; the others stop at each key.
public enum KeyEase { Flow, Soft, Fast, Slow, Even, Hold }

public readonly record struct Key(float Time, Pose Pose, KeyEase Ease);

public readonly record struct ClipEvent(float Time, string Name);

/// A movement of a figure: poses in time.
public sealed class Clip(Skeleton skeleton, Key[] keys, float length, bool loops, ClipEvent[] events, float[]? joints = null) : Motion(joints)
{
    const float Lag = .07f; // of the way between two keys, for each joint above the trunk

    public readonly float Length = length;
    public readonly bool Loops = loops;

    /// The events that are sounds.
    public IEnumerable<string> Sounds => events.Select(static happening => happening.Name).Where(SoundStage.IsStart);

    /// World units a second over the ground, so that feet don't slide.
    public float Speed { get; init; }

    public override Clip At(float x, float y) => this;

    /// The first event of that name.
    public ClipEvent? Find(string name)
    {
        foreach (var happening in events)
            if (happening.Name == name) return happening;
        return null;
    }

    /// Tells of the events from one moment up to, but not including, the other one.
    public void TellEvents(float from, float to, bool loops, Action<string> listener)
    {
        if (!float.IsFinite(to)) throw new ArgumentOutOfRangeException(nameof(to), to, "the motion is endlessly fast");
        foreach (var happening in events)
        {
            float at = happening.Time;
            if (loops && at < from) at += MathF.Ceiling((from - at) / Length) * Length;
            for (; at < to; at += Length)
            {
                if (at >= from) listener(happening.Name);
                if (!loops) break;
            }
        }
    }

    public override void Sample(float time, float x, float y, Pose result)
    {
        time = Loops ? time - MathF.Floor(time / Length) * Length : Math.Clamp(time, 0, Length);
        int from = LastKeyBefore(time), to = Next(from);
        float end = to > from ? keys[to].Time : Length;
        float part = end > keys[from].Time ? (time - keys[from].Time) / (end - keys[from].Time) : 0;
        result.CopyFrom(keys[from].Pose);
        if (to != from && keys[to].Ease == KeyEase.Flow) Flow(result, Before(from), from, to, Next(to), part);
        else Follow(result, keys[to].Pose, keys[to].Ease, part, keys[to].Ease == KeyEase.Even || IsUnderWay(from) ? 0 : Lag);
    }

    /// Whether that key is passed or reached at full speed: nobody sets out from it anew.
    bool IsUnderWay(int key) => key > 0 && keys[key].Ease is (KeyEase.Flow or KeyEase.Slow);

    int LastKeyBefore(float time)
    {
        int index = 0;
        while (index + 1 < keys.Length && keys[index + 1].Time <= time) index++;
        return index;
    }

    int Next(int key) => key + 1 < keys.Length ? key + 1 : Loops ? 0 : key;

    int Before(int key) => key > 0 ? key - 1 : Loops ? keys.Length - 1 : 0;

    void Flow(Pose result, int before, int from, int to, int after, float part)
    {
        for (int i = 0; i < result.Joints.Length; i++)
        {
            ref var a = ref keys[before].Pose.Joints[i];
            ref var b = ref keys[from].Pose.Joints[i];
            ref var c = ref keys[to].Pose.Joints[i];
            ref var d = ref keys[after].Pose.Joints[i];
            // Turns are measured from key "from", so that passing half a circle does no harm.
            float turnA = Angles.Shortest(b.Turn, a.Turn), turnC = Angles.Shortest(b.Turn, c.Turn);
            float turnD = turnC + Angles.Shortest(c.Turn, d.Turn);
            ref var joint = ref result.Joints[i];
            joint.Turn = b.Turn + Spline.Mix(turnA, 0, turnC, turnD, part);
            joint.Move.X = Spline.Mix(a.Move.X, b.Move.X, c.Move.X, d.Move.X, part);
            joint.Move.Y = Spline.Mix(a.Move.Y, b.Move.Y, c.Move.Y, d.Move.Y, part);
            joint.Stretch = Spline.Mix(a.Stretch, b.Stretch, c.Stretch, d.Stretch, part);
        }
        result.Ground = float.Lerp(keys[from].Pose.Ground, keys[to].Pose.Ground, part);
        result.Down += Angles.Shortest(result.Down, keys[to].Pose.Down) * part;
        if (part > .5f) result.Shows = keys[to].Pose.Shows;
    }

    /// Head and arms set out after the trunk, hands after elbows, and all arrive together: that gives them weight.
    void Follow(Pose result, Pose next, KeyEase ease, float part, float lag)
    {
        for (int i = 0; i < result.Joints.Length; i++) result.Joints[i].Approach(next.Joints[i], Eased(ease, skeleton.Follow(i, part, lag)));
        result.BlendWhole(next, Eased(ease, part));
    }

    static float Eased(KeyEase ease, float t) => ease switch
    {
        KeyEase.Soft => t * t * (3 - 2 * t),
        KeyEase.Fast => 1 - (1 - t) * (1 - t) * (1 - t), // shoots off, then settles: blows, leaps
        KeyEase.Slow => t * t * t,                       // gathers way: winding up, falling
        KeyEase.Hold => 0,
        _ => t,
    };
}
