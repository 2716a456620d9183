namespace Vorlane.Engine;

/// <summary>
/// Reads a figure file. Reports each fault with its line, and reads the rest. In the file the figure looks to the right: x points
/// forward, y up, and the ground is at 0.
/// </summary>
public sealed class RigReader
{
    /// <summary>Key of the file that defines the brushes of all figures, and of the sprite sheet with their images. It is no figure itself.</summary>
    public const string Brushes = "figures/brushes";

    readonly ContentFolder folder;
    readonly Problems problems;
    readonly JsonObjectReader file;
    readonly Rig rig;
    bool isPressed; // the file says "press": painted with a full brush, as common enemies are

    RigReader(string key, Json json, ContentFolder folder, Problems problems)
    {
        (this.folder, this.problems) = (folder, problems);
        file = new JsonObjectReader(json, "a figure", problems);
        rig = new Rig(key, ReadSkeleton());
    }

    /// <summary>
    /// Returns the definition of a figure, or null if its file is missing or can't be read at all. problems: receives all errors
    /// in the file.
    /// </summary>
    public static Rig? Read(string key, ContentFolder folder, Problems problems)
    {
        if (RigInheritance.Compose(key, folder, problems) is not { } json) return null;
        var reader = new RigReader(key, json, folder, problems);
        reader.ReadAll();
        return reader.rig;
    }

    void ReadAll()
    {
        rig.Unit = file.Number("unit", rig.Unit);
        _ = (file.Get("detail"), file.Get("pull"), file.Get("black")); // only the painter program uses these
        isPressed = file.Number("press") > 0;
        rig.FacesLeft = file.Text("faces", "right") == "left";
        var limbs = file.Members("limbs").ToDictionary(limb => limb.Key, limb => file.Number(limb.Value));
        foreach (string foot in limbs.Keys.Where(name => name.EndsWith("Foot"))) AddLeg(foot);
        foreach (var (name, part) in InOrder(file.Members("parts"))) ReadPart(name, new JsonObjectReader(part, $"part '{name}'", problems));
        foreach (var gash in file.Items("gashes")) ReadGash(gash);
        foreach (var (name, joints) in file.Members("layers")) rig.Layers[name] = ReadLayer(joints);
        new MotionReader(rig, limbs, file, problems).Read();
        file.End();
    }

    // Reads "elbow": ["shoulder", x, y]. The first joint has no parent: "hips": [x, y].
    Skeleton ReadSkeleton()
    {
        var names = new List<string>();
        var parents = new List<int>();
        var rest = new List<Vector2>();
        foreach (var (name, value) in file.Members("joints"))
        {
            bool isRoot = value.Items is [{ Kind: JsonKind.Number }, ..];
            int parent = isRoot || value.Items.Length == 0 ? -1 : names.IndexOf(value.Items[0].Text);
            if (!isRoot && parent < 0) problems.Add(value, $"the parent of the joint '{name}' must be written above it");
            var position = value.Items.Skip(isRoot ? 0 : 1).Select(file.Number).Concat([0, 0]).ToArray();
            names.Add(name);
            parents.Add(parent);
            rest.Add(new(position[0], position[1]));
        }
        var trunk = file.Get("trunk");
        if (trunk is not null && !names.Contains(trunk.Text)) problems.Add(trunk, $"there is no joint '{trunk.Text}'", trunk.Text, names);
        return new Skeleton([.. names], [.. parents], [.. rest], trunk is null ? -1 : names.IndexOf(trunk.Text));
    }

    // Adds the leg that ends in this foot, for cloth to keep off.
    void AddLeg(string foot)
    {
        int end = rig.Skeleton.Find(foot), knee = end < 0 ? -1 : rig.Skeleton.Parents[end];
        if (knee >= 0) rig.Legs.Add(new(rig.Skeleton.Parents[knee], knee, end));
    }

    int Joint(Json name)
    {
        int joint = rig.Skeleton.Find(file.Text(name));
        if (joint < 0) problems.Add(name, $"there is no joint '{name.Text}'", name.Text, rig.Skeleton.Names);
        return Math.Max(0, joint);
    }

    // A layer lists joints. All joints that hang on them belong to it, too.
    float[] ReadLayer(Json joints)
    {
        var mask = new float[rig.Skeleton.Count];
        foreach (var joint in file.Items(joints)) mask[Joint(joint)] = 1;
        for (int i = 0; i < mask.Length; i++)
            if (rig.Skeleton.Parents[i] >= 0 && mask[rig.Skeleton.Parents[i]] == 1) mask[i] = 1;
        return mask;
    }

    // Reads ["chest", x, y, x, y]: both ends of the line, relative to the joint.
    void ReadGash(Json gash)
    {
        if (gash.Items is [var joint, var x, var y, var endX, var endY])
            rig.Gashes.Add(new(Joint(joint), new(file.Number(x), file.Number(y)), new(file.Number(endX), file.Number(endY))));
        else problems.Add(gash, "a gash is written [\"joint\", x, y, x, y]");
    }

    // ---- parts

    // Returns the parts from back to front. That is their order in the file, but a part with "behind" comes right before the one it names.
    List<KeyValuePair<string, Json>> InOrder(KeyValuePair<string, Json>[] written)
    {
        var parts = written.ToList();
        foreach (var part in written)
        {
            if (part.Value.Get("behind") is not { } other) continue;
            parts.Remove(part);
            int index = parts.FindIndex(p => p.Key == other.Text);
            if (index < 0) problems.Add(other, $"there is no part '{other.Text}'", other.Text, parts.Select(p => p.Key));
            parts.Insert(Math.Max(0, index), part);
        }
        return parts;
    }

