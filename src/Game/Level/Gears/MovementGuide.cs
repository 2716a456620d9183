namespace Vorlane;

/// Shows the hero a way: once its switch is hit there is a foothold where there was none.
public sealed class MovementGuide : BaseGearRoot
{
    [Authored] readonly TriggerGear triggers = null!;
    [Authored] readonly TerrainBlock terrainBlock = null!;
    [Authored] readonly KeyframePlayer? animation;

    public override GearRootType gearRootType => GearRootType.movementGround;
    public override HashSet<BaseActor>? getWeaknessPoint() => canBeAimingAt ? [triggers] : null;

    public override void activateGear()
    {
        if (triggers.hasInit) return;
        canBeAimingAt = true;
        triggers.init();
        triggers.onTriggerOpen += _ => open();
        triggers.setEnable(true);
    }

    public override void unInit()
    {
        base.unInit();
        if (triggers.hasInit) triggers.unInit();
    }

    public override void doGearAuto()
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall); // as if its switch were hit
        open();
    }

    void open()
    {
        if (isCompleted) return;
        GamePlay.instance!.terrainBlockManager.requestAddTerrainBlock(terrainBlock);
        animation?.Play();
        complete();
    }
}
