namespace Vorlane.Engine;

/// Where an object stands, as written: [x, y], x alone for "on the ground at x", and a name in front to count from that object.
sealed record PlacePart(Vector3 Fixed, Plan? From, bool OnGround, Json? Where)
{
    public bool IsOpen => OnGround || From is not null;

    public static PlacePart Of(Plan plan, Problems problems)
    {
        if (!plan.Settings.TryGetValue("at", out var written)) return new(default, null, false, null);
        var json = written.Value;
        var items = json.Kind == JsonKind.List ? json.Items : [json];
        Plan? from = null;
        if (items is [{ Kind: JsonKind.Text } name, ..])
        {
            from = Names.Find(name.Text, plan.Parent ?? plan, written.Frame, out var fault);
            if (fault is not null) problems.Add(json, fault);
            items = items[1..];
        }
        if (items.Length > 3 || items.Any(item => item.Kind != JsonKind.Number))
            problems.Add(json, "a place is x, [x, y], [x, y, z] or [\"Object\", …]");
        var number = items.Select(item => (float)item.Number).Concat([0, 0, 0]).ToArray();
        return new(new(number[0], number[1], number[2]), from, items.Length == 1, json);
    }
}

/// Settles the places of a scene that depend on others or on the ground.
sealed class Placing(Copies copy, PlacePart[] places, Problems problems)
{
    readonly IGround[] grounds = [.. copy.Components.OfType<IGround>()];
    readonly bool[] started = new bool[places.Length];
    readonly Dictionary<SceneObject, int> numbers = copy.Objects.Select((made, i) => (made, i)).ToDictionary();

    public void SettleAll()
    {
        for (int i = 0; i < places.Length; i++) Settle(i);
    }

    void Settle(int index)
    {
        var place = places[index];
        if (started[index] || !place.IsOpen) return;
        started[index] = true;
        var made = copy.Objects[index];
        for (var above = made.Parent; above is not null; above = above.Parent) Settle(numbers[above]);
        if (place.From is not null) Settle(place.From.Index);

        var origin = made.Parent?.Position ?? Vector3.Zero;
        var from = place.From is null ? null : copy.Objects[place.From.Index];
        var ground = from?.Get<IGround>();
        var start = ground is not null ? new Vector3(ground.Start, 0) : from?.Position ?? origin;
        var position = start + place.Fixed;
        if (place.OnGround) position.Y = HeightAt(position.X, ground, place.Where!);
        made.LocalPosition = position - origin;
    }

    /// On the named ground, or else on the highest one there.
    float HeightAt(float x, IGround? ground, Json where)
    {
        float? height = ground is not null ? ground.HeightAt(x) : grounds.Max(g => g.HeightAt(x));
        if (height is null) problems.Add(where, $"there is no ground at x {x:0.##}");
        return height ?? 0;
    }
}
