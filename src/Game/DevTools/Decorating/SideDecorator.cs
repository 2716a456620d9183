namespace Vorlane;

/// <summary>
/// A stretch of ground (called a side) with decorations that are generated from recorded layouts. Developers edit and record them
/// with the SideDecoratorPanel. In the game, this component does nothing.
/// </summary>
public sealed class SideDecorator : Component, IGizmos
{
    static readonly Color jade = Color.Parse("jade")!.Value;

    [Authored(Main = true)] readonly SideDecorateData sideDecorateData = null!;
    [Authored] readonly SceneObject beganPos = null!, endPos = null!;

    /// <summary>By how much each decoration is shifted along the side at random, in world units.</summary>
    [Authored] readonly float disturbParam;

    /// <summary>Index of the current layout, or -1 for the default one. Setting it doesn't change the decorations.</summary>
    public int curDataIndex { get; set; } = -1;

    /// <summary>The recorded layouts from which this side is decorated.</summary>
    public SideDecorateData Data => sideDecorateData;

    /// <summary>Returns the number of recorded layouts.</summary>
    public int getSideDataNum() => sideDecorateData.sideDecoratorArray.Length;

    /// <summary>The objects that mark both ends of the side. Recording a layout may move them.</summary>
    public SceneObject[] Ends => [beganPos, endPos];

    Vector2 Began => beganPos.LocalPosition.AsVector2();
    Vector2 End => endPos.LocalPosition.AsVector2();

    /// <summary>The middle between both ends of the side, in world space.</summary>
    public Vector2 Middle => (beganPos.Position2D + endPos.Position2D) / 2;

    // ---- generating

    /// <summary>Replaces all decorations by a random layout that was recorded for a side of similar length.</summary>
    public void generateDecorationsRand()
    {
        var layout = sideDecorateData.randGetDecorationsData(Vector2.Distance(Began, End), out int index, out float length);
        generate(layout, index, length);
    }

    /// <summary>
    /// Replaces all decorations by the layout with this index. If no layout is recorded, uses the default one, which has one
    /// decoration of each type.
    /// </summary>
    public void generateDecorationsByIndex(int index) =>
        generate(sideDecorateData.indexGetDecorationsData(index, out float length), getSideDataNum() == 0 ? -1 : index, length);

    void generate(SideDecorationArray layout, int index, float length)
    {
        foreach (var row in GetRows()) row.Object.Destroy();
        curDataIndex = index;
        for (int i = 0; i < layout.decorationArray.Length; i++)
        {
            var prefab = sideDecorateData.decorationTypes[i];
            var row = new SceneObject($"{prefab.Key.Split('/')[^1]}Root", Object) { LocalPosition = beganPos.LocalPosition };
            row.Add<DecorationsArray>().generateDecorations(layout.decorationArray[i], prefab, Began, End, length, disturbParam);
        }
    }

    /// <summary>Returns the decorations that stand on this side, one element for each type.</summary>
    public List<DecorationsArray> GetRows() => Object.GetAllInChildren<DecorationsArray>();

    // ---- recording

    /// <summary>
    /// Adds the current decorations to the recorded layouts, but writes no file. Moves the ends of the side outwards if a
    /// decoration stands beyond them.
    /// </summary>
    public void recordCurDecorations()
    {
        var rows = GetRows();
        var lists = rows.ConvertAll(recordRow);
        for (int i = 0; i < rows.Count; i++)
        {
            var offset = new Vector2(beganPos.LocalPosition.X - rows[i].Object.LocalPosition.X, 0);
            lists[i].decorationsList = [.. lists[i].decorationsList.Select(info => info with { pos = info.pos - offset })];
        }
        sideDecorateData.recordDecorationsData(new()
        {
            decorationArray = [.. lists],
            sideLength = Began.X == End.X ? 1 : Vector2.Distance(Began, End),
            denseWeight = lists.Sum(static list => list.decorationsList.Length),
        });
    }

    // Returns the decorations of a row, and moves the ends of the side outwards if a decoration stands beyond them.
    DecorationArray recordRow(DecorationsArray row)
    {
        var list = row.getCurDecorationsList(out float first, out float last);
        if (list.decorationsList.Length == 0) return list;
        if (first < beganPos.Position2D.X) beganPos.Position = new(first, beganPos.Position2D.Y, 0);
        if (last > endPos.Position2D.X) endPos.Position = new(last, endPos.Position2D.Y, 0);
        return list;
    }

    /// <summary>Removes a recorded layout. The decorations on this side stay.</summary>
    public void deleteSideDecorateDataByIndex(int index)
    {
        sideDecorateData.deleteDecorationsDataByIndex(index);
        if (curDataIndex >= getSideDataNum()) curDataIndex = getSideDataNum() - 1;
    }

    /// <summary>Deletes all recorded layouts in Data, which other sides may use as well. The decorations on this side stay.</summary>
    public void clearSideDecorateData() => sideDecorateData.clear();

    /// <summary>Draws an arrow from the beginning of the side to its end.</summary>
    public void DrawGizmos() => ZGizmos.DrawArrow(beganPos.Position2D, endPos.Position2D, jade, .5f);
}
