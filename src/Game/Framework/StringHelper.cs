using System.Globalization;

namespace Vorlane;

public static class StringHelper
{
    /// Never fails: a format that does not fit its arguments is returned as it is.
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
