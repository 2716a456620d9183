using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>A gravity field: a whirl of ink that catches the player's flying swords, and shoots them at the hero when it closes.</summary>
public sealed class GravityField : BaseActor
{
    // OrbitShare: the share of the radius within which caught swords spin. NearEnough is a squared distance.
    const float MarkMoveTime = 1, CloseTime = 1, OrbitShare = .6f, NearEnough = .5f, HeavySpeed = 13, HeavyPower = 40;

    // Depth of the open field in most levels and in the final scene, and depth of its mark.
    const float FarDepth = 30, FinalSceneDepth = 2, MarkDepth = 10;

    // uncaught: in the field, but not caught yet. caught: drawn to its position. rotate: spinning there.
    enum SwordState { uncaught, caught, rotate }

    /// <summary>A sword in the field.</summary>
    sealed class SwordInfo(Sword sword, Vector2 rotatePos, float rotateSpeed)
    {
        /// <summary>The sword itself.</summary>
        public readonly Sword sword = sword;

        /// <summary>World position at which the sword spins.</summary>
        public readonly Vector2 rotatePos = rotatePos;

        /// <summary>How fast the sword spins, in degrees per second.</summary>
        public readonly float rotateSpeed = rotateSpeed;

        /// <summary>
        /// What the field does with the sword. uncaught: it hasn't caught the sword yet. caught: it pulls the sword to rotatePos.
        /// rotate: it spins the sword there.
        /// </summary>
        public SwordState state;
    }

    [Authored] readonly CircleCollider collider = null!;
    [Authored] readonly BlackHoleControlNew markers = null!, blackHoleStart = null!, blackHole = null!;
    [Authored] readonly SceneObject edges = null!, blackHoleEnd = null!;

    /// <summary>The minimum and maximum distance of caught swords from the centre, as shares of the usable radius.</summary>
    [Authored] readonly Vector2 sectorRadiusRange = new(.2f, .8f);

    /// <summary>How fast caught swords spin, and by how much that varies, in degrees per second.</summary>
    [Authored] readonly float rotateSpeed = 720, rotateBias = 100;

    readonly OrbitPoints points = new();
    readonly List<SwordInfo> allSwords = [];
    GravitateSkill.GravityFieldConfig config = null!;
    GravitateSkill gSkill = null!;
    YuJianSword? catchYuJian;
    float initColliderRadius = 1;

    static GamePlay game => GamePlay.instance!;

    /// <summary>True while the field catches swords.</summary>
    public bool isAvailable { get; private set; }

    /// <summary>Returns the radius of the prefab's collider, in world units.</summary>
    public float getColliderRadius() => initColliderRadius;

    // ---- life

    /// <summary>Remembers the radius of the prefab's collider.</summary>
    protected override void Wake() => initColliderRadius = collider.Radius;

    /// <summary>Puts the field into play, still closed. <see cref="gravityRelease"/> opens it.</summary>
    public override void init()
    {
        base.init();
        colliJudgeAbility!.canReceiveCollision = false;
    }

    /// <summary>
    /// Closes the field: stops catching swords, frees its position for other fields, and gives the sword that the hero rides its
    /// normal speed again.
    /// </summary>
    public override void unInit()
    {
        isAvailable = false;
        hearSwords(false);
        releaseRiddenSword();
        gSkill.removeGravityFieldsData(Object.Id);
        base.unInit();
    }

    /// <summary>Ends the field at once and destroys its object. Swords that it has caught are released, not shot.</summary>
    public override void dispose()
    {
        if (!hasInit)
        {
            Object.Destroy(); // an idle field, kept for reuse
            return;
        }
        StopRoutines();
        hearSwords(false);
        foreach (var held in allSwords)
        {
            held.sword.swordToSwordCollision.Object.Active = true;
            if (held.state != SwordState.uncaught) held.sword.free();
        }
        allSwords.Clear();
        base.dispose();
    }

    void hearSwords(bool hears)
    {
        game.swordManager.actorRemoveEvent -= onSwordRemoved;
        game.swordManager.swordControllerChangedEvent -= onSwordLost;
        if (!hears) return;
        game.swordManager.actorRemoveEvent += onSwordRemoved;
        game.swordManager.swordControllerChangedEvent += onSwordLost;
    }

