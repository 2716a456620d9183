namespace Vorlane;

/// <summary>A <see cref="UI_CommonTips"/> on a large scroll, for long texts.</summary>
public sealed class UI_BigCommonTips : UI_CommonTips;
