using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>The player's position on Earth, in degrees.</summary>
public sealed class NuvaLBSLocationRet : NuvaBaseRet
{
    public NuvaLBSLocationRet() { }
    public NuvaLBSLocationRet(string? json) : base(json) { }
    public NuvaLBSLocationRet(object? json) : base(json) { }

    [JsonProp("longitude")] public double Longitude { get; set; }
    [JsonProp("latitude")] public double Latitude { get; set; }
}

/// <summary>Data about a player nearby.</summary>
public sealed class NuvaLBSPersonInfo : NuvaPersonInfo
{
    public NuvaLBSPersonInfo() { }
    public NuvaLBSPersonInfo(string? json) : base(json) { }
    public NuvaLBSPersonInfo(object? json) : base(json) { }

    [JsonProp("distance")] public double Distance { get; set; }
    [JsonProp("isFriend")] public int IsFriend { get; set; }
    [JsonProp("timestamp")] public long TimeStamp { get; set; }
}

/// <summary>The players that GetNearby has found.</summary>
public sealed class NuvaLBSRelationRet : NuvaBaseRet
{
    public NuvaLBSRelationRet() { }
    public NuvaLBSRelationRet(string? json) : base(json) { }
    public NuvaLBSRelationRet(object? json) : base(json) { }

    [JsonProp("is_lost")] public string? IsLost { get; set; }
    [JsonProp("personList"), JsonListProp(typeof(NuvaLBSPersonInfo))] public List<NuvaLBSPersonInfo>? PersonInfoList { get; set; }
}

/// <summary>Region to which the device's IP address belongs.</summary>
public sealed class NuvaLBSIPInfoRet : NuvaBaseRet
{
    public NuvaLBSIPInfoRet() { }
    public NuvaLBSIPInfoRet(string? json) : base(json) { }
    public NuvaLBSIPInfoRet(object? json) : base(json) { }

    [JsonProp("country")] public string? Country { get; set; }
    [JsonProp("country_no")] public int CountryCode { get; set; }
    [JsonProp("province")] public string? Province { get; set; }
    [JsonProp("province_no")] public int ProvinceCode { get; set; }
    [JsonProp("city")] public string? City { get; set; }
    [JsonProp("city_no")] public int CityCode { get; set; }
    [JsonProp("timestamp")] public long TimeStamp { get; set; }
    [JsonProp("is_query_by_request_header")] public bool IsByHeader { get; set; }
}

/// <summary>Finds out where the player is and who plays nearby.</summary>
public static class NuvaLBS
{
    sealed class Events
    {
        public readonly NuvaEvent<NuvaLBSLocationRet> location = new();
        public readonly NuvaEvent<NuvaBaseRet> cleared = new();
        public readonly NuvaEvent<NuvaLBSRelationRet> nearby = new();
        public readonly NuvaEvent<NuvaLBSIPInfoRet> address = new();
    }

    static Events events => App.Current.Shared<Events>();

    public static event OnNuvaRetEventHandler<NuvaLBSLocationRet> LBSLocationRetEvent
    {
        add => events.location.Received += value;
        remove => events.location.Received -= value;
    }

    /// <summary>Raised for the response to ClearLocation.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> LBSRetEvent
    {
        add => events.cleared.Received += value;
        remove => events.cleared.Received -= value;
    }

    /// <summary>Raised for the response to GetNearby.</summary>
    public static event OnNuvaRetEventHandler<NuvaLBSRelationRet> LBSRelationRetEvent
    {
        add => events.nearby.Received += value;
        remove => events.nearby.Received -= value;
    }

    public static event OnNuvaRetEventHandler<NuvaLBSIPInfoRet> LBSIPInfoRetEvent
    {
        add => events.address.Received += value;
        remove => events.address.Received -= value;
    }

    public static void GetLocation() => Call("getLocationAdapter", "GetLocation", "getLocationAdapter");
    public static void ClearLocation() => CallOperation("ClearLocation", "ClearLocation ");
    public static void GetNearby() => CallOperation("GetNearby", "GetNearby ");
    public static void GetIPInfo() => CallOperation("GetIPInfo", "GetIPInfo jsonJsParam=");

    public static void OnLBSLocationRet(string? json) =>
        events.location.Receive("OnLBSLocationRet  json= ", json, "No callback for OnLBSLocationRet !");

    public static void OnLBSBaseRet(string? json) => events.cleared.Receive("OnLBSBaseRet  json= ", json, "No callback for OnLBSBaseRet !");

    public static void OnLBSRelationRet(string? json) =>
        events.nearby.Receive("OnLBSRelationRet  json= ", json, "No callback for OnLBSRelationRet !");

    public static void OnLBSIPInfoRet(string? json) => events.address.Receive("OnLBSIPInfoRet  json= ", json, "No callback for OnLBSIPInfoRet !");
}
