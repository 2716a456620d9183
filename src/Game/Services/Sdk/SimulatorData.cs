using Vorlane;

namespace Skarn.Nuva;

/// <summary>Files in the data folder that replace the responses of the mobile SDK where its native module isn't installed.</summary>
static class SimulatorData
{
    const string Folder = "Sdk/", ConfigFile = "Plugins/Android/assets/NuvaConfig.ini";

    /// <summary>The token of all local accounts. Nothing ever checks it.</summary>
    public const string MockToken = "mock";

    static Storage storage => App.Current.Platform.Storage;

    /// <summary>Returns the path of a channel's account. With empty names, this is the account that was used last.</summary>
    public static string LoginFile(string channel, string subChannel) => Folder + FileHelper.ToSafeFileName(channel + subChannel) + "LoginData.txt";

    /// <summary>Returns the text of a file. If there is none, creates an empty one for developers to fill in.</summary>
    public static string GetData(string path)
    {
        if (storage.Read(path) is { } text) return text;
        NuvaLog.Log("File Not Exist, " + path);
        storage.Write(path, "");
        return "";
    }

    /// <summary>Returns the response to a sign-in with this channel, as JSON. Empty if there is no account.</summary>
    public static string GetLoginData(int methodId, string channel, string subChannel)
    {
        string text = GetData(LoginFile(channel, subChannel));
        if (text == "") return "";
        if (channel != "") WriteLoginData(text);
        try
        {
            return new NuvaLoginRet(text) { MethodNameId = methodId, Token = MockToken }.ToString();
        }
        catch (Exception fault)
        {
            NuvaLog.Log("Wrong NuvaLoginRet data " + NuvaJson.WithoutSecrets(text));
            NuvaLog.Log(fault.StackTrace ?? "");
            return text;
        }
    }

    /// <summary>Stores an account, as JSON, as the one that was used last. An empty text removes that account. Errors are only logged.</summary>
    public static void WriteLoginData(string text)
    {
        try
        {
            storage.Write(LoginFile("", ""), text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            NuvaLog.Log(fault.StackTrace ?? "");
        }
    }

    /// <summary>Returns the response to a sign-out, as JSON. Empty unless a developer has written one.</summary>
    public static string GetLogoutData() => GetData(Folder + "LogoutData.txt");

    /// <summary>True if a developer has added a configuration file for the SDK.</summary>
    public static bool HasConfig => storage.Read(ConfigFile) is not null;

    /// <summary>Returns a value of the configuration file. Empty if there is none; logs an error if the file is missing.</summary>
    public static string GetConfig(string key)
    {
        if (storage.Read(ConfigFile) is null) App.Current.Journal.Error("There is no NuvaConfig.ini in Android SDK, path = " + ConfigFile);
        return Values(ConfigFile).FirstOrDefault(line => line.Key == key).Value ?? "";
    }

    /// <summary>Returns the entries of a file that consists of lines like "key = value".</summary>
    public static IEnumerable<(string Key, string Value)> Values(string file)
    {
        foreach (string line in (storage.Read(file) ?? "").Split('\n'))
            if (line.Split('=', StringSplitOptions.TrimEntries) is [var key, var value, ..]) yield return (key, value);
    }
}
