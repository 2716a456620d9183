namespace Vorlane;

/// <summary>Sorts an object's children by depth: the first one is farthest away, the last one nearest.</summary>
public sealed class OrderByZ : Component
{
    /// <summary>Sets the local positions of the children. Their x and y become 0.</summary>
    public void Order()
    {
        var children = Object.Children;
        for (int i = 0; i < children.Count; i++) children[i].LocalPosition = new(0, 0, children.Count - i);
    }
}
