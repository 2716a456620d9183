using Skarn.Nuva.Local;

namespace Vorlane;

// Calls the crash SDK, a Java class, through the phone's Java runtime.
public static partial class FizzetAgent
{
    const string GAME_AGENT_CLASS = "FizzetGameAgent", Package = "fizzet", IntegratedPackage = "fizzet.integrated";
    const int TYPE_ENGINE_CRASH = 4, GAME_TYPE_ENGINE = 2;

    static void ConfigCrashReporterPackage()
    {
        if (state.hasSetPackage) return;
        callAgent("setSdkPackageName", state.crashReporterPackage);
        state.hasSetPackage = true;
    }

    static void InitFizzetAgent(string appId)
    {
        var (channel, version, user, delay) = state.defaults;
        tellAgent("initCrashReport", appId, channel, version, user, delay);
        state.isInitialized = true;
    }

    static void EnableDebugMode(bool enable)
    {
        state.debugMode = enable;
        tellAgent("setLogEnable", enable);
    }

    static void SetUserInfo(string userInfo) => tellAgent("setUserId", userInfo);
    static void SetCurrentScene(int sceneId) => tellAgent("setUserSceneTag", sceneId);
    static void AddKeyAndValueInScene(string key, string value) => tellAgent("putUserData", key, value);
    static void SetEngineVersion() => tellAgent("setSdkConfig", "EngineVersion", engineVersion);

    static void LogRecord(LogSeverity level, string message)
    {
        if (level < LogSeverity.LogWarning) DebugLog(level.ToString(), message);
        tellAgent("printLog", $"<{level}> - {message}");
    }

    static void ReportException(string name, string reason, string stackTrace, bool quitProgram) =>
        tellAgent("postException", TYPE_ENGINE_CRASH, name, reason, stackTrace, quitProgram);

    static void tellAgent(string method, params object?[] arguments)
    {
        ConfigCrashReporterPackage();
        callAgent(method, arguments);
    }

    // Calls a static method of the crash SDK. If the SDK is missing, only the report is lost.
    static void callAgent(string method, params object?[] arguments)
    {
        try
        {
            if (!state.hasSetGameType) JavaRuntime.CallStatic(GAME_AGENT_CLASS, "setGameType", GAME_TYPE_ENGINE);
            state.hasSetGameType = true;
            JavaRuntime.CallStatic(GAME_AGENT_CLASS, method, arguments);
        }
        catch (Exception fault)
        {
            DebugLog("", fault.Message);
        }
    }
}
