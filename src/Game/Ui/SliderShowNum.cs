using System.Globalization;

namespace Vorlane;

/// Writes a slider's value beside it.
public sealed class SliderShowNum : Component
{
    [Authored] readonly Text numText = null!;

    public void showNum(float value) => numText.Words = value.ToString("0.##", CultureInfo.InvariantCulture);
}
