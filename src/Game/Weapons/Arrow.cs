namespace Vorlane;

/// Flies straight on, and is gone with the one who shot it.
public sealed class Arrow : BaseWeapon
{
    [Authored] readonly WeaponData _SecondWeaponData = new();

    public override void init()
    {
        base.init();
        curTeam = Team.neutral;
    }

    /// Its health and damage stay those it was made with.
    public void UseSecondConfig() => configData = _SecondWeaponData;

    /// It ends with its flight or its archer: nobody need break it.
    public bool IsCanDestroy() => false;

    protected override void moveCallBack(string callerInfo) => flyOn();
    public override void OnOwnerDie() => dispose();
}
