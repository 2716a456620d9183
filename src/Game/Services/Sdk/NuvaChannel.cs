namespace Skarn.Nuva;

/// <summary>Names of the channels: outside services for signing in, messages, analytics and crash reports.</summary>
public static class NuvaChannel
{
    /// <summary>
    /// Names of the channels, as the mobile SDK knows them. Talvera and Zuvo are chat apps. Guest is an account of this device.
    /// Glimmet, Fizzet and Wenro are the publisher's services for analytics, crash reports and data. The others are outside
    /// services.
    /// </summary>
    public const string Talvera = nameof(Talvera), Zuvo = nameof(Zuvo), Guest = nameof(Guest), Facebook = nameof(Facebook),
        GameCenter = nameof(GameCenter), Google = nameof(Google), Twitter = nameof(Twitter), Apple = nameof(Apple), Line = nameof(Line),
        Firebase = nameof(Firebase), Adjust = nameof(Adjust), AppsFlyer = nameof(AppsFlyer),
        Glimmet = nameof(Glimmet), Fizzet = nameof(Fizzet), Wenro = nameof(Wenro);
}
