namespace Wenro;

/// <summary>Data of a reported event, by key.</summary>
public sealed class CustomInfo : WenroBufferBase
{
    public Dictionary<string, string> KVInfo;

    public CustomInfo() : this([]) { }
    public CustomInfo(Dictionary<string, string> info) => KVInfo = new(info);
}

public enum UserGender { Unknow, Male, Female, Other }

/// <summary>Data about a player.</summary>
public sealed class UserInfo : WenroBufferBase
{
    public string UserID = "", NickName = "", Region = "";
    public int AccountType;
    public UserGender Gender;
    public int Age, Level;
}
