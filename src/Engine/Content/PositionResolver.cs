namespace Vorlane.Engine;

/// <summary>
/// An object's position as content writes it. Offset: distance from RelativeTo, or from the parent if RelativeTo is null.
/// OnGround: true if the object stands on the ground, because content writes only x. Source: the JSON value, for error messages.
/// </summary>
sealed record PositionDefinition(Vector3 Offset, ObjectDefinition? RelativeTo, bool OnGround, Json? Source)
{
    /// <summary>True if the position depends on another object or on the ground. It can then only be calculated in a copy of the prefab.</summary>
    public bool DependsOnOthers => OnGround || RelativeTo is not null;

    /// <summary>Reads the position of an object from its setting "at". It is (0, 0, 0) if there is none.</summary>
    public static PositionDefinition Read(ObjectDefinition definition, Problems problems)
    {
        if (!definition.Settings.TryGetValue("at", out var written)) return new(default, null, false, null);
        var json = written.Value;
        var items = json.Kind == JsonKind.List ? json.Items : [json];
        ObjectDefinition? origin = null;
        if (items is [{ Kind: JsonKind.Text } name, ..])
        {
            origin = NameResolver.Find(name.Text, definition.Parent ?? definition, written.Scope, out var error);
            if (error is not null) problems.Add(json, error);
            items = items[1..];
        }
        if (items.Length > 3 || items.Any(item => item.Kind != JsonKind.Number))
            problems.Add(json, "a position is written x, [x, y], [x, y, z] or [\"Object\", …]");
        var number = items.Select(item => (float)item.Number).Concat([0, 0, 0]).ToArray();
        return new(new(number[0], number[1], number[2]), origin, items.Length == 1, json);
    }
}

/// <summary>Places those objects of a new prefab copy whose positions depend on other objects or on the ground.</summary>
sealed class PositionResolver(PrefabInstance copy, PrefabObject[] parts, Problems problems)
{
    enum State : byte { Open, Settling, Settled }

    readonly IGround[] grounds = [.. copy.Components.OfType<IGround>()];
    readonly State[] states = new State[parts.Length];

    /// <summary>Moves these objects to their positions. Begins with the ground, because others may stand on it.</summary>
    public void ResolveAll()
    {
        for (int i = 0; i < parts.Length; i++)
            if (copy.Objects[i].Get<IGround>() is not null) Resolve(i, parts[i].Position.Source);
        for (int i = 0; i < parts.Length; i++) Resolve(i, parts[i].Position.Source);
    }

    // Places an object after its parent and the object that its position is relative to.
    void Resolve(int index, Json? asking)
    {
        var (entry, parent) = (parts[index].Position, parts[index].Parent);
        if (states[index] == State.Settling) problems.Add((entry.Source ?? asking)!, $"the position of '{parts[index].Name}' is relative to itself");
        if (states[index] != State.Open) return;
        states[index] = State.Settling;
        if (parent >= 0) Resolve(parent, asking);
        if (entry.RelativeTo is not null) Resolve(entry.RelativeTo.Index, entry.Source);
        if (entry.DependsOnOthers) Put(copy.Objects[index], entry);
        states[index] = State.Settled;
    }

    // Numbers are relative to the parent's rotation and scale. Only the origin is moved to the named object.
    void Put(SceneObject created, PositionDefinition position)
    {
        var origin = position.RelativeTo is null ? null : copy.Objects[position.RelativeTo.Index];
        var ground = origin?.Get<IGround>();
        if (origin is null) created.LocalPosition = default;
        else created.Position = ground is null ? origin.Position : new(ground.LeftEnd, origin.Depth);
        created.LocalPosition += position.Offset;
        if (position.OnGround) created.Position2D = new(created.Position2D.X, HeightAt(created.Position2D.X, ground, position.Source!));
    }

    // Returns the height of the named ground, or else of the highest one at x. Without any ground, as in many prefabs, returns 0.
    float HeightAt(float x, IGround? ground, Json where)
    {
        if (ground is null && grounds.Length == 0) return 0;
        float? height = ground is not null ? ground.HeightAt(x) : grounds.Max(g => g.HeightAt(x));
        if (height is null) problems.Add(where, $"there is no ground at x {x:0.##}");
        return height ?? 0;
    }
}
