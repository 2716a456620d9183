namespace Vorlane.Tests;

/// <summary>Tests levels with two exits: both are in view, and after a fight there are swords beyond them, too.</summary>
public sealed class LevelExitTests : GameRunTestBase
{
    [Theory]
    [InlineData("2_ForestMaze:0", 1), InlineData("2_ForestMaze:0", -1), InlineData("4_TowerShuiMaze:0", 1), InlineData("4_TowerShuiMaze:0", -1)]
    [InlineData("2_NormalSword:3", 1), InlineData("2_TowerTuChoose:0", 1)]
    public void StrokePastOneExitTakesTheOther(string level, int way)
    {
        Begin("--level", level, "--seed", "7");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        UserDataManager.Instance.RecordStoryMark("FirstGame"); // otherwise the hero leaves the campfire by herself
        var game = GamePlay.instance!;
        var exits = Array.Empty<BaseActor>();
        Until(() =>
        {
            ContinueDialogue();
            exits = [.. game.gearManager.getGearSet().OfType<MazeStone>().SelectMany(static stone => stone.getWeaknessPoint() ?? [])
                .OrderBy(exit => way * exit.Object.Position2D.X)];
            return exits.Length > 0 && game.inputManager.isEnabled;
        });
        for (int i = 0; i < 300; i++) run.RunFrame(); // until the hero has sat down and the camera is there
        var view = CameraManager.instance!.mainCamera;
        var sword = game.swordManager.getSwordsSet().Cast<Sword>().Where(sword => view.View.Contains(sword.Object.Position2D))
            .MinBy(sword => way * sword.Object.Position2D.X)!;
        if (way * exits[0].Object.Position2D.X < way * sword.Object.Position2D.X)
            sword.Object.Position2D = new(exits[0].Object.Position2D.X - 3 * way, sword.Object.Position2D.Y);
        var strokes = new StrokeSimulator(run.App, view);
        strokes.Draw(speed: 40, restSeconds: .3f, sword.Object.Position2D, exits[^1].getAimPos().AsVector2());
        for (int i = 0; i < 200; i++)
        {
            strokes.Frame();
            run.RunFrame();
        }
        Assert.Equal([false, true], exits.Select(static exit => UserDataManager.Instance.CheckTriggerGearID(((TriggerGear)exit).ID)));
    }

    // The hero leaves the first campfire automatically. In a second playthrough the player already has souls to spend, so she gets to the
    // next campfire at once.
    [Theory, InlineData(false, 2), InlineData(true, 5)]
    public void BeginnersLeaveTheFirstCampfireForTheirLesson(bool isSecondPlaythrough, int next)
    {
        Begin("--level", "1_Guide:1");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        if (isSecondPlaythrough) UserDataManager.Instance.StartNextGame();
        Until(() =>
        {
            ContinueDialogue();
            return GameManager.Instance.CurJumpLevel.LevelIndex != 1 && GamePlay.instance?.isInPlayState() == true;
        }, frames: 900);
        Assert.Equal(next, GameManager.Instance.CurJumpLevel.LevelIndex);
    }
}
