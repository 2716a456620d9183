namespace Vorlane.Engine;

/// <summary>Reads and checks the files of content/animators/.</summary>
sealed class AnimatorReader : IContentChecker
{
    const float UsualFade = .12f; // seconds

    /// <summary>Returns true if kind is "animators", the folder in content/ that this class checks.</summary>
    public bool Reads(string kind) => kind == "animators";

    public void Check(ContentFile file, ContentLibrary library) => Read(file.Key["animators/".Length..], library);

    /// <summary>
    /// Returns the layers of an animator's file, the lowest first, or none if the file is missing. Reports mistakes in the file
    /// as content problems.
    /// </summary>
    public static LayerDefinition[] Read(string key, ContentLibrary content)
    {
        if (content.Folder.Find("animators/" + key) is not { } json) return [];
        var file = new JsonObjectReader(json, "an animator", content.Problems);
        var upper = file.Items("layers").Select(layer => new JsonObjectReader(layer, "a layer", content.Problems)).ToArray();
        return [ReadLayer(file, content.Problems), .. upper.Select(layer => ReadLayer(layer, content.Problems))];
    }

    // Reads a layer, written as
    // { "anywhere": { "hurt": "hit" }, "states": { "idle": { "motion": "stand", "to": { "run": "speed > 0.1" } }, "run": …, "hurt": … } }
    static LayerDefinition ReadLayer(JsonObjectReader layer, Problems problems)
    {
        var written = layer.Members("states").Select(state => (Name: state.Key, Fields: new JsonObjectReader(state.Value, "a state", problems)))
            .ToArray();
        StateDefinition[] states = [.. written.Select(state => ReadState(state.Name, state.Fields))];
        if (states.Length == 0) problems.Add(layer.Json, "'states' is missing or empty");
        for (int i = 0; i < states.Length; i++)
        {
            states[i].Transitions = [.. ReadTransitions(written[i].Fields, "to", states, problems)];
            written[i].Fields.End();
        }
        var definition = new LayerDefinition(layer.Get("part")?.Text, layer.Number("weight", 1), states,
            [.. ReadTransitions(layer, "anywhere", states, problems)]);
        layer.End();
        return definition;
    }

    static StateDefinition ReadState(string name, JsonObjectReader state) =>
        new(name, state.Text("motion", name), state.Text("x"), state.Text("y"), state.Number("speed", 1), state.Number("fade", UsualFade));

    // Reads transitions: each names the state it leads to, with the conditions that must all hold, as "armed, end". Of a list of such texts one must
    // hold.
    static IEnumerable<Transition> ReadTransitions(JsonObjectReader reader, string key, StateDefinition[] states, Problems problems)
    {
        foreach (var (name, conditions) in reader.Members(key))
        {
            var target = Array.Find(states, state => state.Name == name);
            if (target is null) problems.Add(conditions, $"there is no state '{name}'", name, states.Select(state => state.Name));
            else
                foreach (var choice in conditions.Kind == JsonKind.List ? conditions.Items : [conditions])
                    yield return new(target, [.. ReadConditions(reader.Text(choice), choice, problems)]);
        }
    }

    static IEnumerable<Condition> ReadConditions(string text, Json where, Problems problems)
    {
        foreach (string part in text.Split(',', StringSplitOptions.TrimEntries))
            if (Condition.Parse(part) is { } condition) yield return condition;
            else problems.Add(where, $"'{part}' isn't a condition: write \"jump\", \"!armed\", \"speed > 0.5\" or \"end\"");
    }
}
