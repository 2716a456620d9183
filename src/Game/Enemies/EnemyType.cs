namespace Vorlane;

/// <summary>All kinds of enemies and characters. The names are keys of the kill counts in saves, so they must not change.</summary>
public enum EnemyType
{
    nothing, meleeDog, meleeWarrior, meleeWarriorWithShield, realFlyer, virtualFlyer, lurker, boss, thrower, RollingStone, Gemini, ErosionSwordsma,
    throwerSpear, EnemyPortal, FissionEnemy, MeleeDogVariant, MeleeWarriorVariant, Censer, CastAxeShield, meleeWarriorGhost, Drummer,
    ErosionMonkDivide, SwordGhost, LSGBoss, HSGBoss, HLSGBoss, Winejar, Flybug, Jumpbug, Wrigglebug, demonizeFlyer, TowerPillar, throwerSpearDemon,
    lurkerDemon, throwerDemon, zibao, DrummerDemon, GeminiDemon, WuSengBoss, NiuMaBoss, PanGuanBoss, SwordHeroBoss, MingWangBoss, Dummy = 100,
    NPC_Juhunpan, NPC_Qin, NPC_SoulKid, NPC_SoulWuseng, NPC_SwordMaster, NPC_Tudi, NPC_TudiScarecrow, NPC_Wine, NPC_Wuseng, NPC_SwordSoul,
    Possessed, Tortoise, Player,
}
