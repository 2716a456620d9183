namespace Skarn.Nuva;

/// The ways in which a player can sign in or be served.
public static class NuvaChannel
{
    public const string Talvera = nameof(Talvera), Zuvo = nameof(Zuvo), Guest = nameof(Guest), Facebook = nameof(Facebook),
        GameCenter = nameof(GameCenter), Google = nameof(Google), Twitter = nameof(Twitter), Apple = nameof(Apple), Line = nameof(Line),
        Firebase = nameof(Firebase), Adjust = nameof(Adjust), AppsFlyer = nameof(AppsFlyer),
        Glimmet = nameof(Glimmet), Fizzet = nameof(Fizzet), Wenro = nameof(Wenro);
}
