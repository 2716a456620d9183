using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Achievements and leader boards of the platform's game center. None of this is supported on a desktop.</summary>
public static class NuvaGame
{
    // Needed because NativeModule.Call can't pass a double.
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void Unlock([MarshalAs(UnmanagedType.LPUTF8Str)] string achieve, double count,
        [MarshalAs(UnmanagedType.LPUTF8Str)] string channel, [MarshalAs(UnmanagedType.LPUTF8Str)] string extra);

    /// <summary>Holds the events of the game center.</summary>
    sealed class Events
    {
        /// <summary>Holds the handlers of GameBaseRetEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaBaseRet> game = new();
    }

    static NuvaEvent<NuvaBaseRet> game => App.Current.Shared<Events>().game;

    /// <summary>Raised with the result of each request of this class.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> GameBaseRetEvent { add => game.Received += value; remove => game.Received -= value; }

    /// <summary>
    /// Prepares the platform's game center for the game. The response arrives in GameBaseRetEvent; on a desktop it is always
    /// NOT_SUPPORT. channel: the game center, one of NuvaChannel. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void Setup(string channel, string extraJson) =>
        CallOperation("Setup", $"Setup channel={channel} extra={extraJson}", channel, extraJson);

    /// <summary>
    /// Opens the list of achievements in the platform's game center. The response arrives in GameBaseRetEvent; on a desktop it is
    /// always NOT_SUPPORT. channel: the game center, one of NuvaChannel. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void ShowAchievement(string channel, string extraJson) =>
        CallOperation("ShowAchievement", $"ShowAchievement channel={channel} extra={extraJson}", channel, extraJson);

    /// <summary>
    /// Opens a leader board in the platform's game center. The response arrives in GameBaseRetEvent; on a desktop it is always
    /// NOT_SUPPORT. board: ID of the leader board. channel: the game center, one of NuvaChannel.
    /// </summary>
    public static void ShowLeaderBoard(string board, string channel, string extraJson) =>
        CallOperation("ShowLeaderBoard", $"ShowLeaderBoard board={board} extraJson={extraJson}", board, channel, extraJson);

    /// <summary>
    /// Enters the player's score in a leader board of the platform's game center. The response arrives in GameBaseRetEvent; on a
    /// desktop it is always NOT_SUPPORT. board: ID of the leader board. channel: the game center, one of NuvaChannel. extraJson:
    /// can be empty. Not used by the game.
    /// </summary>
    public static void SetScore(string board, int score, string channel, string extraJson) =>
        CallOperation("SetScore", $"SetScore board={board} score={score} channel={channel} extraJson={extraJson}", board, score, channel, extraJson);

    /// <summary>
    /// Reports the player's progress in an achievement to the platform's game center. The response arrives in GameBaseRetEvent;
    /// on a desktop it is always NOT_SUPPORT. achieve: ID of the achievement. count: the progress, as the game center counts it.
    /// channel: the game center, one of NuvaChannel. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void UnlockAchievement(string achieve, double count, string channel, string extraJson) => Try("UnlockAchievement", false, () =>
    {
        NuvaLog.Log($"UnlockAchievement board={achieve} score={count} channel={channel} extraJson={NuvaJson.WithoutSecrets(extraJson)}");
        Marshal.GetDelegateForFunctionPointer<Unlock>(Module["unlockAchievementAdapter"])(achieve, count, channel, extraJson);
        return true;
    });

    /// <summary>Decodes a response (json) of the SDK and raises GameBaseRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnGameRet(string? json) => game.Receive("OnGameRet  json= ", json, "No callback for GameBaseRetEvent !");
}
