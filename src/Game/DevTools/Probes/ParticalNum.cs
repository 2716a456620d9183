namespace Vorlane;

/// <summary>
/// Counts particles twice a second: all of them, or only those of one object and its children. Shows developers where most
/// particles come from.
/// </summary>
public sealed class ParticalNum : Trial
{
    const float Interval = .5f;

    // The object below which particles are counted, or null for all scenes.
    SceneObject? rootObj;

    readonly List<Particles> allVFX = [];
    readonly List<(SceneObject Object, long Count)> parts = [];

    /// <summary>The number of particles that were counted last.</summary>
    public long currentParticalNum { get; private set; }

    /// <summary>The number of particles, and of the effects to which they belong.</summary>
    public override string StatusText => $"Particles:{currentParticalNum}/{allVFX.Count}";

    /// <summary>
    /// Draws a button for each child object that has particles. A click on it counts only the particles of this object and its
    /// children. Another button goes back up to the parent.
    /// </summary>
    public override void Buttons(ImmediateGui gui)
    {
        foreach (var (part, count) in parts)
            if (gui.Button($"{part.Name}: {count}")) rootObj = part;
        if (rootObj.Exists() && gui.Button("up")) rootObj = rootObj.Parent;
    }

    /// <summary>Starts to count.</summary>
    protected override void OnEnabled() => StartRoutine(Count());

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            parts.Clear();
            if (rootObj.Exists()) AddParts(rootObj.Children);
            else AddParts(App.Current.Scenes.Active.Roots);
            currentParticalNum = rootObj.Exists() ? CountBelow(rootObj) : CountAll();
            yield return Wait.UnscaledSeconds(Interval);
        }
    }

    void AddParts(ReadOnlyListView<SceneObject> children)
    {
        foreach (var child in children)
            if (CountBelow(child) is > 0 and var count) parts.Add((child, count));
    }

    long CountBelow(SceneObject top)
    {
        allVFX.Clear();
        top.GetAllInChildren(allVFX);
        return Sum();
    }

    long CountAll()
    {
        allVFX.Clear();
        App.Current.Scenes.FindAll(allVFX);
        return Sum();
    }

    long Sum()
    {
        long count = 0;
        foreach (var particles in allVFX) count += particles.Count;
        return count;
    }
}
