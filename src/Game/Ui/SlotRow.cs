namespace Vorlane;

/// Places side by side that fill from their middle to both sides.
public sealed class SlotRow : Component
{
    /// Its last child fills it.
    [Authored(Main = true)] readonly Template place = null!;

    /// How wide one place is at most, and all together without their gaps: many places are narrower.
    [Authored] readonly float widest = 44, room = 260;

    ReadOnlyListView<SceneObject> places => Object.Children;

    public void open(int n)
    {
        while (places.Count < n) place.Spawn(Object);
        for (int i = 0; i < places.Count; i++)
        {
            places[i].Active = i < n;
            var box = places[i].Get<Box>()!;
            box.Size = box.Size with { X = Math.Min(widest, room / n) };
        }
    }

    public void fill(int index, float value)
    {
        if (index < 0 || index >= places.Count) return;
        var box = fillOf(places[index]).Get<Box>()!;
        box.Size = box.Size with { X = places[index].Get<Box>()!.Size.X * value };
    }

    public void fillAll(float value, int startIndex = 0)
    {
        for (int i = startIndex; i < places.Count; i++) fill(i, value);
    }

    public void colour(Color tint)
    {
        foreach (var place in places) fillOf(place).Get<Image>()!.Tint = tint;
    }

    /// Draws the eye to one.
    public void pop(int index)
    {
        const float growth = 1.7f, time = .25f;
        if (index < 0 || index >= places.Count) return;
        places[index].LocalScale = new(growth);
        places[index].ScaleTo(1, time);
    }

    static SceneObject fillOf(SceneObject place) => place.Children[place.Children.Count - 1];
}
