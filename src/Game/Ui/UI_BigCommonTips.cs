namespace Vorlane;

/// The same on a large sheet, for long texts.
public sealed class UI_BigCommonTips : UI_CommonTips;
