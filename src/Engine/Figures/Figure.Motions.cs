namespace Vorlane.Engine;

/// What moves a figure: motions that an animator lays over each other, and tracks of its own.
public sealed partial class Figure : IMotions
{
    const float QuickMix = .12f; // seconds
    const float StanceLag = .1f; // of the way into a stance, for each joint above the trunk

    readonly Tracks tracks = new();
    PoseStack stack = null!;
    Pose before = null!; // what was seen when the newest clip came in
    TrackEntry? newest;
    float mixed = 1, mixTime;
    bool begun;

    /// The named events in the clips of its tracks.
    public event Action<string>? Happened;

    /// null where a motion has no such event.
    public ClipEvent? EventOf(string motion, string name) => rig.Motions.GetValueOrDefault(motion)?.At(0, 0).Find(name);

    Action<string> Tell => field ??= name => Happened?.Invoke(name);

    // ---- tracks

    /// Replaces what plays on the track. Without a word about loops the clip decides.
    public TrackEntry Play(string clip, bool? loops = null, int track = 0)
    {
        var entry = Entry(clip, loops);
        MixFromNow(entry);
        tracks.Set(track, entry);
        return entry;
    }

    /// Plays it when the present clip is over; a loop ends with its cycle.
    public TrackEntry Queue(string clip, bool? loops = null, int track = 0)
    {
        if (tracks[track] is null) return Play(clip, loops, track);
        var entry = Entry(clip, loops);
        tracks.Queue(track, entry);
        return entry;
    }

    /// Ends what plays and waits on the track, fading out over some seconds.
    public void Empty(int track = 0, float seconds = 0)
    {
        if (tracks[track] is null) return;
        MixFromNow(null);
        mixTime = seconds;
        tracks.Set(track, null);
    }

    /// What plays on the track, if anything does.
    public TrackEntry? Playing(int track = 0) => tracks[track];

    TrackEntry Entry(string clip, bool? loops)
    {
        var motion = rig.Motions.GetValueOrDefault(clip);
        if (motion is null) App.Current.Journal.Warn($"Figure '{rig.Key}' has no clip '{clip}'.");
        return new TrackEntry(clip, motion, loops ?? motion?.At(0, 0).Loops ?? false);
    }

    /// The pose of this moment, whatever it is, passes into the next one: so a clip can be broken off anywhere.
    void MixFromNow(TrackEntry? entry)
    {
        if (isStale) SamplePose();
        before.CopyFrom(pose);
        mixed = stack.IsEmpty ? 1 : 0;
        newest = entry;
    }

    /// Nobody snaps into a stance: the further any joint has to go, the longer that takes.
    float TimeIntoStance()
    {
        const float longest = .5f, secondsForOneUnit = .17f;
        Span<Matrix3x2> here = stackalloc Matrix3x2[frames.Length], there = stackalloc Matrix3x2[frames.Length];
        rig.Skeleton.Solve(before, here);
        stack.Sample(pose);
        rig.Skeleton.Solve(pose, there);
        float furthest = 0;
        for (int i = 0; i < here.Length; i++) furthest = Math.Max(furthest, Vector2.Distance(here[i].Translation, there[i].Translation));
        return Math.Clamp(MathF.Sqrt(furthest * rig.Unit) * secondsForOneUnit, QuickMix, longest);
    }

    void PlayTracks(float seconds)
    {
        if (tracks.Advance(seconds, Tell) is { } next) MixFromNow(next);
        if (!begun) stack.Clear();
        begun = false;
        tracks.Lay(stack);
        if (newest is not null) mixTime = newest.MixTime ??= newest.Loops && mixed < 1 ? TimeIntoStance() : QuickMix;
        mixed = mixTime > 0 ? Math.Min(1, mixed + seconds / mixTime) : 1;
    }

    void SamplePose()
    {
        stack.Sample(pose);
        if (mixed == 1) return;
        float lag = newest is { Loops: true } ? StanceLag : 0; // a blow comes in as one
        for (int i = 0; i < pose.Joints.Length; i++)
            pose.Joints[i].Approach(before.Joints[i], 1 - Noise.SmoothStep(0, 1, rig.Skeleton.Follow(i, mixed, lag)));
        pose.BlendWhole(before, 1 - Noise.SmoothStep(0, 1, mixed));
    }

    // ---- for an animator

    public float LengthOf(string motion, float x = 0, float y = 0) => rig.Motions.GetValueOrDefault(motion)?.At(x, y).Length ?? 0;

    public bool Loops(string motion) => rig.Motions.GetValueOrDefault(motion)?.At(0, 0).Loops ?? false;

    public void BeginPose()
    {
        stack.Clear();
        begun = true;
    }

    public void Lay(string motion, float time, float weight, string? layer = null, float x = 0, float y = 0)
    {
        if (rig.Motions.TryGetValue(motion, out var found))
            stack.Lay(found, time, weight, layer is null ? null : rig.Layers.GetValueOrDefault(layer), x, y);
    }

    public void TellEvents(string motion, float from, float to, Action<string> listener, float x = 0, float y = 0)
    {
        if (rig.Motions.GetValueOrDefault(motion)?.At(x, y) is { } clip) clip.TellEvents(from, to, clip.Loops, listener);
    }
}
