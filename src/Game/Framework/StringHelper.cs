using System.Globalization;

namespace Vorlane;

/// <summary>Formats texts.</summary>
public static class StringHelper
{
    /// <summary>Formats a text without throwing exceptions: a format that doesn't fit its arguments is returned unchanged.</summary>
    public static string Format(string format, params object?[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (FormatException)
        {
            return format;
        }
    }
}
