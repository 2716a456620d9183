namespace Vorlane.Engine;

/// <summary>
/// Reads poses, clips and blends from a figure file, and converts them to rotations of joints. limbs: the names of all hands and
/// feet, each with the direction in which its elbow or knee points while the limb hangs down: 1 is forward, -1 backward.
/// </summary>
sealed class MotionReader(Rig rig, Dictionary<string, float> limbs, JsonObjectReader file, Problems problems)
{
    const float FarBelow = -10000; // height of the ground below a figure that "floats", so that its robe never lies down

    // Whether near and far limbs of a written pose are exchanged: none, only the legs, or all.
    enum Sides { AsWritten, OtherLegs, Other }

    static readonly string[] legs = ["Leg", "Knee", "Foot"];

    readonly float ground = file.Flag("floats") ? FarBelow : 0;
    readonly Skeleton skeleton = rig.Skeleton;
    readonly Matrix3x2[] frames = new Matrix3x2[rig.Skeleton.Count];
    readonly Dictionary<string, Json> poses = file.Members("poses").ToDictionary(pose => pose.Key, pose => pose.Value);
    readonly Dictionary<(string, Sides), Pose> solved = [];
    float[] touched = []; // 1 for each joint that the present clip moves

    /// <summary>Reads all poses, clips and blends of the file and adds the motions to the figure's definition.</summary>
    public void Read()
    {
        foreach (string name in poses.Keys) SolveNamed(name, Sides.AsWritten);
        foreach (var (name, clip) in file.Members("clips")) rig.Motions[name] = ReadClip(new JsonObjectReader(clip, "a clip", problems));
        foreach (var (name, mix) in file.Members("mixes")) ReadMix(name, mix);
    }

    // ---- clips and mixes

    Clip ReadClip(JsonObjectReader clip)
    {
        touched = new float[skeleton.Count];
        float length = Math.Max(clip.Number("time"), .001f);
        var written = clip.Items("keys");
        List<Key> keys = [.. written.Select(key => ReadKey(key, 0, Sides.AsWritten))];
        var other = clip.Flag("mirror") ? Sides.Other : clip.Flag("mirrorLegs") ? Sides.OtherLegs : Sides.AsWritten;
        if (other != Sides.AsWritten) // the second half of a step repeats the first with near and far exchanged
            keys.AddRange(written.Select(key => ReadKey(key, length / 2, other)));
        if (keys.Count == 0) keys.Add(new(0, Rest(), KeyEase.Flow));
        var events = clip.Items("events").Select(e => e.Items is [var time, var what]
            ? new ClipEvent(clip.Number(time), clip.Text(what)) : Fault<ClipEvent>(e, "an event is written [time, \"name\"]")).ToArray();
        var motion = new Clip(skeleton, [.. keys], length, clip.Flag("loop"), events, Array.TrueForAll(touched, t => t == 1) ? null : touched)
        {
            Speed = clip.Number("speed"),
        };
        clip.End();
        return motion;
    }

    // Reads [time, pose, ease]. The pose is a name or written out.
    Key ReadKey(Json key, float delay, Sides sides)
    {
        if (key.Items is not [var time, var pose, ..])
            return Fault<Key>(key, "a key is written [time, \"pose\", \"ease\"]") with { Pose = new(skeleton.Count) };
        var ease = KeyEase.Flow;
        if (key.Items is [_, _, var written] && !Enum.TryParse(written.Text, ignoreCase: true, out ease))
            problems.Add(written, $"there is no easing '{written.Text}'", written.Text, Enum.GetNames<KeyEase>().Select(n => n.ToLowerInvariant()));
        return new Key(file.Number(time) + delay, SolveWritten(pose, sides), ease);
    }

    // Reports a problem and returns an empty value.
    T Fault<T>(Json where, string message) where T : struct
    {
        problems.Add(where, message);
        return default;
    }

    void ReadMix(string name, Json mix)
    {
        var thresholds = new List<float>();
        var motions = new List<Motion>();
        foreach (var step in file.Items(mix))
        {
            if (step.Items is not [var threshold, var motion]) problems.Add(step, "a clip in a mix is written [number, \"clip\"]");
            else if (!rig.Motions.TryGetValue(motion.Text, out var known))
                problems.Add(motion, $"there is no clip '{motion.Text}'", motion.Text, rig.Motions.Keys);
            else
            {
                thresholds.Add(file.Number(threshold));
                motions.Add(known);
            }
        }
        if (motions.Count == 0) return;
        if (rig.Motions.ContainsKey(name)) problems.Add(mix, $"'{name}' is also the name of a clip");
        rig.Motions[name] = new BlendTree([.. thresholds], [.. motions], skeleton.Count);
    }

    // ---- poses

    Pose SolveWritten(Json written, Sides sides)
    {
        Touch(written, sides);
        return written.Kind == JsonKind.Text ? SolveNamed(Known(written), sides) : Solve(written, sides);
    }

    Pose SolveNamed(string name, Sides sides)
    {
        if (solved.TryGetValue((name, sides), out var known)) return known;
        return solved[(name, sides)] = poses.TryGetValue(name, out var written) ? Solve(written, sides) : Rest();
    }

    string Known(Json name)
    {
        if (!poses.ContainsKey(name.Text)) problems.Add(name, $"there is no pose '{name.Text}'", name.Text, poses.Keys);
        return name.Text;
    }

    Pose Rest() => new(skeleton.Count) { Ground = ground };

