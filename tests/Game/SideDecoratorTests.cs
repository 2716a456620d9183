namespace Vorlane.Tests;

public sealed class SideDecoratorTests : IDisposable
{
    const string Plain = """{ "SideDecorator": "meadow", "/BeganPos": {}, "/EndPos": { "at": [5, 0] } }""";

    readonly TestGame game = TestGame.WithRealContent(
        ("tables/SideDecorateData/meadow", """{ "SideDecorateData": { "decorationTypes": ["decorations/grass", "decorations/stones"] } }"""),
        ("templates/sides/level", Plain),
        ("templates/sides/steep", Plain.Replace("[5, 0]", "[8, -6]")));

    public void Dispose() => game.Dispose();

    SideDecorator Spawn(string name) => game.App.Content.Spawn("sides/" + name)!.Get<SideDecorator>()!;

    static Vector2[] Places(DecorationsArray row) => [.. row.getCurDecorationsList(out _, out _).decorationsList.Select(info => info.pos)];

    [Fact]
    public void RecordedDecorationsAreStretchedAndRotatedAlongAnotherSide()
    {
        var side = Spawn("level");
        side.generateDecorationsRand();
        Assert.Equal(-1, side.curDataIndex);
        var (grass, stones) = (side.GetRows()[0], side.GetRows()[1]);
        grass.Object.Children[0].LocalPosition = new(1, .5f, 0);
        stones.Object.Children[0].Destroy();
        side.recordCurDecorations();
        Assert.Equal((5, 1), (side.Data.sideDecoratorArray[0].sideLength, side.Data.sideDecoratorArray[0].denseWeight));

        var steep = Spawn("steep");
        steep.generateDecorationsByIndex(0);
        Assert.Equal([new(2, .5f)], Places(steep.GetRows()[0]));
        Assert.Empty(steep.GetRows()[1].Object.Children);
        Assert.Equal(-36.87f, steep.GetRows()[0].Object.Rotation, .01f);
        Assert.Equal(0, steep.curDataIndex);
    }

    // A row that reaches past the side makes it longer. Positions are then measured from the new beginning.
    [Fact]
    public void DecoratedSideGrowsToHoldItsDecorations()
    {
        var side = Spawn("level");
        side.Object.Position2D = new(100, 0);
        side.generateDecorationsRand();
        side.GetRows()[0].Object.Children[0].LocalPosition = new(-2, 0, 0);
        side.GetRows()[1].Object.Children[0].LocalPosition = new(9, 0, 0);
        side.recordCurDecorations();
        var layout = side.Data.sideDecoratorArray[0];
        Assert.Equal(11, layout.sideLength);
        Assert.Equal([0, 11], layout.decorationArray.Select(row => row.decorationsList[0].pos.X));
    }

    [Theory]
    [InlineData(7, new float[] { 4, 10 })]
    [InlineData(4.4, new float[] { 4 })]
    [InlineData(40, new float[] { 30 })]
    public void DecorationLayoutOfSimilarLengthIsChosen(float length, float[] expected)
    {
        var data = new SideDecorateData();
        foreach (float recorded in (float[])[4, 10, 30]) data.recordDecorationsData(new() { sideLength = recorded });
        Assert.Equal(expected, data.getNearSideLengthArray(length).Select(layout => layout.sideLength));
    }

    [Fact]
    public void DecorationLayoutsAreSortedByDensity()
    {
        var data = new SideDecorateData();
        foreach (var (weight, length) in ((float, float)[])[(5, 1), (2, 2), (5, 3), (3, 4)])
            data.recordDecorationsData(new() { denseWeight = weight, sideLength = length });
        Assert.Equal([2, 4, 1, 3], data.sideDecoratorArray.Select(layout => layout.sideLength));
        data.deleteDecorationsDataByIndex(4);
        data.deleteDecorationsDataByIndex(1);
        Assert.Equal([2, 1, 3], data.sideDecoratorArray.Select(layout => layout.sideLength));
    }

    // The line above the rows was written by hand, and stays.
    [Fact]
    public void DecorationPanelWritesItsChangesToFiles()
    {
        string folder = Directory.CreateTempSubdirectory("vorlane").FullName;
        string Write(string key, string text)
        {
            string path = Path.Combine(folder, key + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
            return path;
        }
        Write("templates/tuft", """{ "Decoration": "tuft", "Particles": {} }""");
        string table = Write("tables/SideDecorateData/meadow", "{\n  \"SideDecorateData\": {\n    \"decorationTypes\": [\"tuft\"]\n  }\n}\n");
        string side = Write("templates/sides/bank",
            "// By hand.\n{\n  \"SideDecorator\": \"meadow\", \"/BeganPos\": {}, \"/EndPos\": { \"at\": [5, 0] }\n}\n");
        using (var viewer = new Viewer(LaunchOptions.Parse("view", "bank"), new Platform(), folder))
        {
            Click(viewer, 172); // creates a layout
            Assert.Single(App.Current.Scenes.FindByName("tuftRoot")!.Children);
            App.Current.Scenes.FindByName("tuftRoot")!.Children[0].Position2D = new(-2, 0);
            Click(viewer, 260); // records the layout
            Assert.Equal(1, App.Current.Find<SideDecorator>()!.getSideDataNum());
        }
        Assert.StartsWith("// By hand.\n{\n  \"SideDecorator\": \"meadow\", \"/BeganPos\": { \"at\": [-2, 0] }, \"/EndPos\": { \"at\": [5, 0] },\n",
            File.ReadAllText(side));
        Assert.Contains("\"denseWeight\": 1", File.ReadAllText(table));
        Directory.Delete(folder, true);
    }

    /// <summary>Clicks at this distance from the top of a screen 1080 high, and waits until the files are read again.</summary>
    static void Click(Viewer viewer, float y)
    {
        var position = new Vector2(.08f, 1 - y / 1080);
        viewer.Input.Add(new(InputKind.Press, position));
        viewer.RunFrame();
        viewer.Input.Add(new(InputKind.Release, position));
        for (int i = 0; i < 40; i++) viewer.RunFrame();
    }
}
