using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Runs the light beam and the blades of the heavy wave skill, for the hero and for a boss. The vertical beam becomes narrower
/// while it charges. Then a blade shoots up from the ground inside the beam. If pieces of ground lie above each other there, a
/// blade shoots up from each.
/// </summary>
public sealed class HeavyWaveHelper : Component
{
    /// <summary>Distance from each border of the beam within which no blade stands. In a fully charged beam this leaves only the centre.</summary>
    const float REAL_LIGHT_OFFSET = 3.13f;

    /// <summary>Distance that the finger has to move before the marks follow.</summary>
    const float UPDATE_VIRTUAL_INTERVAL = .1f;

    /// <summary>Seconds for which a blade stands.</summary>
    const float BladeTime = 2;

    [Authored] readonly Prefab<HeavySwordWaveVirItem> virtualItemPrefab = null!;
    [Authored] readonly ObjectPooler _SwordWaveItemPooler = null!; // on the same object
    [Authored] readonly Sprite lightBeam = null!;
    [Authored] readonly SceneObject shootVFX = null!, _FireLight = null!;

    /// <summary>Fraction of its width that the beam has left when it is fully charged.</summary>
    [Authored] readonly float shrinkRatio = .25f;

    readonly List<HeavySwordWaveVirItem> virtualItems = [];
    readonly List<TerrainBlock> terrainBlockInRangeXs = [];
    BaseActor owner = null!;
    SceneObject? heavyWaveItemParent;
    float gatherDuration, curGatherTime, originalBeamWidth;
    float lastPos = float.NegativeInfinity;
    int curDamage, level;

    static GamePlay game => GamePlay.instance!;
    static SoundController sound => SoundController.Instance;

    /// <summary>True if the blades will burn. gatherBegin sets this to false, or at random if the fire talisman is equipped.</summary>
    public bool IsBurning { get; set; }

    /// <summary>
    /// True once the beam is fully charged. The blades then rise exactly in its middle. Before that, they rise at random places
    /// within its width.
    /// </summary>
    public bool locked => curGatherTime >= gatherDuration;

    /// <summary>Returns the charge from 0 to 1.</summary>
    public float gatherPercentage() => gatherDuration > 0 ? Math.Min(curGatherTime / gatherDuration, 1) : 0;

    /// <summary>
    /// Sets the values of the skill's level. gatherDuration: seconds until the beam is fully charged. damage: damage of each
    /// blade. level: selects the appearance, counted from 0. owner: the actor for whose side the blades fight. Call it again
    /// whenever the level changes.
    /// </summary>
    public void init(float gatherDuration, int damage, int level, BaseActor owner)
    {
        if (originalBeamWidth == 0) originalBeamWidth = lightBeam.Size!.Value.X;
        (this.gatherDuration, curDamage, this.level, this.owner) = (gatherDuration, damage, level, owner);
        lightBeam.Object.Active = false;
    }

    /// <summary>Hides the beam and the marks of the blades.</summary>
    public void unInit()
    {
        lightBeam.Object.Active = false;
        hideVirtualWaveItem();
    }

    /// <summary>Ends charging without an attack, because the owner was interrupted. Does the same as reset.</summary>
    public void Broken() => reset();

    /// <summary>Sets the parent of the blades. Without it they are children of this object.</summary>
    public void SetHeavyWaveItemParent(SceneObject itemParent) => heavyWaveItemParent = itemParent;

    // ---- gathering

    /// <summary>Ends charging without an attack: hides the beam and sets its charge to 0.</summary>
    public void reset()
    {
        curGatherTime = 0;
        showBeam();
        lightBeam.Object.Active = false;
        hideVirtualWaveItem();
    }

    /// <summary>
    /// Shows the beam, uncharged, at the X coordinate of this point. Also decides whether its blades will burn: never without the
    /// fire talisman, and at random with it.
    /// </summary>
    public void gatherBegin(Vector2 point)
    {
        reset();
        move(point);
        IsBurning = TalismanManager.Instance.IsCanGenerateFire();
        _FireLight.Active = IsBurning;
        lightBeam.Object.Active = true;
        sound.PlaySoundEvent(SoundEvents.Play_ZhongJianQi_Control);
    }

