using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Skill of a corrupted monk, a boss: he vanishes, and stone hands appear, each with a different gesture. The one whose gesture
/// was shown before is the real hand: destroying it destroys all others.
/// </summary>
public sealed class DivideSkill_New : ErosionMonkBaseSkill
{
    /// <summary>Settings for one level of the skill, in which stone hands appear and only one of them is real.</summary>
    public sealed class LevelConfig
    {
        /// <summary>Objects whose children mark the positions of the hands. One of these objects is chosen at random for each attack.</summary>
        public SceneObject[] DividePointParents = [];

        /// <summary>
        /// HandAttackSpeed: speed of the thrown hands, in world units per second. HandTipsDuration: seconds for which a gesture
        /// tells the player which hand is the real one, before the hands appear.
        /// </summary>
        public float HandAttackSpeed = 15, HandTipsDuration = 1.2f;

        /// <summary>
        /// Selects how long the particles live that show which hand is the real one. An index into the sets of
        /// <see cref="VFXLifeTime"/>.
        /// </summary>
        public int HandTipsLifeTimeIndex;
    }

    const int Signs = 5;

    [Authored] readonly LevelConfig[] _LevelConfigs = [];
    [Authored] readonly SceneObject _HandTips = null!; // where the real hand's sign is shown
    [Authored] readonly float _DelayToHide = 1.3f;

    readonly List<MonkHandWeapon> monkHandWeapons = [];
    LevelConfig config = null!;

    /// <summary>Always Divide.</summary>
    public override ErosionMonkSkillName SkillName => ErosionMonkSkillName.Divide;

    public override void SetLevel(int level) => config = settingsOf(_LevelConfigs, level, "佛手分身技能配置等级越界") ?? config;

    /// <summary>
    /// Starts the preparation: hides the monk, shows the gesture of the real hand for a moment, then creates the hands. Tells the
    /// monk when the preparation is over.
    /// </summary>
    public override void Prepare() => StartRoutine(CoPrepare());

    IEnumerator<Wait> CoPrepare()
    {
        Boss.Body.Play("divideReady", loops: false);
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill02_XuLi);
        yield return Wait.Seconds(_DelayToHide);
        Boss.ShowBody(false);
        var random = App.Current.Random;
        var points = random.Pick(config.DividePointParents).Children;
        List<int> signs = [.. Enumerable.Range(0, Signs)];
        while (signs.Count > points.Count) signs.RemoveAt(random.Range(0, signs.Count));
        int real = random.Pick(signs);

        var tip = game.vfxManager.generateVFX(VFXType.monkHandPre01 + real, null, _HandTips.Position, default);
        tip?.Get<VFXLifeTime>()?.SetLifeTime(config.HandTipsLifeTimeIndex);
        tip?.playLoop(0, null, true);
        yield return Wait.Seconds(config.HandTipsDuration);
        tip?.die();
        Boss.health!.setStatus(StatusBar.BarStatus.idle); // the monk is hidden, and his hands have telegraphs of their own

        foreach (var point in points)
        {
            int sign = random.Pick(signs);
            signs.Remove(sign);
            if (game.enemyWeaponManager.GenerateWeapon(WeaponType.MonkHand, point.Position2D, 0, Team.enemySide, Boss) is not MonkHandWeapon hand)
                continue;
            hand.SetInfo(sign, sign == real);
            hand.OnDeath = OnHandDeath;
            hand.actorRemoveEvent += OnHandRemoved;
            monkHandWeapons.Add(hand);
        }
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill02_Hands_Appare);
        Boss.OnPrepareEnd();
    }

    /// <summary>
    /// Throws the hands at the hero, and reports the end of the attack at once. The monk stays hidden until the last hand is
    /// gone. If the hero isn't in play, nothing happens and nothing is reported.
    /// </summary>
    public override void Attack()
    {
        if (!Boss.isAlive || hero is null) return;
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill02_Hands_Atk);
        foreach (var hand in monkHandWeapons) hand.Fire(hero.getAimPos().AsVector2(), config.HandAttackSpeed);
        Boss.OnAttackEnd();
    }

    // Destroys all other hands when the real one is destroyed.
    void OnHandDeath(BaseWeapon weapon)
    {
        weapon.OnDeath = null;
        if (!((MonkHandWeapon)weapon).IsRealHand) return;
        foreach (var hand in monkHandWeapons)
        {
            hand.OnDeath = null;
            if (hand != weapon) hand.DestroySelf();
        }
    }

    // Shows the monk again when the last hand is gone. If it was gone before it was fired, his skill counts as interrupted.
    void OnHandRemoved(BaseActor actor)
    {
        actor.actorRemoveEvent -= OnHandRemoved;
        monkHandWeapons.Remove((MonkHandWeapon)actor);
        if (monkHandWeapons.Count > 0) return;
        Boss.ShowBody(true);
        Boss.DoIdle();
        if (((MonkHandWeapon)actor).IsFired) Boss.OnAttackEnd();
        else Boss.TriggerBroken();
    }

    /// <summary>Interrupts the skill: removes the hands, shows the monk again, and reports to him that he has recovered.</summary>
    public override void Broken()
    {
        Stop();
        Boss.ShowBody(true);
        Boss.OnBrokenEnd();
    }

    /// <summary>Removes all hands at once. The monk stays hidden, and nothing is reported to him.</summary>
    public override void Stop()
    {
        base.Stop();
        foreach (var hand in monkHandWeapons)
        {
            hand.actorRemoveEvent -= OnHandRemoved;
            hand.DestroySelf();
        }
        monkHandWeapons.Clear();
    }
}
