namespace Vorlane;

// The part of Stroke that chooses targets near the finger, and shoots the swords at them.
public sealed partial class Stroke
{
    readonly List<Sword> toShoot = []; // a copy, because swords that are shot leave catchSwordSet

    /// <summary>Chooses the targets, and how many of the swords each of them gets.</summary>
    void takeAim(int swordNum)
    {
        aim.begin(finger, config.aimMovePointDist, UserDataManager.Instance.SettingConfig.TouchScaleFactor);
        if (swordNum == 0) return;
        aim.addTargets(game.enemyManager.getEnemySet());
        aim.addTargets(game.enemyWeaponManager.GetEnemyWeaponSet());
        aim.addTargets(game.swordManager.AimableSet());
        aim.chooseTargets();
        aim.chooseExactTarget(game.gearManager.getGearSet());
        aim.chooseExactTarget(game.propsManager.getPropsSet());
        aim.distributeSwords(swordNum);
        game.actorCrosshairManager?.refreshCrosshairs();
    }

    /// <summary>
    /// Shoots the held swords at the targets. Swords that are still in the ground aren't shot. Does nothing without a target.
    /// swordsByTarget: receives each target with the swords that were shot at it.
    /// </summary>
    public void shoot(Dictionary<BaseActor, List<Sword>> swordsByTarget)
    {
        toShoot.Clear();
        foreach (var held in catchSwordSet)
            if (held.isReadyToShoot) toShoot.Add(held.sword);
        takeAim(toShoot.Count);
        int next = 0;
        foreach (var (target, num) in aim.swordsPerTarget)
        {
            List<Sword> shotSwords = swordsByTarget[target] = [];
            for (int i = 0; i < num && next < toShoot.Count; i++)
            {
                shotSwords.Add(toShoot[next]);
                shoot(toShoot[next++], target);
            }
        }
    }

    void shoot(Sword sword, BaseActor target)
    {
        var settings = stream.settingsFor(sword);
        float scale = settings == config ? 1 : config.heavyCatchLightSwordShootScale;
        var aimPos = target.getAimPos().AsVector2();
        bool hasCrosshair = !aim.hasExactTarget && stream.isBeingDrawn(this); // the swords are spread over it
        var destination = hasCrosshair ? game.actorCrosshairManager?.GetAimRandomPointByActor(target) ?? aimPos : aimPos;
        float distance = Vector2.Distance(sword.getBodyPos().AsVector2(), aimPos);
        float delay = adjust(0, Math.Min(distance / config.calcuMaxDist, 1), 1)
            * App.Current.Random.Range(settings.shootDelayTimeLowLimit, settings.shootDelayTimeUpperLimit);
        sword.setShootParam(scale * settings.shootMaxSpeed, scale * settings.shootMaxPower);
        removeSidewaysSpeed(sword, destination);
        sword.shoot(destination, settings.shootForceNormali, delay, null);
        sword.setDamage((int)float.Lerp(settings.damage, settings.shootDamage, force), settings.shootSaturation);
    }

    // Keeps only the speed towards the target. A sword that has just come out of the ground would otherwise fly past it.
    static void removeSidewaysSpeed(Sword sword, Vector2 destination)
    {
        var toTarget = destination - sword.getBodyPos().AsVector2();
        if (toTarget != default) sword.setSpeed(toTarget * Math.Max(Vector2.Dot(toTarget, sword.getSpeed()), 0) / toTarget.LengthSquared());
    }
}
