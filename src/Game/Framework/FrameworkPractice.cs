namespace Vorlane;

/// <summary>
/// Plays a small test scene, with which developers try sequences, waits, loading and stored records: a dancer leaps from rock to
/// rock and lights a lantern on each. When the scene is opened again, she stands on the rock where she was last.
/// </summary>
public sealed class FrameworkPractice : Component
{
    const string Lantern = "scenes/Framework/lantern";

    [Authored] readonly Animator dancer = null!;
    [Authored] readonly SceneObject[] rocks = [];

    /// <summary>The glow that is copied to each new lantern.</summary>
    [Authored] readonly Glow shine = null!;

    /// <summary>A light that flies ahead of the dancer.</summary>
    [Authored] readonly SceneObject mote = null!;

    int at, way = 1;
    LevelProgressDataHelper memory = null!;

    static LevelProgressData progress => PlayerProgressManager.instance.data;

    /// <summary>Places the dancer on the rock where she was last, loads the prefab of the lanterns, and starts her first leap.</summary>
    protected override void Start()
    {
        memory = new(PlayerProgressManager.instance, nameof(FrameworkPractice));
        if (memory.loadData()) at = Math.Clamp(progress.curlevelIdx, 0, rocks.Length - 1);
        dancer.Object.Position2D = rocks[at].Position2D;
        var load = GameResourceManager.instance.LoadAsset(new(AssetReference.AssetType.asset, AssetReference.SourceType.resources, Lantern))!;
        ActionSequence.create().then(load).then(next).run();
    }

    void next()
    {
        bool turns = at + way < 0 || at + way == rocks.Length;
        if (turns) way = -way;
        at += way;
        var rock = rocks[at];
        var steps = ActionSequence.create();
        if (turns)
            steps.then(() => dancer.SetTrigger("turn")).then(Utils.WaitAnimatorStateFinish(dancer, "turn"))
                .then(() => dancer.Object.Scale = new(way, 1));
        steps.then(new WaitForAnimationEnd(flyTo(rock)))
            .then(() => dancer.SetTrigger("jump")).then(new WaitForAnimationBegin(dancer, 0, "leap"))
            .then(() => dancer.MatchTarget(rock.Position2D, .15f, .8f)).then(new WaitForTargetMatchingEnd(dancer))
            .then(() => dancer.SetTrigger("idle")).then(remember).then(() => light(rock))
            .then(Wait.Seconds(.6f)).then(next).run();
    }

    // The path is different each time. Near the border of the view it is a straight line.
    Tween flyTo(SceneObject rock)
    {
        Vector2 from = mote.Position2D, to = rock.Position2D + new Vector2(0, 2);
        var path = Utils.GeneratePathNode(from, to, 2)!;
        bool isNear = path.Exists(static point => MathUtil.minDistanceFromScreenBorder(point) < 2);
        return mote.MoveAlong(isNear ? [from, to] : [.. path], 1);
    }

    void remember()
    {
        progress.curlevelIdx = at;
        memory.saveData();
    }

    void light(SceneObject rock)
    {
        if (rock.Children.Count > 0) return;
        var lantern = ResourceLoader.generateFromPath(Lantern)!;
        lantern.SetParent(rock, keepWorldTransform: false);
        lantern.LocalPosition = new(1.1f, 3.6f, 0);
        ComponentUtil.AddComponent(lantern, shine);
    }
}
