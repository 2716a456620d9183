namespace Vorlane;

/// Lays an object's children one behind the other, the last one nearest.
public sealed class OrderByZ : Component
{
    public void Order()
    {
        var children = Object.Children;
        for (int i = 0; i < children.Count; i++) children[i].LocalPosition = new(0, 0, children.Count - i);
    }
}
