namespace Vorlane.Engine;

/// <summary>
/// How a clip moves to a key from the one before. Flow: on a smooth curve through the keys. Soft: eases in and out. Fast: starts
/// fast and eases out. Slow: eases in and arrives fast. Even: at constant speed. Hold: keeps the old pose, and changes at the
/// key's time.
/// </summary>
public enum KeyEase { Flow, Soft, Fast, Slow, Even, Hold }

/// <summary>
/// A key of a clip: the pose that the figure has reached at a time in seconds. Ease says how the clip moves there from the key
/// before.
/// </summary>
public readonly record struct Key(float Time, Pose Pose, KeyEase Ease);

/// <summary>
/// A named moment of a clip, at a time in seconds. A name that begins with "Play_" is that of a sound event, which listeners can
/// start.
/// </summary>
public readonly record struct ClipEvent(float Time, string Name);

/// <summary>
/// An animation of a figure: poses at certain times, with smooth movement between them. joints: how strongly the clip moves each
/// joint, from 0 to 1, when Figure.Play shows it on top of another clip; null for 1.
/// </summary>
public sealed class Clip(Skeleton skeleton, Key[] keys, float length, bool loops, ClipEvent[] events, float[]? joints = null) : Motion(joints)
{
    const float Lag = .07f; // delay for each joint above the trunk, as a fraction of the time between two keys

    /// <summary>Duration in seconds.</summary>
    public readonly float Length = length;

    /// <summary>Whether the clip repeats, unless the call that plays it says otherwise.</summary>
    public readonly bool Loops = loops;

    /// <summary>Names of the events that start sounds.</summary>
    public IEnumerable<string> Sounds => events.Select(static clipEvent => clipEvent.Name).Where(SoundSystem.IsStart);

    /// <summary>
    /// Speed over the ground, in world units per second, at which the feet don't slide while this clip plays. 0 if the file gives
    /// none.
    /// </summary>
    public float Speed { get; init; }

    /// <summary>Returns this clip itself. x and y only matter in a <see cref="BlendTree"/>, where they select one of several clips.</summary>
    public override Clip ClipAt(float x, float y) => this;

    /// <summary>Returns the first event with this name, or null.</summary>
    public ClipEvent? Find(string name)
    {
        foreach (var clipEvent in events)
            if (clipEvent.Name == name) return clipEvent;
        return null;
    }

    /// <summary>
    /// Calls the listener with the name of each event from start (included) to end (not included). Both are in seconds since the
    /// clip began to play. loops: whether the clip repeats.
    /// </summary>
    public void RaiseEvents(float start, float end, bool loops, Action<string> listener)
    {
        if (!float.IsFinite(end))
            throw new ArgumentOutOfRangeException(nameof(end), end, "the time must be finite, and so must the speed of the clip");
        foreach (var clipEvent in events)
        {
            float time = clipEvent.Time;
            if (loops && time < start) time += MathF.Ceiling((start - time) / Length) * Length;
            for (; time < end; time += Length)
            {
                if (time >= start) listener(clipEvent.Name);
                if (!loops) break;
            }
        }
    }

    /// <summary>
    /// Writes the pose at a time in seconds to the result. A loop starts over after its end, any other clip keeps its last pose.
    /// x and y are ignored.
    /// </summary>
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

    // Returns whether the figure passes or reaches this key at full speed. Then no joint starts late after it.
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
            // Rotations are measured from key "from", because angles jump at half a turn.
            float turnA = Angles.Shortest(b.Turn, a.Turn), turnC = Angles.Shortest(b.Turn, c.Turn);
            float turnD = turnC + Angles.Shortest(c.Turn, d.Turn);
            ref var joint = ref result.Joints[i];
            joint.Turn = b.Turn + Spline.Interpolate(turnA, 0, turnC, turnD, part);
            joint.Move.X = Spline.Interpolate(a.Move.X, b.Move.X, c.Move.X, d.Move.X, part);
            joint.Move.Y = Spline.Interpolate(a.Move.Y, b.Move.Y, c.Move.Y, d.Move.Y, part);
            joint.Stretch = Spline.Interpolate(a.Stretch, b.Stretch, c.Stretch, d.Stretch, part);
        }
        result.Ground = float.Lerp(keys[from].Pose.Ground, keys[to].Pose.Ground, part);
        result.Down += Angles.Shortest(result.Down, keys[to].Pose.Down) * part;
        if (part > .5f) result.Shows = keys[to].Pose.Shows;
    }

    // Head and arms start after the trunk, hands after elbows, and all arrive together. That gives the movement weight.
    void Follow(Pose result, Pose next, KeyEase ease, float part, float lag)
    {
        for (int i = 0; i < result.Joints.Length; i++) result.Joints[i].Approach(next.Joints[i], Eased(ease, skeleton.DelayedProgress(i, part, lag)));
        result.BlendWhole(next, Eased(ease, part));
    }

    static float Eased(KeyEase ease, float t) => ease switch
    {
        KeyEase.Soft => t * t * (3 - 2 * t),
        KeyEase.Fast => 1 - (1 - t) * (1 - t) * (1 - t), // for attacks and leaps
        KeyEase.Slow => t * t * t,                       // for winding up and falling
        KeyEase.Hold => 0,
        _ => t,
    };
}
