namespace Vorlane;

/// <summary>
/// The talismans. CureMedicine creates healing potions, Crit makes hits critical, Fire sets swords on fire,
/// BaGua creates disks that send out swords, Qingsui revives the hero, Gourd gives her more health.
/// </summary>
public enum TalismanType { None, CureMedicine, Crit, Fire, BaGua, Qingsui, Gourd }
