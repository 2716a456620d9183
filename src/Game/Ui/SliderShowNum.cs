using System.Globalization;

namespace Vorlane;

/// <summary>Shows a slider's value as a number.</summary>
public sealed class SliderShowNum : Component
{
    [Authored] readonly Text numText = null!;

    public void showNum(float value) => numText.Words = value.ToString("0.##", CultureInfo.InvariantCulture);
}
