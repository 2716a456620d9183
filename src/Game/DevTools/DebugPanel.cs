using static Vorlane.CommonEvent;

namespace Vorlane;

/// What testers do with the level they are in: begin it anew, leave it, or cruise through it from one place of its script to the next.
/// While she cruises no beat passes, so the enemies decide nothing; leaving the level ends that.
public sealed class DebugPanel(App app)
{
    readonly EventHelper eventHelper = new();
    List<BoxData> allNavigatePos = []; // done ones are gone from the script
    GamePlay? navigated;
    int curPosIdx;

    static Hero? hero => GamePlay.instance?.hero is { hasInit: true } found ? found : null;

    /// She stands up where she is, as new.
    public void heroButtonHandler() => hero?.setRespawn(hero.Object.Position);

    public void reloadLevelButtonHandler() => eventHelper.fireEvent(ID.onExitGame, ExitGameReason.ReloadScene);
    public void backToHallButtonHandler() => eventHelper.fireEvent(ID.onExitGame, ExitGameReason.PlayerLeave);

    // ---- cruising

    public bool navigateOpen => navigated.Exists() && navigated == GamePlay.instance;

    /// Nothing happens where the script leads her nowhere.
    public void navigateButtonClick()
    {
        if (navigateOpen || hero is null || GamePlay.instance is not { levelManager.CurrentLevelData: { } data } level) return;
        allNavigatePos = AllBoxData.Of(data.taskData);
        if (allNavigatePos.Count == 0) return;
        (navigated, curPosIdx) = (level, -1);
        navigateNext();
    }

    public void navigateNext() => navigate(1);
    public void navigatePrevious() => navigate(-1);

    void navigate(int step)
    {
        if (curPosIdx + step < 0 || curPosIdx + step >= allNavigatePos.Count || hero is not { } walker) return;
        curPosIdx += step;
        var place = allNavigatePos[curPosIdx].getHeroPos();
        bool hasWay = navigated!.terrainBlockManager.hasWay(walker.getFootPos(), place, Hero._stepDist, Hero.judgeHigh);
        eventHelper.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(place, isMoveMentJump: !hasWay)); // no boat comes for her
        app.Journal.Info(
            FormattableString.Invariant($"moveTo:{navigated.levelManager.CurrentLevelData?.Object.Name} pos:({place.X:0.0}, {place.Y:0.0})"));
    }

    /// The way on and back, over the running level.
    public void Draw()
    {
        if (!navigateOpen) return;
        navigated!.metronome.pause(); // the script may begin a fight on the way
        using (app.Tools.Area(40, 96, 300))
        using (app.Tools.Row())
        {
            if (curPosIdx > 0 && app.Tools.Button("<")) navigatePrevious();
            app.Tools.Label($"巡航 {curPosIdx + 1} / {allNavigatePos.Count}");
            if (curPosIdx < allNavigatePos.Count - 1 && app.Tools.Button(">")) navigateNext();
        }
    }
}
