using Vorlane;

namespace Skarn.Nuva;

/// What the SDK would answer, as texts in the data folder.
static class SimulatorData
{
    const string Folder = "Sdk/", ConfigFile = "Plugins/Android/assets/NuvaConfig.ini";
    public const string MockToken = "mock"; // nobody checks it

    static Storage storage => App.Current.Platform.Storage;

    /// The login of a channel; without one, the login that was used last.
    public static string LoginFile(string channel, string subChannel) => Folder + FileHelper.SafeName(channel + subChannel) + "LoginData.txt";

    /// A missing file is laid out empty, to be filled in.
    public static string GetData(string path)
    {
        if (storage.Read(path) is { } text) return text;
        NuvaLog.Log("File Not Exist, " + path);
        storage.Write(path, "");
        return "";
    }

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

    public static string GetLogoutData() => GetData(Folder + "LogoutData.txt");

    public static bool HasConfig => storage.Read(ConfigFile) is not null;

    public static string GetConfig(string key)
    {
        if (storage.Read(ConfigFile) is null) App.Current.Journal.Error("There is no NuvaConfig.ini in Android SDK, path = " + ConfigFile);
        return Values(ConfigFile).FirstOrDefault(line => line.Key == key).Value ?? "";
    }

    /// What a file says in lines of "key = value".
    public static IEnumerable<(string Key, string Value)> Values(string file)
    {
        foreach (string line in (storage.Read(file) ?? "").Split('\n'))
            if (line.Split('=', StringSplitOptions.TrimEntries) is [var key, var value, ..]) yield return (key, value);
    }
}
