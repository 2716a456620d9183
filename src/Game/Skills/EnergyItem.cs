namespace Vorlane;

/// <summary>An energy ball of the hero. A stroke can catch it like a sword on the ground, which turns the ball into a sword.</summary>
public sealed class EnergyItem : Component, ICatchable
{
    /// <summary>Seconds that catching a ball takes longer than catching a sword.</summary>
    const float ExtraCatchTime = .05f;

    /// <summary>Seconds after the last attempt to catch the ball until the progress decreases again.</summary>
    const float CatchTimeout = .1f;

    [Authored] SwordEffect catchEffect = null!;
    [Authored] VFXActor appearVFX = null!, idleVFX = null!, disAppearVFX = null!;

    Action<EnergyItem>? itemRemoveEvent;
    float maxCatchSecond = 1, curCatchSecond, curWaitFixSecond;

    /// <summary>The ball that a stroke is catching now. Only one can be caught at a time.</summary>
    static Caught curInCatchItem => App.Current.Shared<Caught>();
    sealed class Caught
    {
        /// <summary>The ball that a stroke is catching now, or null.</summary>
        public EnergyItem? Item;
    }

    /// <summary>Shows the ball. The action remove is called when a stroke has caught the ball, to take it out of the row.</summary>
    public void appear(Action<EnergyItem> remove)
    {
        itemRemoveEvent = remove;
        foreach (var effect in (ReadOnlySpan<VFXActor>)[appearVFX, idleVFX, disAppearVFX]) effect.init();
        if (!Object.ActiveInHierarchy) return; // the row is hidden outside of fights
        appearVFX.playOnce(1.5f, null, false);
        idleVFX.playLoop(0, null, false);
    }

    /// <summary>Hides the ball, with an effect, and stops its idle animation. Doesn't deactivate its object.</summary>
    public void dispose()
    {
        idleVFX.stop();
        appearVFX.stop();
        if (Object.ActiveInHierarchy) disAppearVFX.playOnce(1, null, false);
        stopBeingCaught();
    }

    /// <summary>Places the ball at this position, in world units from the start of the row.</summary>
    public void moveToPos(float x, float y) => Object.LocalPosition = new(x, y, 0);

    void stopBeingCaught()
    {
        if (curInCatchItem.Item == this) curInCatchItem.Item = null;
    }

    // ---- catching

    /// <summary>Returns the position of the ball.</summary>
    public Vector2 getCatchPointPos() => Object.Position2D;

    /// <summary>Always returns the player's side.</summary>
    public Team getTeam() => Team.playerSide;

    /// <summary>Always returns low, so that any stroke can catch the ball.</summary>
    public ControlPower getControlPower() => ControlPower.low;

    /// <summary>Always returns swordEnergy.</summary>
    public SwordType getSwordType() => SwordType.swordEnergy;

    /// <summary>Always returns false: a ball can be caught through terrain.</summary>
    public bool hasTerrainBlockInBetween(Vector2 headToVec2) => false;

    /// <summary>
    /// Call this in every frame until it returns true: the ball is caught then. sourCatchSecond: seconds that the catch takes.
    /// catchRatio: speed of the catch, where 2 halves the time. catchDegree: progress of the catch, from 0 to 1. controlPower and
    /// holder have no effect.
    /// </summary>
    public bool tryToCatch(ControlPower controlPower, float sourCatchSecond, out float catchDegree, Sword.Holder holder, float catchRatio)
    {
        catchDegree = 0;
        if (curInCatchItem.Item is { } other && other.Exists() && other != this) return false;
        curInCatchItem.Item = this;
        (maxCatchSecond, curWaitFixSecond) = (sourCatchSecond + ExtraCatchTime, 0);
        bool isCaught = curCatchSecond >= maxCatchSecond;
        if (!isCaught) curCatchSecond += Time.Delta * catchRatio;
        catchDegree = isCaught ? 1 : curCatchSecond / maxCatchSecond;
        if (isCaught) curCatchSecond = 0;
        catchEffect.setCatchingDegree(isCaught ? 0 : catchDegree);
        return isCaught;
    }

    /// <summary>If no stroke is catching the ball any more, lets the progress of the catch fall back to 0.</summary>
    protected override void Update()
    {
        curWaitFixSecond += Time.Delta;
        if (curWaitFixSecond <= CatchTimeout || curCatchSecond <= 0) return;
        curCatchSecond = Math.Max(0, curCatchSecond - Time.Delta);
        catchEffect.setCatchingDegree(curCatchSecond / maxCatchSecond);
        stopBeingCaught();
    }

    /// <summary>
    /// Turns the ball into a sword that the hero holds: a heavy one for a heavy stream, otherwise a light one. Removes the ball
    /// from the row.
    /// </summary>
    public Sword getCatchSword(StreamData.StreamType type)
    {
        var (sword, skill) = type == StreamData.StreamType.heavy
            ? (SwordType.heavySword, HeroSkillType.heavySwordStream) : (SwordType.lightSword, HeroSkillType.lightSwordStream);
        var newSword = GamePlay.instance!.swordManager.generateSword(sword, Object.Position2D, 0, Team.playerSide)!;
        newSword.setAppearanceLevel(HeroSkillManager.Instance.GetSkillLatestLevel(skill));
        newSword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        itemRemoveEvent?.Invoke(this);
        return newSword;
    }
}
