/*
 * Numbers the visual effects that code such as BaseEnemy requests from generateVFX. A name without
 * a number gets the previous one plus 1, so inserting, removing or moving a name shifts those
 * after it, up to the next explicit number. C# accepts two names with the same number, so a run
 * that grows into the next one causes no compile error.
 */
namespace Vorlane;

/// <summary>All kinds of visual effects. The numbers matter: code adds a level to some kinds to get the effect of that level.</summary>
public enum VFXType
{
    none = 0, swordFire = 14, explodeVFX = 20, LurkerPrepare, LurkerAttack, LurkerDeath, EnemyDeath, MeleeAttack, EnemyDeath2, GeminiSwitch,
    GeminiHit, FireBallPrepare, FireBallExplode, MeleeAttack_Dun, MeleeAttack_Zhua, RemoteAttackHit, CommonExplodeVFX, BridgeSmoke,
    JiangJunAttack_Shou, JiangJun_xuli, JiangJun_zhua, JiangJun_zhua_hit, JiangJun_zhua_fly, Mohua_Loop, Mohua_Done, Winejar_Zhua,
    /// <summary>
    /// The explicit 45 skips a number: Winejar_Zhua, just before it, is 43, so 44 has no name.
    /// </summary>
    JiangJun_zhua_atksmoke = 45, JiangJun_zhua_block, JiejieFieldHit, FlyerAtkPrepare, FlyerAtk, FlyerAtkPrepareVir, FlyerAtkVir, FlyerEye,
    DefenseBroken, EnemyDeath3, EnemyBugDeath3, RemoteAttackHitDemon, JaveLin_Broken, JaveLin_Broken_Demon,

    boss1Move = 100, boss1Prepare, boss1PrepareSucc, boss1FlashHint, summonFly, summonSmoke, monkHandPre01, monkHandPre02, monkHandPre03,
    /// <summary>
    /// Each monkHand number is its monkHandPre number plus 5, as in 106 and 111 for 01. This holds
    /// only while both runs have five members and stay adjacent.
    /// </summary>
    monkHandPre04, monkHandPre05, monkHand01, monkHand02, monkHand03, monkHand04, monkHand05, monkHandFly, monkHandHit, heavyArmBroke,
    mingBossHit = 150, mingBossDie,

    UISkillItemLightUp = 500, UISkillItemLightUpGold,

    swordTail = 1000, swordShootTail, heroFinger = 1003, heroShootFinger, enemySwordShootTail, bossSwordShootTail, heroHeavySwordTail,
    heroHeavySwordShootTail, swordHitGround_LS = 1010, swordHitGround_Hard_LS, swordHitGround_Smoke_LS, swordTailFire, swordShootTailFire,
    /// <summary>
    /// The three _HS ground hits are the _LS ones plus 20, such as 1010 and 1030.
    /// </summary>
    heavySwordTailFire, heavySwordShootTailFire, swordHitGround_HS = 1030, swordHitGround_Hard_HS, swordHitGround_Smoke_HS,
    swordHitSparkle_LS = 1050, swordHitCircle_LS, swordHit_LS, swordHit_HS, swordHit_Hard_LS_1 = 1060, swordHit_Hard_LS_2, swordHit_Hard_LS_3,
    swordHit_Hard_LS_4, swordHit_Hard_HS_1 = 1070, swordHit_Hard_HS_2, swordHit_Hard_HS_3, swordHit_Hard_HS_4, swordHeavy_Word,
    swordHitSparkle_HS = 1078, swordHitCircle_HS, swordVirtualHit, swordVirtualHero, swordVirtualEnemy, swordVirtualNatual, swordVirtualTail,
    /// <summary>
    /// BaseEnemy plays swordHeavyShieldHit, 1087, only when a heavy sword strikes a shield.
    /// </summary>
    swordVirtualTail_Enemy, swordNeutralDestory, swordHeavyShieldHit, swordHeavyWaveAppear01, swordHeavyWaveAppear02, swordHeavyWaveAppear03,
    swordHeavyWaveLoop01, swordHeavyWaveLoop02, swordHeavyWaveLoop03, swordHeavyWaveDead01, swordHeavyWaveDead02, swordHeavyWaveDead03,
    heroHeavySwordShootBurst01, heroHeavySwordShootBurst02, heroHeavySwordShootBurst03, heroHeavySwordShootBurst04, heroSwordShootBurst01,
    heroSwordShootBurst02, heroSwordShootBurst03, heroSwordShootBurst04, lightSwordWaveHitDisappear, lightSwordWaveHitThrough, HeavySword_Broken,
    HeavySword_Crit, heroFingerWave, transmitHero, baguaShoot, baguaShootLong, getCaoyao, heroReborn, bossHeavyBroken,
    /// <summary>
    /// These don't follow their first level: heroHeavySwordTail is 1007, but heroHeavySwordTail2 is
    /// 1503. Adding 1 to 1007 gives 1008, heroHeavySwordShootTail.
    /// </summary>
    heroHeavySwordShootTail2 = 1500, heroHeavySwordShootTail3, heroHeavySwordShootTail4, heroHeavySwordTail2, heroHeavySwordTail3,
    heroHeavySwordTail4,

    parabolicTail = 2001, javelinTail, ghostFire_0, ghostFire_1, ghostFire_2, rollStoneDDestory,

    DogAppear = 4001, MeleeWarriorAppear, FlyerAppear, FlyerVritualAppear, LurkerAppear, LineWeaponShoot01, LineWeaponShoot02, LineWeaponShoot03,
    LineWeaponAim, SlateBreak, OxHorseRecovering, RecoverHealth01, RecoverHealth02, RecoverHealth03, FoGuang01, FoGuang02, FoGuang03, CommonAppear2,
    /// <summary>
    /// For cuts through giants, woundBy picks GiantBlow for heavy swords, otherwise GiantSlash if
    /// the hit's direction has a vertical part above .4, else GiantHit.
    /// </summary>
    CommonAppear3, HuifuEffect, OxHorseBroken, OxHorseDie, SlateBreakBlue, MasterDie, GiantHit, GiantBlow, GiantSlash, RobeUnravels,
    Slashed,
}
