using static Vorlane.CommonEvent;

namespace Vorlane;

/// Shows at the border of the picture where the shots of a bullet pattern will come in.
public sealed class WarningUIManager : SceneSingleton<WarningUIManager>
{
    /// How much of the picture's height belongs to the beat: marks stand clear of it.
    const float BeatShare = .1f;

    [Authored(Main = true)] readonly Template<UI_DanmakuWarning> warningUIPrefab = null!;

    readonly EventHelper eventHelper = new();
    readonly List<UI_DanmakuWarning> freeDanmakuWarnings = [];
    readonly Dictionary<ScreenDanmaku, UI_DanmakuWarning> usedDanmakuWarningDic = [];

    protected override void Wake()
    {
        eventHelper.addListener(ID.OnStartWarning, OnStartWarning);
        eventHelper.addListener(ID.OnEndWarning, OnEndWarning);
        eventHelper.addListener(ID.onHeroDie, OnHeroDie);
    }

    protected override void OnDestroyed()
    {
        eventHelper.removeAllListener();
        base.OnDestroyed();
    }

    bool OnStartWarning(CommonEvent eventObj)
    {
        var shot = (ScreenDanmaku)eventObj.eventData!;
        if (usedDanmakuWarningDic.ContainsKey(shot)) App.Current.Journal.Error("_UseDanmakuWarningDic.ContainsKey()!");
        else if (GetIntersectPoint(shot.StartPos, shot.TargetPos) is { } entry)
        {
            var warning = take();
            warning.SetupPosAndRot(entry.Point, entry.Rotation);
            usedDanmakuWarningDic[shot] = warning;
        }
        return false;
    }

    bool OnEndWarning(CommonEvent eventObj)
    {
        if (!usedDanmakuWarningDic.Remove((ScreenDanmaku)eventObj.eventData!, out var warning)) return false;
        warning.Object.Active = false;
        freeDanmakuWarnings.Add(warning);
        return false;
    }

    /// The fight is lost, and stands still: nothing will come in any more.
    bool OnHeroDie(CommonEvent eventObj) => Object.Active = false;

    UI_DanmakuWarning take()
    {
        if (freeDanmakuWarnings.Count == 0) return warningUIPrefab.Spawn(Object);
        var taken = freeDanmakuWarnings[0];
        freeDanmakuWarnings.RemoveAt(0);
        taken.Object.Active = true;
        return taken;
    }

    /// Where the way between two places of the world enters the picture, among the things of the interface. None if it begins inside or passes by.
    static (Vector2 Point, float Rotation)? GetIntersectPoint(Vector2 start, Vector2 end)
    {
        var picture = CameraManager.instance!.uiCamera!.View;
        var view = picture with { Height = picture.Height * (1 - BeatShare) };
        Vector2 from = toInterface(start), way = toInterface(end) - from;
        if (view.Contains(from)) App.Current.Journal.Info("Contains startUIPos");
        return view.Crossing(from, way) is { In: >= 0 and <= 1 } crossing
            ? (from + way * crossing.In, MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI) : null;
    }

    static Vector2 toInterface(Vector2 place)
    {
        var cameras = CameraManager.instance!;
        return cameras.uiCamera!.ViewportToWorld(cameras.mainCamera.WorldToViewport(new(place, 0)));
    }
}
