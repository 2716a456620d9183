using System.Globalization;

namespace Vorlane;

/// <summary>Shows a slider's value as a number with at most two decimal places.</summary>
public sealed class SliderShowNum : Component
{
    [Authored] readonly Text numText = null!;

    /// <summary>Shows this value, with at most two decimal places.</summary>
    public void showNum(float value) => numText.Words = value.ToString("0.##", CultureInfo.InvariantCulture);
}
