namespace Vorlane;

/// <summary>A row of slots, each of which can be filled from its middle to both sides.</summary>
public sealed class SlotRow : Component
{
    /// <summary>The prefab of a slot. Its last child is the filling.</summary>
    [Authored(Main = true)] readonly Prefab place = null!;

    /// <summary>Largest width of a slot, and of all slots together without their gaps, in units. Slots get narrower if there are many.</summary>
    [Authored] readonly float widest = 44, room = 260;

    Color? tint; // null for the colour of the prefab

    ReadOnlyListView<SceneObject> slots => Object.Children;

    /// <summary>
    /// Shows this many slots. They get narrower if there isn't enough room. Call fill afterwards, because the fillings don't
    /// adapt to the new width.
    /// </summary>
    public void open(int count)
    {
        while (slots.Count < count) place.Spawn(Object);
        if (tint is { } chosen) colour(chosen);
        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].Active = i < count;
            var box = slots[i].Get<Box>()!;
            box.Size = box.Size with { X = Math.Min(widest, room / count) };
        }
    }

    /// <summary>Sets how full a slot is, from 0 to 1. The first slot has the index 0. Does nothing if there is no such slot.</summary>
    public void fill(int index, float value)
    {
        if (index < 0 || index >= slots.Count) return;
        var box = fillOf(slots[index]).Get<Box>()!;
        box.Size = box.Size with { X = slots[index].Get<Box>()!.Size.X * value };
    }

    /// <summary>Fills all slots from the index startIndex on to the same degree. value: from 0 (empty) to 1 (full).</summary>
    public void fillAll(float value, int startIndex = 0)
    {
        for (int i = startIndex; i < slots.Count; i++) fill(i, value);
    }

    /// <summary>Sets the colour with which all slots are filled, also slots that are added later.</summary>
    public void colour(Color tint)
    {
        this.tint = tint;
        foreach (var slot in slots) fillOf(slot).Get<Image>()!.Tint = tint;
    }

    /// <summary>Enlarges the slot with this index for a moment, to draw attention to it.</summary>
    public void highlight(int index)
    {
        const float growth = 1.7f, time = .25f;
        if (index < 0 || index >= slots.Count) return;
        slots[index].LocalScale = new(growth);
        slots[index].ScaleTo(1, time);
    }

    static SceneObject fillOf(SceneObject slot) => slot.Children[slot.Children.Count - 1];
}
