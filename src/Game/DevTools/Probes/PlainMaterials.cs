namespace Vorlane;

/// Takes the shaders of their own from all things that have one, and gives them back.
public sealed class PlainMaterials
{
    readonly List<(Drawable Drawn, Material Own)> taken = [];

    public int Count => taken.Count;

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
