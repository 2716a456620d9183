namespace Vorlane;

/// <summary>Shows the one background of a scene that the current level names, and hides the others.</summary>
public sealed class BGRootManager : Component
{
    /// <summary>A background and the ID by which levels name it.</summary>
    public sealed class BGPosConfig
    {
        /// <summary>The name that levels write into their BGRootID.</summary>
        public string ID = "";
        /// <summary>The background that is shown.</summary>
        public Backdrop BGRoot = null!;

        /// <summary>Where the background is moved to when it is shown. If null, it stays where it is.</summary>
        public SceneObject? Location;

        /// <summary>Activates the background and moves it to its location, if there is one.</summary>
        public void LocateBGRoot()
        {
            BGRoot.Object.Active = true;
            if (Location is not null) BGRoot.Object.Position = Location.Position;
        }
    }

    [Authored(Main = true)] readonly BGPosConfig[] _BGPosConfigs = [];

    readonly EventHelper eventHelper = new();
    BGPosConfig? current;

    /// <summary>All backgrounds of the scene with their IDs.</summary>
    public IReadOnlyList<BGPosConfig> BGPosConfigs => _BGPosConfigs;

    /// <summary>Subscribes to the event that a level begins, which can change the background.</summary>
    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnLocateBGRoot, OnLocateBGRoot);
    /// <summary>Stops listening to the event that a level begins.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    bool OnLocateBGRoot(CommonEvent eventObj)
    {
        var level = GamePlay.instance!.levelManager.CurrentLevelData!;
        var named = Array.FindLast(_BGPosConfigs, config => config.ID == level.BGRootID);
        if (level.BGRootID.Length == 0) ZLog.ErrorFormat("{0}关卡的BGRootID为空，请指定BGRootID！！！", level.Object.Name);
        else if (named is null) ZLog.ErrorFormat("There is no background with the ID '{0}'.", level.BGRootID);
        else Place(named);
        return false;
    }

    void Place(BGPosConfig named)
    {
        var fade = App.Current.Find<ScreenFadeController>();
        if (current is null || current == named || fade is null) Show(named);
        else StartRoutine(Change(named, fade));
    }

    // The screen is dark while the background changes.
    IEnumerator<Wait> Change(BGPosConfig named, ScreenFadeController fade)
    {
        yield return fade.StartRoutine(fade.FadeIn());
        Show(named);
        fade.StartRoutine(fade.FadeOut());
    }

    void Show(BGPosConfig named)
    {
        foreach (var config in _BGPosConfigs)
            if (config.BGRoot != named.BGRoot) config.BGRoot.Object.Active = false;
        current = named;
        named.LocateBGRoot();
    }
}
