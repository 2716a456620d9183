namespace Vorlane;

/// <summary>An arrow or glaive that flies straight on. It is removed if the enemy who shot it dies.</summary>
public sealed class Arrow : BaseWeapon
{
    [Authored] readonly WeaponData _SecondWeaponData = new();

    /// <summary>Puts the arrow into play as neutral, so that it hurts both sides.</summary>
    public override void init()
    {
        base.init();
        curTeam = Team.neutral;
    }

    /// <summary>
    /// Switches to the second data record that content defines, for example for another speed. Health and damage stay those of
    /// the first.
    /// </summary>
    public void UseSecondConfig() => configData = _SecondWeaponData;

    /// <summary>Always returns false, and nothing calls this: the data record decides whether hits destroy the arrow.</summary>
    public bool IsCanDestroy() => false;

    /// <summary>Continues the flight in the same direction after the target point.</summary>
    protected override void moveCallBack(string callerInfo) => flyOn();

    /// <summary>Removes the arrow when the enemy who shot it dies.</summary>
    public override void OnOwnerDie() => dispose();
}
