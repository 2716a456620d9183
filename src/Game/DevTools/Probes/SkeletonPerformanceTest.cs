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
        if (gui.Button("another kind")) nextMy();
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
        var made = official_template.Copy();
        Object.Add(made);
        add(made, officialList, officialInitPos);
    }

    /// <summary>Chooses the next type of enemy for addMy. Adds none.</summary>
    public void nextMy() => currentMyEnemyIdx = (currentMyEnemyIdx + 1) % my_template.Length;

    void add(SceneObject made, List<SceneObject> list, Vector2 start)
    {
        made.LocalPosition = new(start + new Vector2(width * (list.Count % colum), height * (list.Count / colum)), 0);
        made.Active = true;
        made.Get<BaseEnemy>()?.init();
        list.Add(made);
    }

    /// <summary>Removes all enemies and figures, and chooses the first type of enemy again.</summary>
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
