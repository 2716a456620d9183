namespace Vorlane;

/// <summary>
/// Tells "./play check" at which depths and on which layers a scene's background objects may lie. It reports all others, because
/// players wouldn't see them. Does nothing in the game.
/// </summary>
public sealed class LimitBG : Component
{
    /// <summary>The layers for pieces behind the figures and in front of them.</summary>
    [Authored, ShowLayer] readonly string logicLayer = "Far", nearLayer = "Near";

    [Authored(Main = true)] readonly LimitNode[] nodes = [];

    /// <summary>Removes this component, which only "./play check" uses.</summary>
    protected override void Start() => Destroy();

    /// <summary>Checks the limits of a scene, for "./play check".</summary>
    sealed class Rule : ISceneRule
    {
        /// <summary>Reports all background objects of the scene that are too near, too far away or on a wrong layer.</summary>
        public void Check(ContentFile file, SceneObject scene, Problems problems)
        {
            foreach (var limit in scene.GetAllInChildren<LimitBG>(withInactive: true))
                foreach (var (layout, error) in limit.Faults(App.Current.Content, file.Key.Split('/')[^1])) problems.Add(layout + ".json", 1, error);
        }
    }

    IEnumerable<(string Layout, string Fault)> Faults(ContentLibrary library, string scene)
    {
        var roots = Get<BGLoader>()?.Roots ?? [];
        foreach (string key in library.Folder.Keys)
        {
            if (!key.StartsWith($"tables/BGConfigs/{scene}_Copy/", StringComparison.Ordinal)
                || library.FindTable(key) is not LevelBackgroundConfig layout) continue;
            foreach (var piece in layout.levelBackgroundDatas)
                if (Array.Find(nodes, node => node.root == roots.ElementAtOrDefault(piece.parentIdx)) is { } node
                    && FaultOf(piece, node) is { } error)
                    yield return (key, $"'{piece.templateName}' {error}");
        }
    }

    // Returns what is wrong with the piece, or null. The figures stand at a depth of 0.
    string? FaultOf(LevelBackgroundData piece, LimitNode node)
    {
        float depth = piece.position.Z;
        if (depth < node.ZRange.X || depth > node.ZRange.Y)
            return $"is at a depth of {depth}, but only depths from {node.ZRange.X} to {node.ZRange.Y} are visible";
        string layer = App.Current.Layers.Names[App.Current.Content.FindPrefab(piece.shortPath.Key)!.Copy().Layer];
        string expected = depth < 0 ? nearLayer : logicLayer;
        return layer == expected ? null : $"is on the layer '{layer}' instead of '{expected}'";
    }
}

/// <summary>Limits the z coordinates of the background objects below one object of the scene (root). "./play check" reports all others.</summary>
public sealed class LimitNode
{
    const float Eye = -11; // pieces nearer than this are behind the background's cameras

    /// <summary>The object of the scene under which these background objects are created.</summary>
    public SceneObject root = null!;

    /// <summary>How far behind the figures the background objects may be, in units.</summary>
    public float distance = 80;

    /// <summary>The permitted z coordinates: X is the lowest, Y the highest. The figures are at 0, and higher values are farther away.</summary>
    public Vector2 ZRange => new(Eye, distance);
}
