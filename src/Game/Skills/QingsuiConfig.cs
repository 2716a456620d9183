namespace Vorlane;

/// The talisman that revives the hero.
public sealed class QingsuiConfig : TalismanBase { public QingsuiLvConfig[] QingsuiLvConfigs = []; }

/// Percentage: the share of her health with which she rises.
public sealed class QingsuiLvConfig { public float Percentage; }
