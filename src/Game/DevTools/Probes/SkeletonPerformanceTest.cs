namespace Vorlane;

/// <summary>Fills the view with enemies of one type and with plain animated figures, so that developers can compare what they cost.</summary>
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

    /// <summary>The numbers of enemies and of plain figures.</summary>
    public override string StatusText => $"{myList.Count} enemies, {officialList.Count} figures";

    /// <summary>Draws the buttons that add and remove enemies and figures.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        if (gui.Button("add " + my_template[currentMyEnemyIdx].Key)) addMy();
        if (gui.Button("next type")) nextMy();
        if (gui.Button("add a figure")) addOfficial();
        if (gui.Button("clear")) clearAll();
    }

    /// <summary>Removes all enemies and figures.</summary>
    protected override void OnDisabled() => clearAll();

    /// <summary>Adds an enemy of the current type.</summary>
    public void addMy() => add(my_template[currentMyEnemyIdx].Spawn(Object), myList, myInitPos);

    /// <summary>Adds a plain figure, which isn't an enemy.</summary>
    public void addOfficial()
    {
        var created = official_template.Copy();
        Object.Add(created);
        add(created, officialList, officialInitPos);
    }

    /// <summary>Chooses the next type of enemy for addMy. Adds none.</summary>
    public void nextMy() => currentMyEnemyIdx = (currentMyEnemyIdx + 1) % my_template.Length;

    void add(SceneObject created, List<SceneObject> list, Vector2 start)
    {
        created.LocalPosition = new(start + new Vector2(width * (list.Count % colum), height * (list.Count / colum)), 0);
        created.Active = true;
        created.Get<BaseEnemy>()?.init();
        list.Add(created);
    }

    /// <summary>Removes all enemies and figures, and chooses the first type of enemy again.</summary>
    public void clearAll()
    {
        currentMyEnemyIdx = 0;
        foreach (var list in (ReadOnlySpan<List<SceneObject>>)[myList, officialList])
        {
            foreach (var created in list)
            {
                if (created.Get<BaseEnemy>() is { hasInit: true } enemy) enemy.unInit();
                created.Destroy();
            }
            list.Clear();
        }
    }
}
