namespace Vorlane;

/// Volleys of light blades, as both guardians with heavy swords call them.
public sealed class HSGLightSwordSkill : Component
{
    public enum LightAimType
    {
        /// Strikes where it was placed.
        none,
        /// Follows its target until then, sideways or up and down.
        horizontal,
        vertical,
    }

    [Authored] readonly HSGLightSingle[] swordLights = [], horFollowSwordLights = [], verFollowSwordLights = [];
    [Authored] readonly float shootMarkTime = 2;
    [Authored(Main = true)] readonly HSGLightSwordConfig[] levelConfigs = [];

    /// Units a frame, and for which part of the mark's time.
    [Authored] readonly float aimSpeed = .1f, aimStopRatio = 1;

    readonly List<HSGLightSingle> lightSingleList = [];
    SceneObject? aimTarget;

    public void init(BaseActor owner)
    {
        foreach (var pool in pools())
            foreach (var blade in pool) blade.init(owner);
        aimTarget = null;
    }

    public void unInit()
    {
        stop();
        foreach (var pool in pools())
            foreach (var blade in pool) blade.unInit();
        aimTarget = null;
    }

    HSGLightSingle[][] pools() => [swordLights, horFollowSwordLights, verFollowSwordLights];

    public void setTarget(SceneObject? target) => aimTarget = target;

    public void begin(int level)
    {
        lightSingleList.Clear();
        Span<int> used = stackalloc int[3];
        foreach (var light in App.Current.Random.Pick(levelConfigs[level].LSInfos).lightArray)
        {
            if (light.lightWaitTime < 0) continue;
            var blade = pools()[(int)light.aimType][used[(int)light.aimType]++];
            if (light.aimType != LightAimType.none) blade.setFollow(aimTarget, aimSpeed, aimStopRatio, light.aimType == LightAimType.horizontal);
            StartRoutine(CoShoot(blade, light.lightWaitTime));
            lightSingleList.Add(blade);
        }
    }

    IEnumerator<Wait> CoShoot(HSGLightSingle blade, float wait)
    {
        yield return Wait.Seconds(wait);
        blade.shoot(shootMarkTime);
    }

    public void stop()
    {
        StopRoutines();
        foreach (var blade in lightSingleList) blade.stop();
        lightSingleList.Clear();
    }
}

/// The volleys of one level; one of them is chosen each time.
public sealed class HSGLightSwordConfig : DataAsset
{
    public LightSwordInfo[] LSInfos = [];

    public sealed class LightSwordInfo
    {
        public SingleLightInfo[] lightArray = [];
    }

    public sealed class SingleLightInfo
    {
        /// Seconds until the blade shows its mark; -1 leaves it out.
        public float lightWaitTime;
        public HSGLightSwordSkill.LightAimType aimType;
    }
}
