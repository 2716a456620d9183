namespace Vorlane;

/// <summary>Fills the view with enemies of one type and with plain figures, to compare what they cost.</summary>
public sealed class SkeletonPerformanceTest : Trial
{
    [Authored] readonly SceneObject official_template = null!;
    [Authored] readonly Prefab[] my_template = [];

    /// <summary>Position of the first enemy and of the first figure.</summary>
    [Authored] readonly Vector2 myInitPos, officialInitPos;
    [Authored] readonly int colum = 5;
    [Authored] readonly float height = 5, width = 8;

    readonly List<SceneObject> myList = [], officialList = [];
    int currentMyEnemyIdx;

    public override string StatusText => $"{myList.Count} enemies, {officialList.Count} figures";

    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("add " + my_template[currentMyEnemyIdx].Key)) addMy();
        if (gui.Button("another kind")) nextMy();
        if (gui.Button("add a figure")) addOfficial();
        if (gui.Button("clear")) clearAll();
    }

    protected override void OnDisabled() => clearAll();

    public void addMy() => add(my_template[currentMyEnemyIdx].Spawn(Object), myList, myInitPos);

    public void addOfficial()
    {
        var made = official_template.Copy();
        Object.Add(made);
        add(made, officialList, officialInitPos);
    }

    public void nextMy() => currentMyEnemyIdx = (currentMyEnemyIdx + 1) % my_template.Length;

    void add(SceneObject made, List<SceneObject> list, Vector2 start)
    {
        made.LocalPosition = new(start + new Vector2(width * (list.Count % colum), height * (list.Count / colum)), 0);
        made.Active = true;
        made.Get<BaseEnemy>()?.init();
        list.Add(made);
    }

    public void clearAll()
    {
        currentMyEnemyIdx = 0;
        foreach (var list in (ReadOnlySpan<List<SceneObject>>)[myList, officialList])
        {
            foreach (var made in list)
            {
                if (made.Get<BaseEnemy>() is { hasInit: true } enemy) enemy.unInit();
                made.Destroy();
            }
            list.Clear();
        }
    }
}