    /// <summary>
    /// Moves the beam to the X coordinate of this point. The beam rises from the lowest ground there, or from the lower border of
    /// the view.
    /// </summary>
    public void move(Vector2 point)
    {
        findGround(point.X);
        float foot = terrainBlockInRangeXs is [.., var lowest] ? lowest.getSurfacePosYByX(point.X) : CameraManager.instance!.mainCamera.View.Y;
        lightBeam.Object.Position2D = new(point.X, foot);
        showBeam();
        if (locked) showVirtualWaveItem();
    }

    /// <summary>
    /// Charges the beam for another deltaTime seconds, unless it is fully charged. Returns for how many seconds it has charged
    /// altogether.
    /// </summary>
    public float gatherUpdate(float deltaTime)
    {
        if (locked) return curGatherTime;
        curGatherTime += deltaTime;
        showBeam();
        return curGatherTime;
    }

    void showBeam()
    {
        float width = originalBeamWidth * float.Lerp(1, shrinkRatio, gatherPercentage());
        lightBeam.Size = lightBeam.Size!.Value with { X = width };
        lightBeam.Values.Set("gathers", new Vector4(lightBeam.Object.Position2D, width / 2, gatherPercentage()));
    }

    // ---- marks where the blades will stand

    void showVirtualWaveItem()
    {
        float x = lightBeam.Object.Position2D.X;
        if (Math.Abs(x - lastPos) < UPDATE_VIRTUAL_INTERVAL) return;
        lastPos = x;
        while (virtualItems.Count < terrainBlockInRangeXs.Count) virtualItems.Add(virtualItemPrefab.Spawn(Object));
        for (int i = 0; i < virtualItems.Count; i++)
        {
            var mark = virtualItems[i];
            mark.Object.Active = i < terrainBlockInRangeXs.Count;
            if (!mark.Object.Active) continue;
            mark.setLevel(level);
            mark.Object.Position2D = new(x, terrainBlockInRangeXs[i].getSurfacePosYByX(x));
        }
    }

    void findGround(float x)
    {
        terrainBlockInRangeXs.Clear();
        game.terrainBlockManager.GetVTBInRangeX(x, terrainBlockInRangeXs);
    }

    void hideVirtualWaveItem()
    {
        lastPos = float.NegativeInfinity;
        foreach (var mark in virtualItems) mark.Object.Active = false;
    }

    // ---- blades

    /// <summary>
    /// Hides the beam, and lets a blade shoot up from each block of ground that the beam crosses. If the beam wasn't charged at
    /// all, there are no blades.
    /// </summary>
    public void gatherEnd()
    {
        lightBeam.Object.Active = false;
        hideVirtualWaveItem();
        shootVFX.Position2D = lightBeam.Object.Position2D;
        shootVFX.Restart();
        if (curGatherTime > 0) createAllWaveItem();
    }

    void createAllWaveItem()
    {
        sound.PlaySoundEvent(SoundEvents.Play_ZhongJianQi);
        float x = lightBeam.Object.Position2D.X, reach = lightBeam.Size!.Value.X / 2 - REAL_LIGHT_OFFSET;
        findGround(x);
        foreach (var ground in terrainBlockInRangeXs)
        {
            float left = Math.Max(ground.leftSurfacePointPos.X, x - reach), right = Math.Min(ground.rightSurfacePointPos.X, x + reach);
            float position = locked ? x : App.Current.Random.Range(left, right);
            createWaveItem(position, ground.getSurfacePosYByX(position));
        }
    }

    void createWaveItem(float x, float y)
    {
        var created = _SwordWaveItemPooler.GetPooledObject()!;
        created.SetParent(heavyWaveItemParent ?? Object);
        created.Position2D = new(x, y);
        created.Active = true;
        var blade = created.Get<HeavySwordWaveItem>()!;
        (blade.owner, blade.curTeam) = (owner, owner.curTeam);
        blade.Setup(curDamage, ReturnWaveItemToPooler, IsBurning);
        blade.SetAutoDisponse(level, BladeTime);
    }

    void ReturnWaveItemToPooler(HeavySwordWaveItem item)
    {
        item.Object.Active = false;
        _SwordWaveItemPooler.ReturnPooledObject(item.Object);
    }
}
