namespace Vorlane.Tests;

public sealed class TemplateTests
{
    [Theory]
    [InlineData("Plain", 12, 3)]
    [InlineData("OnRoad", 12, 0)]
    [InlineData("OnHighest", 25, 8)]
    [InlineData("OnNamed", 23, 0)]        // measured from the road's left end, on the road below the roof
    [InlineData("Beside", 15, 4)]
    [InlineData("InMirrored", 96, 2)]
    [InlineData("BesideInMirrored", 95, 2)]
    [InlineData("GroundInMirrored", 97, 0)]
    [InlineData("InTurned", -2, 12)]
    [InlineData("AboveLater", 41, 2)]
    public void ObjectIsPlacedWhereItsAtValueSays(string name, float x, float y)
    {
        using var game = new TestGame(("scenes/Yard", """
            {
              "/Road": { "Soil": [0,0, 200,0], "at": [-10, 0] },
              "/Roof": { "Soil": [0,8, 10,8], "at": [20, 0] },
              "/Plain": { "at": [12, 3] }, "/OnRoad": { "at": 12 }, "/OnHighest": { "at": 25 }, "/OnNamed": { "at": ["Road", 33] },
              "/Beside": { "at": ["Plain", 3, 1] },
              "/Mirrored": { "at": [100, 0], "scale": [-2, 1],
                "/InMirrored": { "at": [2, 2] }, "/BesideInMirrored": { "at": ["InMirrored", 0.5, 0] }, "/GroundInMirrored": { "at": 1.5 } },
              "/Turned": { "at": [0, 10], "turn": 90, "/InTurned": { "at": [2, 2] } },
              "/AboveLater": { "at": ["Holder/Later", 1, 2] },
              "/Holder": { "at": 40, "/Later": {} }
            }
            """));
        var scene = game.App.Content.Spawn("scenes/Yard")!;
        var created = scene.FindInChildren(created => created.Name == name)!;
        Assert.Equal((x, y), (MathF.Round(created.Position2D.X, 3), MathF.Round(created.Position2D.Y, 3)));
    }

    [Fact]
    public void CopiedPrefabRefersToItsOwnParts()
    {
        using var game = new TestGame(("templates/gate", """
            {
              "Gate": { "lamp": "Lamp", "exit": "Lamp", "Stops": [ { "place": "Lamp", "wait": 2 }, { "place": [3, 0] } ] },
              "/Lamp": { "Lamp": 2 },
              "/Bell": { "Bell": ["Lamp.Ring"] }
            }
            """));
        var first = game.App.Content.Spawn("gate")!;
        var outside = game.Add(new Lamp());
        var gate = first.Get<Gate>()!;
        gate.Width = 7;
        gate._exit = outside;
        first.Child("Bell")!.Get<Bell>()!.Steps[0](null!);
        first.Child("Place")!.Destroy();

        Check(game.App.Content.Spawn("gate")!, width: 3, exit: null, children: 3);
        var copy = first.Copy();
        Assert.False(copy.Get<Gate>()!.IsRunning);
        game.App.Scenes.Active.Add(copy);
        Check(copy, width: 7, exit: outside, children: 2);

        static void Check(SceneObject created, int width, SceneObject? exit, int children)
        {
            var (gate, lamp) = (created.Get<Gate>()!, created.Child("Lamp")!);
            Assert.Equal((width, exit ?? lamp, lamp.Get<Lamp>()), (gate.Width, gate._exit, gate._lamp));
            Assert.Equal((lamp, 2), (gate.Stops[0].place, gate.Stops[0].wait));
            Assert.Equal(children, created.Children.Count);
            created.Child("Bell")!.Get<Bell>()!.Steps[0](null!);
            Assert.Equal((1, 2), (gate._lamp.Rings, gate._lamp.Light));
        }
    }
}
