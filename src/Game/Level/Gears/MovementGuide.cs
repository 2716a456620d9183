namespace Vorlane;

/// <summary>Ground that appears when the player hits its switch, so that the hero can go on.</summary>
public sealed class MovementGuide : BaseGearRoot
{
    [Authored] readonly TriggerGear triggers = null!;
    [Authored] readonly TerrainBlock terrainBlock = null!;
    [Authored] readonly KeyframePlayer? animation;

    /// <summary>Always movementGround, the same kind as MovementGroundRoot.</summary>
    public override GearRootType gearRootType => GearRootType.movementGround;

    /// <summary>Returns the switch, or null until the mechanism is activated.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => canBeAimingAt ? [triggers] : null;

    /// <summary>Lets the player hit the switch. Does nothing when called again.</summary>
    public override void activateGear()
    {
        if (triggers.hasInit) return;
        canBeAimingAt = true;
        triggers.init();
        triggers.onTriggerOpen += _ => open();
        triggers.setEnable(true);
    }

    /// <summary>Takes the switch out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        if (triggers.hasInit) triggers.unInit();
    }

    /// <summary>Makes the ground appear at once, without the player having to hit the switch.</summary>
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
