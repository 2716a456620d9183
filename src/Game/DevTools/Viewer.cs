namespace Vorlane;

/// <summary>
/// Shows a piece of content on a grid for "./play view", with names and coordinates, and reloads it when a file has changed.
/// Faults are listed over the image.
/// </summary>
public sealed class Viewer : IWindowContent
{
    /// <summary>The keys of the viewer, as they are shown at the bottom of the window.</summary>
    public const string Help =
        "arrows or mouse: move    + −: zoom    page up, page down: previous, next    space: next motion    "
        + "G: grid    F: scene's camera    M: save outline";

    const int FramesBetweenLooks = 30;
    const float Speed = .9f;              // in views per second
    const float ZoomStep = 1.25f;
    const float EffectSize = 9;
    const byte HalfOpaque = 128;

    static readonly string[] kinds = ["templates", "figures", "scenes", "panels", "pictures"];

    readonly LaunchOptions launch;
    readonly Platform platform;
    readonly string folder;
    readonly List<string> messages = [];
    readonly HashSet<string> held = [];
    readonly SideDecoratorPanel sides = new();
    readonly Recording? played;
    App app = null!;
    Camera camera = null!;
    SceneObject? shown;
    string key;
    DateTime lastChange;
    int motion, frames;
    bool hasGrid = true, isDragging;
    bool isGuided = true; // until the user moves the view
    Vector2 pointer = new(.5f);

    public Viewer(LaunchOptions launch, Platform platform, string folder)
    {
        (this.launch, this.platform, this.folder) = (launch, platform, folder);
        key = KeyOf(launch.Key);
        if (launch.InputFile is not null) played = Recording.Read(launch.InputFile);
        Begin();
    }

    /// <summary>Faults that were found since the content was last loaded.</summary>
    public IReadOnlyList<string> Errors => messages;

    /// <summary>Receives the keys and the mouse of the window.</summary>
    public Input Input => app.Input;

    /// <summary>True once as many frames were shown as the command line demands.</summary>
    public bool IsOver => frames >= launch.FrameLimit;

    // Finds a key by its end, taking the first one that fits. A scene takes precedence over its page on the map.
    string KeyOf(string name)
    {
        var keys = new ContentFolder(folder, new Problems()).Keys.Where(key => kinds.Contains(key.Split('/')[0]))
            .OrderBy(key => Array.IndexOf(kinds, key.Split('/')[0]));
        return keys.FirstOrDefault(key => key == name || key == "scenes/" + name)
            ?? keys.FirstOrDefault(key => key.EndsWith("/" + name, StringComparison.Ordinal))
            ?? throw new InvalidOperationException($"There is no '{name}' to view"
                + Problems.SuggestionFor(name, keys.Select(key => key[(key.LastIndexOf('/') + 1)..])));
    }

    // ---- what is shown

    void Read()
    {
        app?.Dispose();
        messages.Clear();
        lastChange = LastChange();
        ResetRenderer();
        app = new App(new ContentLibrary(folder, typeof(Viewer).Assembly), platform);
        app.Journal.Written += entry =>
        {
            if (entry.Severity > Severity.Info && !messages.Contains(entry.Text)) messages.Add(entry.Text);
        };
    }

    void ResetRenderer()
    {
        try
        {
            platform.Renderer.Reset();
        }
        catch (InvalidDataException fault)
        {
            messages.Add(fault.Message);
        }
    }

    DateTime LastChange() => new DirectoryInfo(folder).EnumerateFileSystemInfos("*", SearchOption.AllDirectories).Max(file => file.LastWriteTimeUtc);

    void Show()
    {
        shown = Make();
        PlayEffects();
        camera = app.Graphics.MainCamera ?? AddCamera();
        FollowMainCameraInEditor(isGuided);
    }

    SceneObject? Make()
    {
        int slash = key.IndexOf('/');
        string kind = key[..slash], name = key[(slash + 1)..];
        return kind switch
        {
            "figures" => With(new Figure { File = new(name), Motion = MotionOf(name) }),
            "pictures" => With(new Sprite { Picture = new(name) }, new SpriteMeshExporter { AlphaTolerance = HalfOpaque }),
            _ => app.Content.BuildDefinition(key) is { HasBox: true } ? OnCanvas() : Spawn(null),
        };
    }

    // Interface elements are put on a canvas, where they react to the mouse. The grid then shows interface units.
    SceneObject OnCanvas()
    {
        var panel = new SceneObject(key);
        panel.Add(new Box(size: new(1920, 1080)));
        panel.Add(new Canvas { InWorld = true });
        app.Scenes.Active.Add(panel);
        Spawn(panel);
        return panel;
    }

    // Some objects are inactive until the game needs them.
    SceneObject? Spawn(SceneObject? parent)
    {
        var created = app.Content.Spawn(key, parent);
        created?.Active = true;
        return created;
    }

    SceneObject With(params ReadOnlySpan<Component> components)
    {
        var created = new SceneObject(key);
        foreach (var component in components) created.Add(component);
        app.Scenes.Active.Add(created);
        return created;
    }

    string MotionOf(string figure)
    {
        var names = app.Shared<RigLibrary>().Find(figure)?.Motions.Keys.ToArray() ?? [];
        return names.Length == 0 ? "" : names[motion % names.Length];
    }

    // Repeats the effects as soon as all have ended.
    void PlayEffects()
    {
        var effects = shown?.GetAllInChildren<Particles>() ?? [];
        if (effects.Exists(effect => effect.IsPlaying)) return;
        foreach (var effect in effects) effect.Play();
    }

