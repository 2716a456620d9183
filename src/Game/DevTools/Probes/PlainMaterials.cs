namespace Vorlane;

/// <summary>Removes the materials of all drawables that have one, so that they use the default shader, and restores them.</summary>
public sealed class PlainMaterials
{
    readonly List<(Drawable Drawn, Material Own)> taken = [];

    public int Count => taken.Count;

    /// <summary>Restores the materials if <c>ownOnes</c> is true, or else removes them.</summary>
    public void Turn(bool ownOnes)
    {
        if (!ownOnes) Take();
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