    void ReadPart(string name, JsonObjectReader part)
    {
        _ = part.Get("behind");
        _ = part.Get("free"); // read below, from the part that is painted
        ulong when = Shown(part, "when"), unless = Shown(part, "unless");
        PartInfo Head(string brush) => new(name, when, unless, Brushes, Brush(part, brush));
        if (part.Get("stroke") is not null)
            rig.Parts.Add(new StrokePart(Head("stroke"), [.. part.Items("through").Select(Anchor)]));
        else if (part.Get("ribbon") is not null)
        {
            rig.Parts.Add(new RibbonPart(Head("ribbon"), rig.Edges.Count, [.. part.Items("width").Select(w => part.Number(w) / 2)]));
            ReadEdge(part, when);
        }
        else if (part.Get("cloth") is not null)
        {
            var edges = part.Items("edges");
            rig.Parts.Add(new ClothPart(Head("cloth"), rig.Edges.Count, edges.Length));
            foreach (var edge in edges) ReadEdge(new JsonObjectReader(edge, "an edge", problems), when);
        }
        else if (part.Get("paint") is { } paint)
        {
            _ = part.Get("size"); // only the painter program uses it
            string image = paint.Kind == JsonKind.Text ? paint.Text : name; // the image of another part, or the part's own
            var painted = file.Json.Get("parts")!.Get(image);
            if (painted?.Get("paint") is not { Kind: JsonKind.List } strokes)
            {
                problems.Add(paint, $"there is no part '{image}' that is painted with strokes");
                return;
            }
            string sheet = strokes.File[..^".json".Length]; // of the file with the strokes, which may be inherited
            bool isFree = isPressed && painted.Get("free") is { } free && file.Number(free) > 0;
            int joint = part.Get("on") is { } on ? Joint(on) : 0;
            rig.Parts.Add(new PaintedPart(new(name, when, unless, sheet, image), joint, isFree, part.Flag("grounded")));
        }
        else problems.Add(part.Json, $"part '{name}' needs 'stroke', 'ribbon', 'cloth' or 'paint'");
        part.End();
    }

    // Returns the name of the brush, and reports it if no such brush exists.
    string Brush(JsonObjectReader part, string kind)
    {
        var name = part.Get(kind)!;
        var brushes = folder.Find(Brushes)?.Members ?? [];
        if (!Array.Exists(brushes, brush => brush.Key == name.Text))
            problems.Add(name, $"there is no brush '{name.Text}'", name.Text, brushes.Select(brush => brush.Key));
        return name.Text;
    }

    // Returns the bit for the name in "when" or "unless", or 0 if there is none.
    ulong Shown(JsonObjectReader part, string key)
    {
        string name = part.Text(key);
        if (name.Length == 0) return 0;
        if (!rig.VisibilityNames.Contains(name)) rig.VisibilityNames.Add(name);
        return rig.BitOf(name);
    }

    // Reads ["head", x, y, width], relative to the joint. The width may be left out.
    Anchor Anchor(Json point)
    {
        if (point.Items is not [var joint, var x, var y, ..])
        {
            problems.Add(point, "a point is written [\"joint\", x, y, width]");
            return default;
        }
        float width = point.Items is [_, _, _, var written] ? file.Number(written) / 2 : 0;
        return new Anchor(Joint(joint), new(file.Number(x), file.Number(y)), width);
    }

    // Reads one simulated chain of hair or cloth.
    void ReadEdge(JsonObjectReader edge, ulong when)
    {
        var defaults = new SoftChainSettings();
        var hang = new SoftChainSettings
        {
            Length = edge.Number("length", defaults.Length),
            Weight = edge.Number("weight", defaults.Weight),
            Air = edge.Number("air", defaults.Air),
            Wave = edge.Number("wave", defaults.Wave),
            Stiff = edge.Number("stiff", defaults.Stiff),
            Bend = edge.Number("bend", defaults.Bend),
            Lean = edge.Number("lean", defaults.Lean),
            Curl = edge.Number("curl", defaults.Curl),
            Rise = edge.Number("rise", defaults.Rise),
            Push = edge.Number("push", defaults.Push),
        };
        rig.Edges.Add(new SoftEdge(edge.Get("on") is { } on ? Anchor(on) : default, hang, edge.Number("side"), when));
        if (edge.Json.Get("cloth") is null && edge.Json.Get("ribbon") is null) edge.End();
    }
}

/// <summary>Checks all figure files: their content, and that their images and sounds exist.</summary>
sealed class FigureChecker : IContentChecker
{
    /// <summary>Returns true if kind is "figures", the folder in content/ that this class checks.</summary>
    public bool Reads(string kind) => kind == "figures";

    public void Check(ContentFile file, ContentLibrary library)
    {
        if (file.Key == RigReader.Brushes || RigReader.Read(file.Key["figures/".Length..], library.Folder, library.Problems) is not { } rig) return;
        foreach (var part in rig.Parts)
            if (library.Folder.Find("pictures/" + part.Info.Sheet)?.Get("parts")?.Get(part.Info.Image) is null)
                library.Problems.Add(file.Name, 1, $"the image '{part.Info.Image}' is missing: paint it with src/Painter");
        foreach (string sound in rig.Motions.Values.OfType<Clip>().SelectMany(clip => clip.Sounds))
            if (new SoundKey(sound).FindError(library) is { } error) library.Problems.Add(file.Name, 1, error);
    }
}
