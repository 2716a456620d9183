using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Commands for testers in a running level: restart it, leave it, or move the hero from one position of its script to the next. While she
/// is moved that way, the beat is paused and enemies do nothing, until the level is left.
/// </summary>
public sealed class DebugPanel(App app)
{
    readonly EventHelper eventHelper = new();
    List<BoxData> allNavigatePos = []; // tasks that are done are no longer in the script
    GamePlay? navigated;
    int curPosIdx;

    static Hero? hero => GamePlay.instance?.hero is { hasInit: true } found ? found : null;

    /// <summary>
    /// Respawns the hero where she is, with full health. Does nothing if there is no hero or her death has already ended the
    /// level.
    /// </summary>
    public void heroButtonHandler() => hero?.setRespawn(hero.Object.Position);

    /// <summary>Loads the present level again.</summary>
    public void reloadLevelButtonHandler() => eventHelper.fireEvent(ID.onExitGame, ExitGameReason.ReloadScene);

    /// <summary>Leaves the level and returns to the hub.</summary>
    public void backToHallButtonHandler() => eventHelper.fireEvent(ID.onExitGame, ExitGameReason.PlayerLeave);

    // ---- moving along the script

    /// <summary>True from navigateButtonClick until the level is left: the tester moves the hero along the script.</summary>
    public bool navigateOpen => navigated.Exists() && navigated == GamePlay.instance;

    /// <summary>
    /// Starts to move the hero along the positions in the level's script, and sends her to the first one. Does nothing if the
    /// script contains none, or if this was already started.
    /// </summary>
    public void navigateButtonClick()
    {
        if (navigateOpen || hero is null || GamePlay.instance is not { levelManager.CurrentLevelData: { } data } level) return;
        allNavigatePos = AllBoxData.FromScript(data.taskData);
        if (allNavigatePos.Count == 0) return;
        (navigated, curPosIdx) = (level, -1);
        navigateNext();
    }

    /// <summary>Sends the hero to the next position in the level's script. Does nothing at the last one.</summary>
    public void navigateNext() => navigate(1);

    /// <summary>Sends the hero to the previous position in the level's script. Does nothing at the first one.</summary>
    public void navigatePrevious() => navigate(-1);

    void navigate(int step)
    {
        if (curPosIdx + step < 0 || curPosIdx + step >= allNavigatePos.Count || hero is not { } walker) return;
        curPosIdx += step;
        var position = allNavigatePos[curPosIdx].getHeroPos();
        bool hasWay = navigated!.terrainBlockManager.hasWay(walker.getFootPos(), position, Hero._stepDist, Hero.judgeHigh);
        eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(position, isMoveMentJump: !hasWay)); // jumps if no path leads there
        app.Journal.Info(
            FormattableString.Invariant($"moveTo:{navigated.levelManager.CurrentLevelData?.Object.Name} pos:({position.X:0.0}, {position.Y:0.0})"));
    }

    /// <summary>
    /// Draws the buttons that send the hero to the previous and the next position. Also pauses the beat in each frame, so that
    /// enemies never act. Does nothing unless navigateOpen is true.
    /// </summary>
    public void Draw()
    {
        if (!navigateOpen) return;
        navigated!.metronome.pause(); // the script may have started a fight on the way
        using (app.Tools.Area(40, 96, 300))
        using (app.Tools.Row())
        {
            if (curPosIdx > 0 && app.Tools.Button("<")) navigatePrevious();
            app.Tools.Label($"巡航 {curPosIdx + 1} / {allNavigatePos.Count}");
            if (curPosIdx < allNavigatePos.Count - 1 && app.Tools.Button(">")) navigateNext();
        }
    }
}
