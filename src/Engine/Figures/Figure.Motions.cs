namespace Vorlane.Engine;

// The part of Figure that plays motions: clips on the figure's own tracks, and motions that an animator blends.
public sealed partial class Figure : IAnimationTarget
{
    const float QuickMix = .12f; // seconds of the usual crossfade
    const float StanceLag = .1f; // delay for each joint above the trunk, as a fraction of the crossfade into a looping clip

    readonly Tracks tracks = new();
    PoseStack stack = null!;
    Pose previousPose = null!; // the pose at the start of the crossfade
    TrackEntry? newestEntry;
    float crossfade = 1, mixTime; // progress of the crossfade from 0 to 1, and its duration in seconds
    bool hasAnimatorPose; // an animator has begun a pose in this frame

    /// <summary>
    /// Raised with the name of each event that the clips on the figure's own tracks pass. Events of an animator's motions are
    /// raised by the animator instead.
    /// </summary>
    public event Action<string>? EventReached;

    /// <summary>Returns the first event of this name in a motion, or null if there is none.</summary>
    public ClipEvent? FindEvent(string motion, string name) => rig.Motions.GetValueOrDefault(motion)?.ClipAt(0, 0).Find(name);

    Action<string> Tell => field ??= name => EventReached?.Invoke(name);

    // ---- tracks

    /// <summary>
    /// Plays a clip on a track, in place of the present one and all queued ones. loops: whether the clip repeats; null takes the
    /// setting in the figure's file. track: from 0, the lowest, to 4; higher ones cover lower ones.
    /// </summary>
    public TrackEntry Play(string clip, bool? loops = null, int track = 0)
    {
        var entry = Entry(clip, loops);
        StartCrossfade(entry);
        tracks.Set(track, entry);
        return entry;
    }

    /// <summary>
    /// Plays a clip after all others of its track, or at once if the track is empty. A loop before it ends with its current
    /// cycle. loops: whether the clip repeats; null takes the setting in the figure's file. track: from 0, the lowest, to 4.
    /// </summary>
    public TrackEntry Queue(string clip, bool? loops = null, int track = 0)
    {
        if (tracks[track] is null) return Play(clip, loops, track);
        var entry = Entry(clip, loops);
        tracks.Queue(track, entry);
        return entry;
    }

    /// <summary>
    /// Empties a track, with its queue. seconds: how long the figure takes to fade to what the other tracks show. track: from 0,
    /// the lowest, to 4.
    /// </summary>
    public void StopTrack(int track = 0, float seconds = 0)
    {
        if (tracks[track] is null) return;
        StartCrossfade(null);
        mixTime = seconds;
        tracks.Set(track, null);
    }

    /// <summary>
    /// Returns the present clip of a track, or null if the track is empty. A clip that has ended stays there, in its last pose,
    /// until another one follows. track: from 0, the lowest, to 4.
    /// </summary>
    public TrackEntry? Playing(int track = 0) => tracks[track];

    TrackEntry Entry(string clip, bool? loops)
    {
        var motion = rig.Motions.GetValueOrDefault(clip);
        if (motion is null) App.Current.Journal.Warn($"Figure '{rig.Key}' has no clip '{clip}'.");
        return new TrackEntry(clip, motion, loops ?? motion?.ClipAt(0, 0).Loops ?? false);
    }

    // Begins a crossfade from the present pose, whatever it is, so that clips can be interrupted anywhere.
    void StartCrossfade(TrackEntry? entry)
    {
        if (isStale) SamplePose();
        previousPose.CopyFrom(pose);
        crossfade = stack.IsEmpty ? 1 : 0;
        newestEntry = entry;
    }

    // Returns the duration of the crossfade into a looping clip: the further any joint has to move, the longer.
    float StanceCrossfadeTime()
    {
        const float longest = .5f, secondsForOneUnit = .17f;
        Span<Matrix3x2> before = stackalloc Matrix3x2[frames.Length], after = stackalloc Matrix3x2[frames.Length];
        rig.Skeleton.Solve(previousPose, before);
        stack.Sample(pose);
        rig.Skeleton.Solve(pose, after);
        float furthest = 0;
        for (int i = 0; i < before.Length; i++) furthest = Math.Max(furthest, Vector2.Distance(before[i].Translation, after[i].Translation));
        return Math.Clamp(MathF.Sqrt(furthest * rig.Unit) * secondsForOneUnit, QuickMix, longest);
    }

    void PlayTracks(float seconds)
    {
        if (tracks.Advance(seconds, Tell) is { } entry) StartCrossfade(entry);
        if (!hasAnimatorPose) stack.Clear();
        hasAnimatorPose = false;
        tracks.AddToPose(stack);
        if (newestEntry is not null) mixTime = newestEntry.MixTime ??= newestEntry.Loops && crossfade < 1 ? StanceCrossfadeTime() : QuickMix;
        crossfade = mixTime > 0 ? Math.Min(1, crossfade + seconds / mixTime) : 1;
    }

    void SamplePose()
    {
        stack.Sample(pose);
        if (crossfade == 1) return;
        float lag = newestEntry is { Loops: true } ? StanceLag : 0; // an attack moves all joints at once
        for (int i = 0; i < pose.Joints.Length; i++)
            pose.Joints[i].Approach(previousPose.Joints[i], 1 - Noise.SmoothStep(0, 1, rig.Skeleton.DelayedProgress(i, crossfade, lag)));
        pose.BlendWhole(previousPose, 1 - Noise.SmoothStep(0, 1, crossfade));
    }

    // ---- for an animator

    /// <summary>
    /// Returns the duration of a motion in seconds, or 0 if there is none of this name. x and y: select the mix if the motion is
    /// a blend; the figure's file sets their range.
    /// </summary>
    public float LengthOf(string motion, float x = 0, float y = 0) => rig.Motions.GetValueOrDefault(motion)?.ClipAt(x, y).Length ?? 0;

    /// <summary>Returns whether the figure's file lets the motion repeat. False if there is none of this name.</summary>
    public bool Loops(string motion) => rig.Motions.GetValueOrDefault(motion)?.ClipAt(0, 0).Loops ?? false;

    /// <summary>
    /// Called by an animator in each frame before it adds motions: removes those of the last frame. Clips that were started with
    /// Play are still shown on top.
    /// </summary>
    public void BeginPose()
    {
        stack.Clear();
        hasAnimatorPose = true;
    }

    /// <summary>
    /// Adds a motion to the animator's pose, over those added before. time: in seconds. weight: from 0 to 1. layer: name of the
    /// group of joints to move, null moves all of them. x and y: select the mix if the motion is a blend; the figure's file sets
    /// their range.
    /// </summary>
    public void AddMotion(string motion, float time, float weight, string? layer = null, float x = 0, float y = 0)
    {
        if (rig.Motions.TryGetValue(motion, out var found))
            stack.Add(found, time, weight, layer is null ? null : rig.Layers.GetValueOrDefault(layer), x, y);
    }

    /// <summary>
    /// Calls the listener with the name of each event of a motion between two times in seconds, the first included, the second
    /// not. x and y: select the mix if the motion is a blend; the figure's file sets their range.
    /// </summary>
    public void RaiseEvents(string motion, float start, float end, Action<string> listener, float x = 0, float y = 0)
    {
        if (rig.Motions.GetValueOrDefault(motion)?.ClipAt(x, y) is { } clip) clip.RaiseEvents(start, end, clip.Loops, listener);
    }
}
