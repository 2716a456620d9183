namespace Vorlane;

public enum TalismanType { None, CureMedicine, Crit, Fire, BaGua, Qingsui, Gourd }
