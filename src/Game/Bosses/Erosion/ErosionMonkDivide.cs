namespace Vorlane;

/// <summary>A copy of the corrupted monk. It prepares on one beat, dives at the hero on the next, and vanishes.</summary>
public sealed class ErosionMonkDivide : BaseEnemy
{
    const float SprintMoveDuration = .5f, MaxDelay = .6f;

    [Authored] readonly BaseWeapon _Weapon = null!;
    [Authored] readonly Vector2 _SprintOffset;

    bool isReady;

    /// <summary>Puts the copy into play. It starts to prepare on the next beat.</summary>
    public override void init()
    {
        base.init();
        equip(_Weapon);
        isReady = false;
        animation!.Play("idle");
    }

    /// <summary>Stops the copy's dive and takes it out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        Object.Rotation = 0;
        base.unInit();
    }

    /// <summary>Removes the copy if no health is left. Other hits don't interrupt it.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (!isAlive) vanish();
    }

    void vanish()
    {
        playDeathEffect(VFXType.EnemyDeath);
        dispose();
    }

    /// <summary>Prepares on the first beat and dives at the hero on the next.</summary>
    public override void onTurn()
    {
        base.onTurn();
        if (isReady) StartRoutine(CoDive());
        else DoPrepare();
    }

    void DoPrepare()
    {
        isReady = true;
        animation!.Play("sprintReady");
        myHealth!.setStatus(StatusBar.BarStatus.attack);
    }

    // Dives after a random delay, so that the copies don't come all at once.
    IEnumerator<Wait> CoDive()
    {
        yield return Wait.Seconds(App.Current.Random.Range(0, MaxDelay));
        if (game.hero is not { hasInit: true } hero) yield break;
        stopLookAt();
        var target = hero.getAimPos().AsVector2() + _SprintOffset;
        tiltTowards(target);
        myHealth!.setStatus(StatusBar.BarStatus.idle);
        animation!.Play("run");
        _Weapon.Object.Active = true;
        yield return Object.MoveTo(target, SprintMoveDuration).Ease(Ease.Linear);
        vanish();
    }
}
