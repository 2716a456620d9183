namespace Wenro;

/// <summary>Data of a reported event, by key.</summary>
public sealed class CustomInfo : WenroBufferBase
{
    /// <summary>The data of the event: values by their keys.</summary>
    public Dictionary<string, string> KVInfo;

    public CustomInfo() : this([]) { }
    public CustomInfo(Dictionary<string, string> info) => KVInfo = new(info);
}

/// <summary>Gender of a player. Unknow stands for unknown.</summary>
public enum UserGender { Unknow, Male, Female, Other }

/// <summary>Data about a player, for reports to the data service.</summary>
public sealed class UserInfo : WenroBufferBase
{
    /// <summary>The player's id, name and region.</summary>
    public string UserID = "", NickName = "", Region = "";

    /// <summary>Kind of account, as a number. Not used by the game.</summary>
    public int AccountType;

    public UserGender Gender;

    /// <summary>Age in years, and level in the game.</summary>
    public int Age, Level;
}
