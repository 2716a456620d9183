namespace Wenro;

/// What is reported of an event.
public sealed class CustomInfo : WenroBufferBase
{
    public Dictionary<string, string> KVInfo;

    public CustomInfo() : this([]) { }
    public CustomInfo(Dictionary<string, string> info) => KVInfo = new(info);
}

public enum UserGender { Unknow, Male, Female, Other }

/// Who plays.
public sealed class UserInfo : WenroBufferBase
{
    public string UserID = "", NickName = "", Region = "";
    public int AccountType;
    public UserGender Gender;
    public int Age, Level;
}
