using Korra;

namespace Wenro;

/// What is reported of an event. The bytes are those of the game service's records.
public sealed class CustomInfo : VennaBufferBase
{
    public Dictionary<string, string> KVInfo;

    public CustomInfo() : this([]) { }
    public CustomInfo(Dictionary<string, string> info) => KVInfo = new(info);
}

public enum UserGender { Unknow, Male, Female, Other }

/// Who plays.
public sealed class UserInfo : VennaBufferBase
{
    public string UserID = "", NickName = "", Region = "";
    public int AccountType;
    public UserGender Gender;
    public int Age, Level;
}