    // ---- phases

    /// <summary>
    /// Starts the field. It opens at a free position, catches swords for some seconds, and then shoots them at the hero. If no
    /// position is free, it ends without opening. startPos: where the mark that announces the field appears. power, speed: force
    /// and maximum speed of the light swords that are shot. isVirShoot: if true, these turn into ghost swords, which fly through
    /// terrain.
    /// </summary>
    public void gravityRelease(GravitateSkill.GravityFieldConfig config, GravitateSkill gSkill, Vector2 startPos, float power,
        float speed, bool isVirShoot)
    {
        (this.config, this.gSkill) = (config, gSkill);
        StartRoutine(CoRelease(startPos, power, speed, isVirShoot));
    }

    static float depth => ConfigManager.Instance.CurrentScene is { IsFinalBoss: true } ? FinalSceneDepth : FarDepth;

    IEnumerator<Wait> CoRelease(Vector2 startPos, float power, float speed, bool isVirShoot)
    {
        Object.Position = new(startPos, depth);
        Object.LocalScale = Vector2.One;
        show(markers, config.delayTime + MarkMoveTime + config.markerDuration);
        yield return Wait.Seconds(config.delayTime);
        if (!gSkill.calcTrackPos(config, Object.Id, out var position, out float radius))
        {
            markers.Object.Active = false;
            unInit();
            yield break;
        }
        Object.MoveTo(new Vector3(position, MarkDepth), MarkMoveTime);
        yield return Wait.Seconds(MarkMoveTime);
        edges.Active = true;
        edges.LocalScale = new Vector2(radius / initColliderRadius) / Object.LocalScale;
        yield return Wait.Seconds(config.markerDuration);
        markers.Object.Active = false;
        edges.Active = false;
        StartRoutine(CoAppear(radius / initColliderRadius));
        yield return Wait.Seconds(config.gfDuration);
        StartRoutine(CoShoot(power, speed, isVirShoot));
    }

    static void show(BlackHoleControlNew part, float seconds)
    {
        part.Object.Active = true;
        part.play(seconds);
    }

