namespace Vorlane;

/// The stroke aims at what is near the finger, and its swords fly there when the finger lifts.
public sealed partial class SwordStream
{
    /// The camera feels that swords are sent.
    const float KickTime = .1f;

    readonly StreamAim aim = new();
    readonly List<Sword> toShoot = []; // whoever is shot leaves those that are held

    /// How many swords each target gets, the nearest first.
    public Dictionary<BaseActor, int> AimActorDict => aim.shares;

    /// The finger lies right on a target.
    public bool IsAimOne => aim.isExact;

    /// The swords on their way to each target, while the end of the stroke is being told.
    public Dictionary<BaseActor, List<Sword>> ActorAimedSword { get; } = [];

    void findAimTarget()
    {
        aim.begin(_touchingPoint, _config.aimMovePointDist, UserDataManager.Instance.SettingConfig.TouchScaleFactor);
        if (heldNum == 0) return;
        aim.add(game.enemyManager.getEnemySet());
        aim.add(game.enemyWeaponManager.GetEnemyWeaponSet());
        aim.add(game.swordManager.AimableSet());
        aim.settle();
        aim.settleOn(game.gearManager.getGearSet());
        aim.settleOn(game.propsManager.getPropsSet());
        aim.share(heldNum);
        game.actorCrosshairManager?.refreshCrosshairs();
    }

    /// False when nothing is aimed at. isForward: most of them fly to the right.
    bool ShootAimSword(out bool isForward)
    {
        isForward = true;
        if (aim.shares.Count == 0) return false;
        sound.PlaySoundEvent(isHeavy ? SoundController.SoundEvents.Play_Vo_Actor_ZhongJian : SoundController.SoundEvents.Play_Vo_Actor_QingJian);
        CameraManager.instance?.ShakeCamera(KickTime);
        toShoot.Clear();
        foreach (var held in _catchSwordSet) toShoot.Add(held.sword);
        int next = 0, toTheRight = 0;
        foreach (var (target, num) in aim.shares)
        {
            List<Sword> sent = [];
            for (int i = 0; i < num && next < toShoot.Count; i++)
            {
                var sword = toShoot[next++];
                shoot(sword, target);
                toTheRight += sword.Object.Place.X > target.getAimPos().X ? -1 : 1;
                sent.Add(sword);
            }
            ActorAimedSword[target] = sent;
        }
        isForward = toTheRight >= 0;
        return true;
    }

    void shoot(Sword sword, BaseActor target)
    {
        var settings = settingsFor(sword);
        float scale = settings == _config ? 1 : _config.heavyCatchLightSwordShootScale;
        var aimPos = target.getAimPos().AsVector2();
        var destination = IsAimOne ? aimPos : game.actorCrosshairManager?.GetAimRandomPointByActor(target) ?? aimPos;
        float distance = Vector2.Distance(sword.getBodyPos().AsVector2(), aimPos);
        float delay = adjust(0, Math.Min(distance / _config.calcuMaxDist, 1), 1)
            * App.Current.Dice.Range(settings.shootDelayTimeLowLimit, settings.shootDelayTimeUpperLimit);
        sword.setShootParam(scale * settings.shootMaxSpeed, scale * settings.shootMaxPower);
        sword.shoot(destination, settings.shootForceNormali, delay, null);
        sword.setDamage(settings.shootDamage, settings.shootSaturation);
    }
}