    // Adds a camera that shows everything, for content without its own.
    Camera AddCamera()
    {
        if (shown?.Get<Canvas>() is not null) return AddCamera(AreaOfElement().Inflate(30));
        Vector2 low = new(-1), high = new(1);
        foreach (var drawable in shown?.GetAllInChildren<Drawable>() ?? [])
        {
            // bounds of particles reach as far as the farthest one
            var bounds = drawable is Particles ? Rect.Around(drawable.Object.Position2D, new(EffectSize)) : drawable.Bounds;
            if (bounds.Width < 1000 || drawable is Sprite) (low, high) = (Vector2.Min(low, bounds.Min), Vector2.Max(high, bounds.Max));
        }
        low.Y = Math.Max(low.Y, -high.Y / 4); // there is rarely anything below the ground
        return AddCamera(Rect.FromCorners(low, high));
    }

    Rect AreaOfElement()
    {
        var element = shown!.Children[0];
        return Rect.Around(element.World, element.Get<Box>()!.Area.Min, element.Get<Box>()!.Size);
    }

    Camera AddCamera(Rect area)
    {
        bool isStencil = key.StartsWith("pictures/"); // many pictures are white, and coloured only when they are used
        var made = new Camera { Background = isStencil ? new(.72f, .69f, .62f) : Color.Paper, Size = Math.Max(area.Height, area.Width * .6f) * .6f };
        var holder = new SceneObject("Camera") { Position2D = area.Center };
        holder.Add(made);
        app.Scenes.Active.Add(holder);
        return made;
    }

    // ---- keys and mouse

    /// <summary>Simulates a frame and handles the keys. Reloads the content if a file has changed, which is checked twice a second.</summary>
    public void RunFrame()
    {
        if (frames % FramesBetweenLooks == 0 && LastChange() != lastChange) Reread();
        played?.Play(frames, app.Input);
        frames++;
        app.RunFrame();
        sides.DrawControls(app.Tools);
        PlayEffects();
        foreach (var inputEvent in app.Input.Events) Take(inputEvent);
        Move();
    }

    // Reloads the content without moving the view.
    void Reread()
    {
        var (position, size) = (camera.Object.Position2D, camera.Size);
        Read();
        Show();
        (camera.Object.Position2D, camera.Size) = (position, size);
    }

    void Take(InputEvent inputEvent)
    {
        switch (inputEvent.Kind)
        {
            case InputKind.Press: isDragging = app.Input.Touching is [{ BeganOverInterface: false }, ..] && !sides.IsHolding; break;
            case InputKind.Release: isDragging = false; break;
            case InputKind.Move when isDragging: MoveBy((pointer - inputEvent.Position) * camera.View.Size); break;
            case InputKind.KeyDown: Press(inputEvent.Key); break;
            case InputKind.KeyUp: held.Remove(inputEvent.Key); break;
        }
        if (inputEvent.Kind < InputKind.KeyDown) pointer = inputEvent.Position;
    }

    void Press(string name)
    {
        held.Add(name);
        switch (name)
        {
            case "+" or "=" or "Keypad+" or "WheelUp": Zoom(1 / ZoomStep); break;
            case "-" or "Keypad-" or "WheelDown": Zoom(ZoomStep); break;
            case "PageDown": Turn(1); break;
            case "PageUp": Turn(-1); break;
            case "Space": motion++; Begin(); break;
            case "G": hasGrid = !hasGrid; break;
            case "F": FollowMainCameraInEditor(true); break;
            case "M": shown?.Get<SpriteMeshExporter>()?.Export($"out/{key}.json"); break;
        }
    }

    // Shows the next or the previous piece of the same kind.
    void Turn(int step)
    {
        string kind = key[..(key.IndexOf('/') + 1)];
        var keys = app.Content.Folder.Keys
            .Where(other => other.StartsWith(kind, StringComparison.Ordinal) && !ContentLibrary.IsBaseFile(other)).ToList();
        key = keys[(keys.IndexOf(key) + step + keys.Count) % keys.Count];
        (motion, isGuided) = (0, true);
        Begin();
    }

    void Begin()
    {
        Read();
        Show();
    }

    void Move()
    {
        var direction = new Vector2(Held("Right") - Held("Left"), Held("Up") - Held("Down"));
        if (direction != Vector2.Zero) MoveBy(direction * Speed / Clock.FramesPerSecond * camera.View.Height);
    }

    int Held(string name) => held.Contains(name) ? 1 : 0;

    void MoveBy(Vector2 offset)
    {
        FollowMainCameraInEditor(false);
        camera.Object.Position2D += offset;
    }

    void Zoom(float factor)
    {
        FollowMainCameraInEditor(false);
        camera.Size *= factor;
    }

    // Lets the scene's own camera control the view, or leaves the view to the user.
    void FollowMainCameraInEditor(bool follows)
    {
        isGuided = follows;
        foreach (var guide in shown?.GetAllInChildren<VirtualCamera>() ?? []) guide.Enabled = follows;
    }

    /// <summary>Draws the content with its grid, names and notes.</summary>
    public void Draw()
    {
        app.Graphics.Draw();
        if (hasGrid) ZGizmos.DrawAll(app, camera);
        var ruler = new Ruler(app, camera);
        if (hasGrid) ruler.DrawGrid();
        if (hasGrid && shown is not null) ruler.DrawNames(shown);
        ruler.DrawNotes(shown?.Get<Figure>() is { Motion: { Length: > 0 } motion } ? $"{key}  {motion}" : key, messages,
            camera.ViewportToWorld(pointer));
    }

    /// <summary>Ends the app that shows the content.</summary>
    public void Dispose() => app.Dispose();
}
