using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Achievements and leader boards of the platform's game center.</summary>
public static class NuvaGame
{
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void Unlock([MarshalAs(UnmanagedType.LPUTF8Str)] string achieve, double count,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string channel, [MarshalAs(UnmanagedType.LPUTF8Str)] string extra);

    sealed class Events { public readonly NuvaEvent<NuvaBaseRet> game = new(); }

    static NuvaEvent<NuvaBaseRet> game => App.Current.Shared<Events>().game;

    public static event OnNuvaRetEventHandler<NuvaBaseRet> GameBaseRetEvent { add => game.Received += value; remove => game.Received -= value; }

    public static void Setup(string channel, string extraJson) =>
        CallOperation("Setup", $"Setup channel={channel} extra={extraJson}", channel, extraJson);

    public static void ShowAchievement(string channel, string extraJson) =>
        CallOperation("ShowAchievement", $"ShowAchievement channel={channel} extra={extraJson}", channel, extraJson);

    public static void ShowLeaderBoard(string board, string channel, string extraJson) =>
        CallOperation("ShowLeaderBoard", $"ShowLeaderBoard board={board} extraJson={extraJson}", board, channel, extraJson);

    public static void SetScore(string board, int score, string channel, string extraJson) =>
        CallOperation("SetScore", $"SetScore board={board} score={score} channel={channel} extraJson={extraJson}", board, score, channel, extraJson);

    // Needs a delegate, because NativeModule.Call can't pass a double.
    public static void UnlockAchievement(string achieve, double count, string channel, string extraJson) => Try("UnlockAchievement", false, () =>
    {
        NuvaLog.Log($"UnlockAchievement board={achieve} score={count} channel={channel} extraJson={NuvaJson.WithoutSecrets(extraJson)}");
        Marshal.GetDelegateForFunctionPointer<Unlock>(Module["unlockAchievementAdapter"])(achieve, count, channel, extraJson);
        return true;
    });

    public static void OnGameRet(string? json) => game.Receive("OnGameRet  json= ", json, "No callback for GameBaseRetEvent !");
}
