namespace Vorlane;

/// <summary>Volleys of light blades that strike across the arena. Used by both guardians that carry heavy swords.</summary>
public sealed class HSGLightSwordSkill : Component
{
    /// <summary>Whether and how a light blade follows its target before it strikes.</summary>
    public enum LightAimType
    {
        /// <summary>The blade strikes where it was placed.</summary>
        none,

        /// <summary>The blade follows its target sideways while its telegraph is shown, or only for the first part of that time.</summary>
        horizontal,

        /// <summary>The blade follows its target up and down while its telegraph is shown, or only for the first part of that time.</summary>
        vertical,
    }

    [Authored] readonly HSGLightSingle[] swordLights = [], horFollowSwordLights = [], verFollowSwordLights = [];
    [Authored] readonly float shootMarkTime = 2;
    [Authored(Main = true)] readonly HSGLightSwordConfig[] levelConfigs = [];

    // Speed of following blades in units per frame, and the fraction of the warning time during which they follow.
    [Authored] readonly float aimSpeed = .1f, aimStopRatio = 1;

    readonly List<HSGLightSingle> lightSingleList = [];
    SceneObject? aimTarget;

    /// <summary>Prepares all blades as weapons of this owner.</summary>
    public void init(BaseActor owner)
    {
        foreach (var pool in pools())
            foreach (var blade in pool) blade.init(owner);
        aimTarget = null;
    }

    /// <summary>Stops the current volley and takes all blades out of play.</summary>
    public void unInit()
    {
        stop();
        foreach (var pool in pools())
            foreach (var blade in pool) blade.unInit();
        aimTarget = null;
    }

    HSGLightSingle[][] pools() => [swordLights, horFollowSwordLights, verFollowSwordLights];

    /// <summary>
    /// Sets the object that some blades of the next volleys follow before they strike. Null: all blades strike where they were
    /// placed.
    /// </summary>
    public void setTarget(SceneObject? target) => aimTarget = target;

    /// <summary>
    /// Starts a random volley of this level, from 0. Each blade shows a telegraph before it strikes. Call <see cref="stop"/>
    /// before, or blades of the last volley may still strike.
    /// </summary>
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

    /// <summary>Stops the current volley. No blade strikes any more, though telegraphs that are already shown stay to their end.</summary>
    public void stop()
    {
        StopRoutines();
        foreach (var blade in lightSingleList) blade.stop();
        lightSingleList.Clear();
    }
}

/// <summary>The possible volleys of light blades at one level of the skill. One of them is chosen at random for each attack.</summary>
public sealed class HSGLightSwordConfig : DataAsset
{
    /// <summary>The volleys to choose from.</summary>
    public LightSwordInfo[] LSInfos = [];

    /// <summary>One volley of light blades.</summary>
    public sealed class LightSwordInfo
    {
        /// <summary>The blades of the volley.</summary>
        public SingleLightInfo[] lightArray = [];
    }

    /// <summary>One blade of a volley: when it strikes, and whether it follows its target.</summary>
    public sealed class SingleLightInfo
    {
        /// <summary>Seconds from the start of the volley until the blade shows its telegraph. If negative, the blade isn't used.</summary>
        public float lightWaitTime;

        /// <summary>Whether and how the blade follows its target before it strikes.</summary>
        public HSGLightSwordSkill.LightAimType aimType;
    }
}
