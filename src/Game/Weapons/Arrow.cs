namespace Vorlane;

/// <summary>An arrow or glaive that flies straight on. It is removed if the enemy who shot it dies.</summary>
public sealed class Arrow : BaseWeapon
{
    [Authored] readonly WeaponData _SecondWeaponData = new();

    public override void init()
    {
        base.init();
        curTeam = Team.neutral;
    }

    /// <summary>Switches to the second data record. Health and damage stay those of the first.</summary>
    public void UseSecondConfig() => configData = _SecondWeaponData;

    /// <summary>Returns false: arrows can't be destroyed by hits. They end with their flight, or with the enemy who shot them.</summary>
    public bool IsCanDestroy() => false;

    protected override void moveCallBack(string callerInfo) => flyOn();
    public override void OnOwnerDie() => dispose();
}