    // In a pose a number rotates a joint, in degrees, and [x, y, angle] places a hand, a foot or another joint. Numbers are applied first, because
    // they move hands and feet along, then positions, from the trunk outwards.
    Pose Solve(Json written, Sides sides)
    {
        var pose = Rest();
        var entries = Entries(written);
        foreach (var (name, value) in entries)
            if (value.Kind == JsonKind.Number) SetNumber(pose, Side(name, sides), value);
        if (entries.TryGetValue("show", out var shown))
            foreach (var name in file.Items(shown)) pose.Shows |= Bit(name);
        var positions = entries.Where(e => e.Value.Kind == JsonKind.List && e.Key != "show")
            .Select(e => (Joint: Joint(Side(e.Key, sides), e.Value), e.Value));
        foreach (var (joint, value) in positions.OrderBy(entry => entry.Joint))
            if (joint >= 0) SetPosition(pose, joint, file.Numbers(value), entries, sides);
        foreach (var (name, value) in entries)
            if (name.EndsWith(".aim")) Aim(pose, Joint(Side(name[..^".aim".Length], sides), value), file.Number(value));
        return pose;
    }

    Dictionary<string, Json> Entries(Json written)
    {
        var entries = new Dictionary<string, Json>();
        Collect(written, entries, 0);
        return entries;
    }

    // "like" inherits the entries of another pose. Entries written here win.
    void Collect(Json written, Dictionary<string, Json> entries, int depth)
    {
        if (depth > 20) problems.Add(written, "this pose is based on itself, by 'like'");
        else if (written.Get("like") is { } other && poses.TryGetValue(Known(other), out var below)) Collect(below, entries, depth + 1);
        foreach (var (name, value) in file.Members(written))
            if (name != "like") entries[name] = value;
    }

    // Returns the joint's name, with near and far exchanged if sides says so.
    static string Side(string name, Sides sides)
    {
        if (sides == Sides.AsWritten || sides == Sides.OtherLegs && !Array.Exists(legs, name.Contains)) return name;
        if (name.StartsWith("near")) return "far" + name[4..];
        return name.StartsWith("far") ? "near" + name[3..] : name;
    }

    ulong Bit(Json shown)
    {
        ulong bit = rig.BitOf(shown.Text);
        if (bit == 0) problems.Add(shown, $"no part has '{shown.Text}' as its 'when' or 'unless'", shown.Text, rig.VisibilityNames);
        return bit;
    }

    int Joint(string name, Json where)
    {
        int joint = skeleton.Find(name);
        if (joint < 0) problems.Add(where, $"there is no joint '{name}'", name, skeleton.Names);
        return joint;
    }

    void SetNumber(Pose pose, string name, Json value)
    {
        float number = (float)value.Number;
        if (name == "ground") pose.Ground = number;
        else if (name == "down") pose.Down = number * Angles.Degree;
        else if (name.EndsWith(".bend") || name.EndsWith(".aim")) return; // are read with the positions
        else if (name.EndsWith(".stretch"))
        {
            if (Joint(name[..^".stretch".Length], value) is >= 0 and var stretched) pose.Joints[stretched].Stretch = number;
        }
        else if (Joint(name, value) is >= 0 and var joint) pose.Joints[joint].Turn = number * Angles.Degree;
    }

    void SetPosition(Pose pose, int joint, float[] numbers, Dictionary<string, Json> entries, Sides sides)
    {
        float angle = numbers.Length > 2 ? numbers[2] * Angles.Degree : 0;
        string name = skeleton.Names[joint];
        var position = numbers.Length > 1 ? new Vector2(numbers[0], numbers[1]) : default;
        if (limbs.TryGetValue(name, out float bend) && skeleton.Parents[joint] is >= 0 and var middle && skeleton.Parents[middle] >= 0)
        {
            if (entries.TryGetValue(Side(name, sides) + ".bend", out var other)) bend = (float)other.Number;
            skeleton.SolveLimb(pose, frames, joint, position, bend);
            // The angle of a foot is relative to the ground, that of a hand to the forearm.
            pose.Joints[joint].Turn = name.EndsWith("Foot") ? angle - Angles.Of(frames[middle]) : angle;
            return;
        }
        // Other joints are displaced by this much, but the first joint is moved to this position.
        pose.Joints[joint].Move = position - (skeleton.Parents[joint] < 0 ? skeleton.Rest[joint] : default);
        if (numbers.Length > 2) pose.Joints[joint].Turn = angle;
    }

    // Sets the angle at which a joint is seen, whatever the joints above it do. For a spear in a hand.
    void Aim(Pose pose, int joint, float degrees)
    {
        if (joint < 0) return;
        skeleton.Solve(pose, frames);
        float above = skeleton.Parents[joint] is >= 0 and var parent ? Angles.Of(frames[parent]) : 0;
        pose.Joints[joint].Turn = degrees * Angles.Degree - above;
    }

    // Marks the joints that a pose of the clip mentions. For a hand or foot that includes the two joints above.
    void Touch(Json written, Sides sides)
    {
        if (written.Kind == JsonKind.Text && !poses.TryGetValue(written.Text, out written!)) return;
        foreach (string name in Entries(written).Keys)
        {
            int joint = skeleton.Find(Side(name.Split('.')[0], sides));
            for (int i = limbs.ContainsKey(name) ? 3 : 1; i > 0 && joint >= 0; i--, joint = skeleton.Parents[joint]) touched[joint] = 1;
        }
    }
}