    IEnumerator<Wait> CoAppear(float scale)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_QingJianBoss_Ball_start);
        Object.Position = new(Object.Position2D, depth);
        isAvailable = true;
        colliJudgeAbility!.canReceiveCollision = true;
        hearSwords(true);
        Object.LocalScale = new(scale);
        points.LayOut(Object.Position2D, initColliderRadius * scale * OrbitShare, sectorRadiusRange);
        App.Current.Tweens.Number(Object, 0, initColliderRadius, config.gfAniAppearDuration, radius => collider.Radius = radius);
        show(blackHoleStart, config.gfAniAppearDuration);
        yield return Wait.Seconds(config.gfAniAppearDuration);
        blackHoleStart.Object.Active = false;
        show(blackHole, config.gfAniKeepDuration);
        yield return Wait.Seconds(config.gfAniKeepDuration);
        blackHole.Object.Active = false;
    }

    IEnumerator<Wait> CoShoot(float power, float speed, bool isVirShoot)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_QingJianBoss_Ball_boom);
        isAvailable = false;
        hearSwords(false);
        var target = game.hero!.getAimPos().AsVector2();
        allSwords.RemoveAll(static held => held.state == SwordState.uncaught);
        // The swords arrive together, so their damage is limited together.
        float max = config.mostHealth * game.hero.MaxHealth / game.hero.damageTakenScale / allSwords.Count;
        foreach (var held in allSwords) shoot(held.sword, target, power, speed, isVirShoot).limitDamage(max);
        allSwords.Clear();
        releaseRiddenSword();
        colliJudgeAbility!.canReceiveCollision = false;
        blackHoleEnd.Active = true;
        yield return Wait.Seconds(CloseTime);
        blackHoleEnd.Active = false;
        unInit();
    }

    Sword shoot(Sword sword, Vector2 target, float power, float speed, bool isVirShoot)
    {
        sword.swordToSwordCollision.Object.Active = true;
        if (isVirShoot && sword.type == SwordType.lightSword && turnVirtual(sword, target) is { } other) sword = other;
        float scale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        if (sword.type == SwordType.heavySword) (speed, power) = (HeavySpeed, HeavyPower);
        sword.setShootParam(scale * speed, scale * power);
        sword.shoot(target, 1, .1f, null);
        sword.owner = owner;
        return sword;
    }

    static Sword? turnVirtual(Sword sword, Vector2 target)
    {
        var from = sword.getBodyPos().AsVector2();
        var virtualSword = game.swordManager.generateSword(SwordType.virtualSword, from, MathUtil.calculRotation(target - from, 0), Team.enemySide);
        if (virtualSword is null) return null;
        virtualSword.catchDirectly(ControlPower.high, Sword.Holder.Monster);
        sword.dispose();
        return virtualSword;
    }

    // ---- swords that fly into the field

    /// <summary>
    /// Starts to catch a sword that flies into the open field, unless it is an enemy's. The sword that the hero rides is only
    /// slowed down.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (!isAvailable) return;
        if (other.owner is Sword sword && sword.curTeam != Team.enemySide && !allSwords.Exists(held => held.sword == sword))
            allSwords.Add(new(sword, points.TakePoint(), rotateSpeed + App.Current.Random.Range(-rotateBias, rotateBias)));
        (other.owner as ISword)?.CatchByGravityField();
        if (other.owner is not YuJianSword ridden) return;
        catchYuJian = ridden;
        ridden.EnterBlackHole();
    }

    /// <summary>
    /// Handles a sword that leaves the open field. The field forgets a sword that it hasn't caught yet. The sword that the hero
    /// rides regains its normal speed.
    /// </summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (!isAvailable) return;
        if (other.owner is Sword sword) allSwords.RemoveAll(held => held.sword == sword && held.state == SwordState.uncaught);
        else (other.owner as YuJianSword)?.ExitBlackHole();
    }

    void releaseRiddenSword()
    {
        catchYuJian?.ExitBlackHole();
        catchYuJian = null;
    }

    void onSwordRemoved(BaseActor actor)
    {
        if (actor is Sword sword) onSwordLost(sword);
    }

    // Called when somebody else takes a caught sword, or when it is removed.
    void onSwordLost(Sword sword)
    {
        int index = allSwords.FindIndex(held => held.sword == sword && held.state != SwordState.uncaught);
        if (index < 0) return;
        allSwords.RemoveAt(index);
        sword.swordToSwordCollision.Object.Active = true;
    }

    // ---- caught swords

    /// <summary>Catches swords, pulls them to their positions and spins them there.</summary>
    protected override void LateUpdate()
    {
        if (!isAvailable) return;
        for (int i = allSwords.Count - 1; i >= 0; i--) updateCaughtSword(allSwords[i]);
    }

    void updateCaughtSword(SwordInfo held)
    {
        var sword = held.sword;
        switch (held.state)
        {
            case SwordState.uncaught:
                if (!sword.tryToCatch(ControlPower.high, 0, out _, Sword.Holder.Boss, 1)) return;
                if (sword.type == SwordType.heavySword) sword.setMaxLife(1, Sword.Holder.Monster);
                held.state = SwordState.caught;
                sword.setSpeed(default); // otherwise, the sword would swing far out of the field
                sword.swordToSwordCollision.Object.Active = false;
                break;
            case SwordState.caught:
                var offset = held.rotatePos - sword.getBodyPos().AsVector2();
                if (offset.LengthSquared() < NearEnough)
                {
                    held.state = SwordState.rotate;
                    sword.setMass(1, 0);
                    sword.SwordHead.AngularVelocity = 0;
                }
                else sword.drag(Object.Position2D - sword.getBodyPos().AsVector2(),
                    Vector2.Normalize(offset) * (sword.type == SwordType.heavySword ? 20 : 5));
                break;
            case SwordState.rotate:
                sword.SwordHead.Object.Rotation += held.rotateSpeed * Time.Delta;
                sword.SwordHead.Object.Position2D = held.rotatePos;
                break;
        }
    }
}
