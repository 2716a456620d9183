using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response to GetLocation: the player's position on Earth.</summary>
public sealed class NuvaLBSLocationRet : NuvaBaseRet
{
    public NuvaLBSLocationRet() { }
    public NuvaLBSLocationRet(string? json) : base(json) { }
    public NuvaLBSLocationRet(object? json) : base(json) { }

    /// <summary>Degrees east of Greenwich.</summary>
    [JsonProp("longitude")] public double Longitude { get; set; }

    /// <summary>Degrees north of the equator.</summary>
    [JsonProp("latitude")] public double Latitude { get; set; }
}

/// <summary>Data about a player nearby.</summary>
public sealed class NuvaLBSPersonInfo : NuvaPersonInfo
{
    public NuvaLBSPersonInfo() { }
    public NuvaLBSPersonInfo(string? json) : base(json) { }
    public NuvaLBSPersonInfo(object? json) : base(json) { }

    /// <summary>Distance from the player. Not used by the game.</summary>
    [JsonProp("distance")] public double Distance { get; set; }

    /// <summary>Whether this is a friend of the player. Not used by the game.</summary>
    [JsonProp("isFriend")] public int IsFriend { get; set; }

    /// <summary>When the position was determined, in a unit that the SDK defines. Not used by the game.</summary>
    [JsonProp("timestamp")] public long TimeStamp { get; set; }
}

/// <summary>The players that GetNearby has found.</summary>
public sealed class NuvaLBSRelationRet : NuvaBaseRet
{
    public NuvaLBSRelationRet() { }
    public NuvaLBSRelationRet(string? json) : base(json) { }
    public NuvaLBSRelationRet(object? json) : base(json) { }

    /// <summary>A text with a meaning that only the SDK knows. Not used by the game.</summary>
    [JsonProp("is_lost")] public string? IsLost { get; set; }

    /// <summary>The players nearby. Null if the response has none.</summary>
    [JsonProp("personList"), JsonListProp(typeof(NuvaLBSPersonInfo))] public List<NuvaLBSPersonInfo>? PersonInfoList { get; set; }
}

/// <summary>Region to which the device's IP address belongs.</summary>
public sealed class NuvaLBSIPInfoRet : NuvaBaseRet
{
    public NuvaLBSIPInfoRet() { }
    public NuvaLBSIPInfoRet(string? json) : base(json) { }
    public NuvaLBSIPInfoRet(object? json) : base(json) { }

    /// <summary>The country, as text in the SDK's own format. Not used by the game.</summary>
    [JsonProp("country")] public string? Country { get; set; }

    /// <summary>Number of the country. Not used by the game.</summary>
    [JsonProp("country_no")] public int CountryCode { get; set; }

    [JsonProp("province")] public string? Province { get; set; }

    /// <summary>Number of the province. Not used by the game.</summary>
    [JsonProp("province_no")] public int ProvinceCode { get; set; }

    [JsonProp("city")] public string? City { get; set; }

    /// <summary>Number of the city. Not used by the game.</summary>
    [JsonProp("city_no")] public int CityCode { get; set; }

    /// <summary>When the region was determined, in a unit that the SDK defines. Not used by the game.</summary>
    [JsonProp("timestamp")] public long TimeStamp { get; set; }

    /// <summary>True if the server has read the IP address from the header of the request. Not used by the game.</summary>
    [JsonProp("is_query_by_request_header")] public bool IsByHeader { get; set; }
}

/// <summary>Finds out where the player is and who plays nearby. None of this is supported on a desktop.</summary>
public static class NuvaLBS
{
    sealed class Events
    {
        /// <summary>Holds the handlers of LBSLocationRetEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaLBSLocationRet> location = new();

        /// <summary>Holds the handlers of LBSRetEvent, the event for ClearLocation, and raises it.</summary>
        public readonly NuvaEvent<NuvaBaseRet> locationCleared = new();

        /// <summary>
        /// Holds the handlers of LBSRelationRetEvent, and raises it. This event reports the people that GetNearby has found near
        /// the player.
        /// </summary>
        public readonly NuvaEvent<NuvaLBSRelationRet> nearby = new();

        /// <summary>Holds the handlers of LBSIPInfoRetEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaLBSIPInfoRet> address = new();
    }

    static Events events => App.Current.Shared<Events>();

    /// <summary>Raised for the response to GetLocation.</summary>
    public static event OnNuvaRetEventHandler<NuvaLBSLocationRet> LBSLocationRetEvent
    {
        add => events.location.Received += value;
        remove => events.location.Received -= value;
    }

    /// <summary>Raised for the response to ClearLocation.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> LBSRetEvent
    {
        add => events.locationCleared.Received += value;
        remove => events.locationCleared.Received -= value;
    }

    /// <summary>Raised for the response to GetNearby.</summary>
    public static event OnNuvaRetEventHandler<NuvaLBSRelationRet> LBSRelationRetEvent
    {
        add => events.nearby.Received += value;
        remove => events.nearby.Received -= value;
    }

    /// <summary>Raised for the response to GetIPInfo.</summary>
    public static event OnNuvaRetEventHandler<NuvaLBSIPInfoRet> LBSIPInfoRetEvent
    {
        add => events.address.Received += value;
        remove => events.address.Received -= value;
    }

    /// <summary>
    /// Requests the player's position on Earth. The response arrives in LBSLocationRetEvent; on a desktop it is always
    /// NOT_SUPPORT.
    /// </summary>
    public static void GetLocation() => Call("getLocationAdapter", "GetLocation", "getLocationAdapter");

    /// <summary>
    /// Deletes the player's position at the service, so that others nearby no longer find the player. The response arrives in
    /// LBSRetEvent; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    public static void ClearLocation() => CallOperation("ClearLocation", "ClearLocation ");

    /// <summary>Requests the players nearby. The response arrives in LBSRelationRetEvent; on a desktop it is always NOT_SUPPORT.</summary>
    public static void GetNearby() => CallOperation("GetNearby", "GetNearby ");

    /// <summary>
    /// Requests the region to which the device's IP address belongs. The response arrives in LBSIPInfoRetEvent; on a desktop it
    /// is always NOT_SUPPORT.
    /// </summary>
    public static void GetIPInfo() => CallOperation("GetIPInfo", "GetIPInfo jsonJsParam=");

    /// <summary>Decodes a response (json) of the SDK and raises LBSLocationRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnLBSLocationRet(string? json) =>
        events.location.Receive("OnLBSLocationRet  json= ", json, "No callback for OnLBSLocationRet !");

    /// <summary>Decodes the SDK's response (json) to ClearLocation and raises LBSRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnLBSBaseRet(string? json) => events.locationCleared.Receive("OnLBSBaseRet  json= ", json, "No callback for OnLBSBaseRet !");

    /// <summary>Decodes a response (json) of the SDK and raises LBSRelationRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnLBSRelationRet(string? json) =>
        events.nearby.Receive("OnLBSRelationRet  json= ", json, "No callback for OnLBSRelationRet !");

    /// <summary>Decodes a response (json) of the SDK and raises LBSIPInfoRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnLBSIPInfoRet(string? json) => events.address.Receive("OnLBSIPInfoRet  json= ", json, "No callback for OnLBSIPInfoRet !");
}
