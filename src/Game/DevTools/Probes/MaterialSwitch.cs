namespace Vorlane;

/// <summary>
/// Removes the materials of all drawables, so that these use the default shader, and restores them. Lets developers measure what
/// the shaders cost.
/// </summary>
public sealed class MaterialSwitch
{
    readonly List<(Drawable Drawn, Material Own)> taken = [];

    /// <summary>The number of drawables whose materials are removed at present.</summary>
    public int RemovedCount => taken.Count;

    /// <summary>true: gives all drawables their own materials back. false: removes these materials, so that the default shader is used.</summary>
    public void SetOwnMaterials(bool enabled)
    {
        if (!enabled) Take();
        else GiveBack();
    }

    void Take()
    {
        List<Drawable> found = [];
        App.Current.Scenes.FindAll(found);
        foreach (var drawn in found)
        {
            if (drawn.Material is not { } own) continue;
            taken.Add((drawn, own));
            drawn.Material = null;
        }
    }

    void GiveBack()
    {
        foreach (var (drawn, own) in taken) drawn.Material = own;
        taken.Clear();
    }
}
