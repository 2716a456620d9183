using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Shows marks at the edge of the screen where shots of a bullet pattern will enter.</summary>
public sealed class WarningUIManager : SceneSingleton<WarningUIManager>
{
    /// <summary>Part of the screen's height that belongs to the beat display. Marks stay below it.</summary>
    const float BeatShare = .1f;

    [Authored(Main = true)] readonly Prefab<UI_DanmakuWarning> warningUIPrefab = null!;

    readonly EventHelper eventHelper = new();
    readonly List<UI_DanmakuWarning> freeDanmakuWarnings = [];
    readonly Dictionary<ScreenDanmaku, UI_DanmakuWarning> usedDanmakuWarningDic = [];

    /// <summary>Subscribes to the events for shots that are about to enter, and to the hero's death.</summary>
    protected override void Wake()
    {
        eventHelper.addListener(ID.OnStartWarning, OnStartWarning);
        eventHelper.addListener(ID.OnEndWarning, OnEndWarning);
        eventHelper.addListener(ID.onHeroDie, OnHeroDie);
    }

    /// <summary>Unsubscribes from the events of the level.</summary>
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

    // After the hero's death the fight is paused and no more shots will enter.
    bool OnHeroDie(CommonEvent eventObj) => Object.Active = false;

    UI_DanmakuWarning take()
    {
        if (freeDanmakuWarnings.Count == 0) return warningUIPrefab.Spawn(Object);
        var taken = freeDanmakuWarnings[0];
        freeDanmakuWarnings.RemoveAt(0);
        taken.Object.Active = true;
        return taken;
    }

    // Returns where the line between two positions in the level enters the screen, in units of the interface. Null if the line begins
    // on the screen or misses it.
    static (Vector2 Point, float Rotation)? GetIntersectPoint(Vector2 start, Vector2 end)
    {
        var viewArea = CameraManager.instance!.uiCamera!.View;
        var view = viewArea with { Height = viewArea.Height * (1 - BeatShare) };
        Vector2 from = toInterface(start), offset = toInterface(end) - from;
        if (view.Contains(from)) App.Current.Journal.Info("Contains startUIPos");
        return view.IntersectRay(from, offset) is { In: >= 0 and <= 1 } crossing
            ? (from + offset * crossing.In, MathF.Atan2(-offset.X, offset.Y) * 180 / MathF.PI) : null;
    }

    static Vector2 toInterface(Vector2 position)
    {
        var cameras = CameraManager.instance!;
        return cameras.uiCamera!.ViewportToWorld(cameras.mainCamera.WorldToViewport(new(position, 0)));
    }
}
