namespace Vorlane;

/// <summary>
/// Chooses between several backgrounds in one scene: shows the one that the current level names in
/// <see cref="LevelData.BGRootID"/>, and hides the others.
/// </summary>
public sealed class BGRootManager : Component
{
    /// <summary>A background and the ID by which levels name it.</summary>
    public sealed class BGPosConfig
    {
        /// <summary>The ID of this background. It is shown in levels that have this ID in <see cref="LevelData.BGRootID"/>.</summary>
        public string ID = "";

        /// <summary>The background that belongs to the ID.</summary>
        public Backdrop BGRoot = null!;

        /// <summary>The object to whose position the background is moved when it is shown. If null, the background stays where it is.</summary>
        public SceneObject? Location;

        /// <summary>Activates this background and moves it to the position of Location, if that is set. Doesn't hide the other backgrounds.</summary>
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

    /// <summary>Subscribes to the event that a level has begun, on which the background is chosen.</summary>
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
