namespace Vorlane;

/// <summary>Arranges an object's children by depth when Order is called: the first one is farthest away, the last one nearest.</summary>
public sealed class OrderByZ : Component
{
    /// <summary>Sets the depth of each child by its index. Also moves all children to the x and y of their parent.</summary>
    public void Order()
    {
        var children = Object.Children;
        for (int i = 0; i < children.Count; i++) children[i].LocalPosition = new(0, 0, children.Count - i);
    }
}
