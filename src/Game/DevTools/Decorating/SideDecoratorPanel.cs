using System.Text;
using System.Text.RegularExpressions;
using static System.FormattableString;

namespace Vorlane;

/// <summary>
/// Lets developers decorate a stretch of ground (called a side): the one nearest to the centre of the view. Opened from the
/// developer panel (F4) in a running level, or with "./play view sides/NAME". Decorations can be dragged. Each change is written
/// at once to templates/sides/NAME.json, and layouts to their table.
/// </summary>
public sealed class SideDecoratorPanel
{
    const float Width = 260;

    readonly List<SideDecorator> sides = [];
    (string Side, int Index) last; // kept here, since the viewer creates the side again after each change of its file
    Decoration? held;
    bool isShowing;

    static App App => App.Current;

    /// <summary>True while a decoration is being dragged.</summary>
    public bool IsHolding => held is not null;

    /// <summary>Opens or closes the panel.</summary>
    public void Toggle() => isShowing = !isShowing;

    /// <summary>Draws the panel and handles its buttons. Returns false, without drawing anything, while it is closed.</summary>
    public bool Draw(ImmediateGui gui)
    {
        if (!isShowing) return false;
        using (gui.Area(40, 40, Width))
            if (gui.Button("返回", Width)) isShowing = false;
        DrawControls(gui);
        if (sides.Count == 0)
            using (gui.Area(40, 110, 760)) gui.Label("这里没有地边。./play view sides/NAME 单独打开一种。");
        return true;
    }

    /// <summary>
    /// Draws the buttons for the nearest side, and lets its decorations be dragged. The panel needn't be open for that. Does
    /// nothing if there is no side.
    /// </summary>
    public void DrawControls(ImmediateGui gui)
    {
        sides.Clear();
        App.Scenes.FindAll(sides);
        if (App.Graphics.MainCamera is not { } camera
            || sides.MinBy(side => Vector2.Distance(side.Middle, camera.Object.Position2D)) is not { } side) return;
        if (side.Object.Name == last.Side) side.curDataIndex = last.Index;
        using (gui.Area(40, 110, Width)) DrawButtons(gui, side);
        Drag(side, camera);
    }

    void DrawButtons(ImmediateGui gui, SideDecorator side)
    {
        int count = side.getSideDataNum(), index = side.curDataIndex;
        gui.Label(held is null ? $"{side.Object.Name}  {index + 1}/{count}" : held.Title);
        if (gui.Button("随机布置", Width)) Change(side, side.generateDecorationsRand);
        if (gui.Button("下一种布置", Width)) Change(side, () => side.generateDecorationsByIndex((index + 1) % Math.Max(count, 1)));
        if (gui.Button("记录当前布置", Width)) Change(side, side.recordCurDecorations);
        if (gui.Button("删除这种布置", Width)) Change(side, () => side.deleteSideDecorateDataByIndex(index));
        if (gui.Button("清除所有装饰", Width)) Change(side, side.clearSideDecorateData);
    }

    void Drag(SideDecorator side, Camera camera)
    {
        if (App.Input.Touching is not [var finger, ..])
        {
            if (IsHolding) Change(side, () => held = null);
            return;
        }
        var position = camera.ViewportToWorld(finger.ViewportPosition);
        if (finger is { WentDown: true, BeganOverInterface: false })
            held = side.Object.GetAllInChildren<Decoration>()
                .Where(decoration => decoration.Bounds.Contains(position)).MinBy(static decoration => decoration.Bounds.Width);
        held?.Object.Position2D = position;
    }

    // ---- files

    void Change(SideDecorator side, Action change)
    {
        var layouts = side.Data.sideDecoratorArray;
        change();
        last = (side.Object.Name, side.curDataIndex);
        if (side.Data.sideDecoratorArray != layouts) Write(KeyOf(side.Data), "\"sideDecoratorArray\"", Lines(side.Data), "  }\n}\n");
        Write($"templates/sides/{side.Object.Name}", "\"DecorationsArray\"", Lines(side), "}\n", side.Ends);
    }

    string KeyOf(SideDecorateData data) =>
        App.Content.Folder.Keys.First(key => key.StartsWith("tables/SideDecorateData/", StringComparison.Ordinal)
            && App.Content.FindTable(key) == data);

    // Replaces the end of a file, beginning with the first line that contains 'from'. The lines above stay, except for the positions of
    // moved objects.
    void Write(string key, string firstReplaced, IEnumerable<string> lines, string end, params ReadOnlySpan<SceneObject> moved)
    {
        string path = Path.Combine(App.Content.Folder.Path, key + ".json");
        if (!File.Exists(path))
        {
            App.Journal.Warn($"Nothing was written: there is no file '{key}.json'");
            return;
        }
        var kept = File.ReadLines(path).TakeWhile(line => !line.Contains(firstReplaced)).ToList();
        while (kept.Count > 0 && kept[^1].Trim() is ("}" or "")) kept.RemoveAt(kept.Count - 1);
        if (kept.Count > 0 && kept[^1][^1] is not (',' or '{')) kept[^1] += ",";
        foreach (var decoration in moved) kept = kept.ConvertAll(line => WithPlace(line, decoration));
        string text = string.Join("\n", [.. kept, .. lines, end]);
        if (JsonParser.Read(key, Encoding.UTF8.GetBytes(text), new Problems()) is null)
            App.Journal.Warn($"Nothing was written: the last lines of '{key}.json' must contain nothing but '}}'");
        else File.WriteAllText(path, text);
    }

    static string WithPlace(string line, SceneObject decoration)
    {
        var position = decoration.LocalPosition;
        return Regex.Replace(line, $"(?<=\"/{Regex.Escape(decoration.Name)}\": ){{[^}}]*}}",
            position == default ? "{}" : Invariant($"{{ \"at\": [{position.X:0.##}, {position.Y:0.##}] }}"));
    }

    static IEnumerable<string> Lines(SideDecorateData data) =>
    [
        "    \"sideDecoratorArray\": [",
        .. data.sideDecoratorArray.SelectMany(static layout => (string[])
        [
            Invariant($"      {{ \"sideLength\": {layout.sideLength:0.##}, \"denseWeight\": {layout.denseWeight}, \"decorationArray\": ["),
            .. layout.decorationArray.Select(static row =>
                $"        {{ \"decorationsList\": [{string.Join(", ", row.decorationsList.Select(static info => info.ToContent()))}] }},"),
            "      ] },",
        ]),
        "    ]",
    ];

    static IEnumerable<string> Lines(SideDecorator side)
    {
        foreach (var (row, prefab) in side.GetRows().Zip(side.Data.decorationTypes))
        {
            var (position, list) = (row.Object.LocalPosition, row.getCurDecorationsList(out _, out _).decorationsList);
            yield return Invariant($"  \"/{row.Object.Name}\": {{ \"DecorationsArray\": {{}}, ")
                + Invariant($"\"at\": [{position.X:0.##}, {position.Y:0.##}], \"turn\": {row.Object.LocalRotation:0.##},");
            for (int i = 0; i < list.Length; i++)
                yield return Invariant($"    \"/{i + 1}\": {{ \"is\": \"{prefab.Key}\", \"at\": [{list[i].pos.X:0.##}, {list[i].pos.Y:0.##}], ")
                    + Invariant($"\"scale\": [{list[i].scale.X:0.##}, {list[i].scale.Y:0.##}] }},");
            yield return "  },";
        }
    }
}
