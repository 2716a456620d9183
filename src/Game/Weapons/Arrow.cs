namespace Vorlane;

/// <summary>An arrow or glaive that flies straight on until something stops it. It is removed if the enemy who shot it dies.</summary>
public sealed class Arrow : BaseWeapon
{
    [Authored] readonly WeaponData _SecondWeaponData = new();

    /// <summary>Puts the arrow into play for no team (neutral), so that it hurts the hero and enemies alike.</summary>
    public override void init()
    {
        base.init();
        curTeam = Team.neutral;
    }

    /// <summary>
    /// Switches to the arrow's second WeaponData, which has for example another speed. Health and damage stay those of the first.
    /// Call this after init and before Fire. The arrow keeps the second WeaponData when it is reused.
    /// </summary>
    public void UseSecondConfig() => configData = _SecondWeaponData;

    /// <summary>Always returns false and isn't used: WeaponData decides whether hits destroy the arrow.</summary>
    public bool IsCanDestroy() => false;

    /// <summary>Lets the arrow fly on in the same direction when it has reached its target point.</summary>
    protected override void moveCallBack(string callerInfo) => flyOn();

    /// <summary>Removes the arrow when the enemy who shot it dies.</summary>
    public override void OnOwnerDie() => dispose();
}
