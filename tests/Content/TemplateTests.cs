namespace Vorlane.Tests;

public sealed class TemplateTests
{
    [Theory]
    [InlineData("Plain", 12, 3)]
    [InlineData("OnRoad", 12, 0)]
    [InlineData("OnHighest", 25, 8)]
    [InlineData("OnNamed", 23, 0)]        // from the road's left end, on the road below the roof
    [InlineData("Beside", 15, 4)]
    [InlineData("InMirrored", 96, 2)]
    [InlineData("BesideInMirrored", 95, 2)]
    [InlineData("GroundInMirrored", 97, 0)]
    [InlineData("InTurned", -2, 12)]
    [InlineData("AboveLater", 41, 2)]
    public void APlaceIsWhereItsNumbersSay(string name, float x, float y)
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
        var made = scene.FirstBelow(made => made.Name == name)!;
        Assert.Equal((x, y), (MathF.Round(made.Place.X, 3), MathF.Round(made.Place.Y, 3)));
    }
}
