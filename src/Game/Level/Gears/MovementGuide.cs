namespace Vorlane;

/// <summary>Shows the hero a way: a piece of ground appears when the switch is hit.</summary>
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
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_EnergyBall); // as if the switch had been hit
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
