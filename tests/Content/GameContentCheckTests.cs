namespace Vorlane.Tests;

/// <summary>Tests what the checker reports in the game's own kinds of content, each with a small broken example.</summary>
public sealed class GameContentCheckTests
{
    const string Level = """{ "is": "_scene", "/LevelDataRoot": { "/Level": { "is": "_level", "/Terrain": { "/Road": { "Ground": [0,0, 60,0] } }, """;

    [Theory]
    [InlineData("scenes/Broken", Level + """ "/Script": [{ "GenerateEnemyTask": { "enemyType": "MingWangBoss", "generatePosArray": [40] } }] } } }""",
        "no prefab for the enemy type MingWangBoss")]
    [InlineData("scenes/Broken", Level + """ "/Enemies": { "/Door": { "at": 40, "EnemyPortal": { "EnemyTypes": ["MingWangBoss"] } } } } } }""",
        "no prefab for the enemy type MingWangBoss")]
    [InlineData("scenes/Broken", Level + """ "/Gears": { "MazeStone": [{ "DstSceneName": "2_ForestMaze", "DstLevelName": "nowhere" }] } } } }""",
        "there is no level 'nowhere' in '2_ForestMaze'")]
    [InlineData("scenes/Broken",
        Level + """ "/Gears": { "/Fork": { "MazeStone": [{ "DstSceneName": "Broken" }] } }, "/Script": [{ "WaitGearTask": "Fork" }] } } }""",
        "its crossroads lead around in circles")]
    [InlineData("scenes/Broken", Level + """ "/Gears": { "MazeStone": [{ "DstSceneName": "Nowhere" }] } } } }""",
        "there is no scene 'Nowhere'")]
    [InlineData("scenes/Broken", """{ "LevelManager": { "LevelNames": ["Broken/Gone"] } }""", "there is no level 'Broken/Gone'")]
    [InlineData("scenes/Broken", Level + """ "/Script": ["WaitNextMessageTask"] } } }""", "nothing in the level sends the message ''")]
    [InlineData("scenes/Broken",
        Level + """ "/Script": [{ "WaitNextMessageTask": "HLSGDie" }], "/Cast": { "/Wine": { "is": "story/wine-spirit", "at": 40 } } } } }""",
        "nothing in the level sends the message 'HLSGDie'")]
    public void CheckerReportsReferencesToMissingContent(string key, string text, string error)
    {
        using var game = TestGame.WithRealContent((key, text));
        ContentChecker.Check(game.App.Content, file => file.Key == key);
        Assert.Contains(game.App.Content.Problems.Lines, line => line.Contains(error));
        game.TakeErrors();
    }

    [Fact]
    public void CheckerReportsAMissingPanel()
    {
        using var game = new TestGame(("templates/interface", """{ "UIPanelManager": {} }"""));
        ContentChecker.Check(game.App.Content, static file => file.Key == "templates/interface");
        Assert.Contains(game.App.Content.Problems.Lines, static line => line.EndsWith("there is no panel 'UI_PrivacySetting'"));
        game.TakeErrors();
    }
}
