using Vorlane;

namespace Skarn.Nuva;

/// <summary>Reads and writes the files in the data folder that replace responses of the mobile SDK if its native module isn't installed.</summary>
static class SimulatorData
{
    const string Folder = "Sdk/", ConfigFile = "Plugins/Android/assets/NuvaConfig.ini";

    /// <summary>The sign-in token of all local accounts. Nothing ever checks it.</summary>
    public const string MockToken = "mock";

    static Storage storage => App.Current.Platform.Storage;

    /// <summary>
    /// Returns the path of the file with the account of a channel, within the data folder. If channel and subChannel are empty,
    /// this is the file with the account that was used last.
    /// </summary>
    public static string LoginFilePath(string channel, string subChannel) =>
        Folder + FileHelper.ToSafeFileName(channel + subChannel) + "LoginData.txt";

    /// <summary>
    /// Returns the text of a file in the data folder. If the file is missing, returns an empty text and creates an empty file,
    /// which developers can fill in.
    /// </summary>
    public static string GetData(string path)
    {
        if (storage.Read(path) is { } text) return text;
        NuvaLog.Log("File Not Exist, " + path);
        storage.Write(path, "");
        return "";
    }

    /// <summary>
    /// Returns the response to a sign-in, as JSON. It contains the account from the channel's file, or the account that was used
    /// last if channel and subChannel are empty. Returns an empty text if there is no account. Also stores the account as the one
    /// that was used last. methodId: the request to which this responds, one of NuvaMethodNameID.
    /// </summary>
    public static string GetLoginData(int methodId, string channel, string subChannel)
    {
        string text = GetData(LoginFilePath(channel, subChannel));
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

    /// <summary>
    /// Stores an account, given as JSON, as the one that was used last. An empty text removes that account. Errors are only
    /// logged.
    /// </summary>
    public static void WriteLoginData(string text)
    {
        try
        {
            storage.Write(LoginFilePath("", ""), text);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            NuvaLog.Log(fault.StackTrace ?? "");
        }
    }

    /// <summary>Returns the response to a sign-out, as JSON. Empty unless a developer has written one.</summary>
    public static string GetLogoutData() => GetData(Folder + "LogoutData.txt");

    /// <summary>True if a developer has added a configuration file for the SDK to the data folder.</summary>
    public static bool HasConfig => storage.Read(ConfigFile) is not null;

    /// <summary>
    /// Returns the value of a key from the configuration file that developers can add for the SDK. Empty if there is none. Logs
    /// an error if the file is missing.
    /// </summary>
    public static string GetConfig(string key)
    {
        if (storage.Read(ConfigFile) is null) App.Current.Journal.Error("There is no NuvaConfig.ini in Android SDK, path = " + ConfigFile);
        return ReadEntries(ConfigFile).FirstOrDefault(line => line.Key == key).Value ?? "";
    }

    /// <summary>Returns the entries of a file in the data folder that consists of lines like "key = value".</summary>
    public static IEnumerable<(string Key, string Value)> ReadEntries(string file)
    {
        foreach (string line in (storage.Read(file) ?? "").Split('\n'))
            if (line.Split('=', StringSplitOptions.TrimEntries) is [var key, var value, ..]) yield return (key, value);
    }
}
