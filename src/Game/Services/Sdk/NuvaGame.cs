using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Achievements and leader boards of the platform's game center. None of this is supported on a desktop.</summary>
public static class NuvaGame
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void Unlock([MarshalAs(UnmanagedType.LPUTF8Str)] string achieve, double count,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string channel, [MarshalAs(UnmanagedType.LPUTF8Str)] string extra);

    /// <summary>The event behind GameBaseRetEvent.</summary>
    sealed class Events { public readonly NuvaEvent<NuvaBaseRet> game = new(); }

    static NuvaEvent<NuvaBaseRet> game => App.Current.Shared<Events>().game;

    /// <summary>Raised with the result of each request of this class.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> GameBaseRetEvent { add => game.Received += value; remove => game.Received -= value; }

    /// <summary>Prepares the game center for the game. Not supported on a desktop.</summary>
    public static void Setup(string channel, string extraJson) =>
        CallOperation("Setup", $"Setup channel={channel} extra={extraJson}", channel, extraJson);

    /// <summary>Opens the game center's list of achievements. Not supported on a desktop.</summary>
    public static void ShowAchievement(string channel, string extraJson) =>
        CallOperation("ShowAchievement", $"ShowAchievement channel={channel} extra={extraJson}", channel, extraJson);

    /// <summary>Opens a leader board of the game center. Not supported on a desktop.</summary>
    public static void ShowLeaderBoard(string board, string channel, string extraJson) =>
        CallOperation("ShowLeaderBoard", $"ShowLeaderBoard board={board} extraJson={extraJson}", board, channel, extraJson);

    /// <summary>Enters the player's score in a leader board. Not supported on a desktop.</summary>
    public static void SetScore(string board, int score, string channel, string extraJson) =>
        CallOperation("SetScore", $"SetScore board={board} score={score} channel={channel} extraJson={extraJson}", board, score, channel, extraJson);

    /// <summary>Reports progress in an achievement: count says how much. Not supported on a desktop.</summary>
    public static void UnlockAchievement(string achieve, double count, string channel, string extraJson) => Try("UnlockAchievement", false, () =>
    {
        NuvaLog.Log($"UnlockAchievement board={achieve} score={count} channel={channel} extraJson={NuvaJson.WithoutSecrets(extraJson)}");
        // Needs a delegate, because NativeModule.Call can't pass a double.
        Marshal.GetDelegateForFunctionPointer<Unlock>(Module["unlockAchievementAdapter"])(achieve, count, channel, extraJson);
        return true;
    });

    /// <summary>Decodes a response of the SDK and raises GameBaseRetEvent with it.</summary>
    public static void OnGameRet(string? json) => game.Receive("OnGameRet  json= ", json, "No callback for GameBaseRetEvent !");
}
