namespace Vorlane;

/// <summary>Lets developers choose and run one of the trials (tests by hand) among this object's children. All others are inactive.</summary>
public sealed class TrialList : Component
{
    const float X = 40, Y = 560, Width = 420, Size = 18; // below the numbers of F3

    readonly List<Trial> trials = [];

    /// <summary>All trials among the object's children.</summary>
    public IReadOnlyList<Trial> Trials => trials;

    /// <summary>The trial that runs. Null while the list is shown.</summary>
    public Trial? Chosen { get; private set; }

    /// <summary>Finds the trials among the object's children.</summary>
    protected override void Start() => Object.GetAllInChildren(trials, withInactive: true);

    /// <summary>Draws the list, or the text and the buttons of the running trial.</summary>
    protected override void Update()
    {
        var gui = App.Current.Tools;
        float size = gui.Size;
        gui.Size = Size;
        using (gui.Area(X, Y, Width))
            if (Chosen is null) DrawList(gui);
            else DrawChosen(gui, Chosen);
        gui.Size = size;
    }

    void DrawList(ImmediateGui gui)
    {
        foreach (var trial in trials)
            if (gui.Button(trial.Object.Name, Width)) Choose(trial);
    }

    void DrawChosen(ImmediateGui gui, Trial trial)
    {
        gui.Label(trial.Object.Name);
        foreach (var line in trial.StatusText.AsSpan().EnumerateLines()) gui.Label(line);
        trial.Buttons(gui);
        if (gui.Button("back to the list", Width)) Choose(null);
    }

    /// <summary>Ends the running trial and starts the given one. If <c>trial</c> is null, starts none and shows the list again.</summary>
    public void Choose(Trial? trial)
    {
        Chosen?.Object.Active = false;
        Chosen = trial;
        Chosen?.Object.Active = true;
    }
}
