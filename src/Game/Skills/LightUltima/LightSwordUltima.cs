using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The light ultimate skill: lines of light cross the view, and a blade strikes along each of them when the finger is lifted. The
/// longer the finger is held, the more often the lines split.
/// </summary>
public sealed class LightSwordUltima() : UltimaSkill(ID.onHeroLightUltimate, ID.onHeroLightUltimateEnd)
{
    /// <summary>
    /// Seconds of the three steps after the last blade has started: until the night ends, until the player can
    /// use another skill, and until the attack is over.
    /// </summary>
    const float ClearAfter = 1, FaintAfter = .6f, EndAfter = .5f;

    [Authored] readonly Prefab previewSplitSwordPrefab = null!;
    [Authored] readonly Prefab<LightSwordUltimaSword> splitSwordPrefab = null!;

    readonly SplitLines lines = new();
    readonly List<SceneObject> previewSwordList = [];
    readonly List<LightSwordUltimaSword> swordList = [];
    LightSwordUltimaConfig config = null!;
    float curPressTime;
    int curLevel;

    static LightSwordWaveUI? display => skillPanel?.lightSwordWaveUI;

    int maxLevel => config.allLevelData.Length - 1;

    /// <summary>
    /// Applies the settings of the current skill level. Also prepares the charge display below the hero's feet, which has a slot
    /// for each charge level after the first.
    /// </summary>
    public override void SetSkillData(DataAsset? config)
    {
        this.config = (LightSwordUltimaConfig)config!;
        display?.setItemCount(maxLevel);
    }

    // ---- gathering

    /// <summary>
    /// Shows the first line, across the view through the hero and the finger, and darkens the background. Always returns true, so
    /// that the skill begins.
    /// </summary>
    protected override bool begin()
    {
        if (!base.begin()) return false;
        (curPressTime, curLevel) = (0, 0);
        aim();
        display?.reset();
        display?.setEnable(true);
        sound.PlaySoundEvent(SoundEvents.Play_Count);
        return true;
    }

    /// <summary>Continues to charge, so that the lines split. Also turns the lines towards the finger.</summary>
    public override void update()
    {
        if (!isPressing) return;
        curPressTime += Time.Delta;
        if (curLevel < maxLevel) gather();
        aim();
    }

    // The display empties from its last segment to its first.
    void gather()
    {
        int slot = maxLevel - 1 - curLevel;
        float from = curLevel > 0 ? config.allLevelData[curLevel - 1].levelUpTime : 0, to = config.allLevelData[curLevel].levelUpTime;
        display?.setItemValue(slot, Math.Max(0, 1 - (curPressTime - from) / (to - from)));
        if (curPressTime <= to) return;
        curLevel++;
        display?.doUpAni(slot);
        sound.PlaySoundEvent(SoundEvents.Play_Count);
    }

    // Called every frame, because the hero may be running.
    void aim()
    {
        lines.setBorder(view);
        lines.spread(game.hero!.getAimPos().AsVector2(), touchingPoint, curLevel);
        while (previewSwordList.Count < lines.Count) previewSwordList.Add(makePreview(BitOperations.Log2((uint)previewSwordList.Count + 1)));
        for (int i = 0; i < previewSwordList.Count; i++)
        {
            bool isThere = i < lines.Count && lines[i].splitLevel >= 0;
            previewSwordList[i].Active = isThere;
            if (isThere) (previewSwordList[i].Position2D, previewSwordList[i].Right) = (lines[i].startPos, lines[i].dir);
        }
    }

    // The first line is the strongest. With each split a line has half the strength.
    SceneObject makePreview(int splitLevel)
    {
        const float fainter = .5f, thickest = .34f;
        var created = previewSplitSwordPrefab.Spawn(Object);
        float strength = MathF.Pow(fainter, splitLevel);
        foreach (var part in created.GetAllInChildren<Drawable>(withInactive: true)) part.Alpha *= strength;
        created.GetInChildren<Line>(withInactive: true)!.Values.Set("thin", thickest * strength);
        return created;
    }

    /// <summary>Hides the lines, and shows the background again.</summary>
    protected override void cancel()
    {
        base.cancel();
        display?.setEnable(false);
        foreach (var preview in previewSwordList) preview.Active = false;
    }

    // ---- striking

    /// <summary>
    /// The attack: a blade strikes along each line, one after the other. The line through the hero comes first, then the lines
    /// that branch off from it, then their branches. power: factor for the damage, which is 1 with one energy ball.
    /// </summary>
    protected override IEnumerator<Wait> strike(float power)
    {
        display?.setEnable(false);
        sound.PlaySoundEvent(SoundEvents.Play_QingJianDaZhao);
        aim();
        for (int i = 0; i < lines.Count; i++) swordOf(i).placeAlong(lines[i]);
        for (int i = 0, layer = 0; i < lines.Count; i++)
        {
            if (lines[i].splitLevel < 0) continue;
            var level = config.allLevelData[lines[i].splitLevel];
            yield return Wait.Seconds(level.intervalInsideLayer + (lines[i].splitLevel > layer ? level.intervalBetweenLayer : 0));
            layer = lines[i].splitLevel;
            swordList[i].attack((int)(power * level.damage), previewSwordList[i]);
        }
        yield return Wait.Seconds(ClearAfter);
        restoreBackground();
        yield return Wait.Seconds(FaintAfter);
        deselect();
        yield return Wait.Seconds(EndAfter);
    }

    LightSwordUltimaSword swordOf(int index)
    {
        while (swordList.Count <= index) swordList.Add(splitSwordPrefab.Spawn(Object));
        return swordList[index];
    }
}
