using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>A notification that the device itself shows at a given time.</summary>
public sealed class NuvaLocalNotification : JsonSerializable
{
    public const string CATEGORY_MSG = "msg";
    public const int IMPORTANCE_DEFAULT = 3;

    public NuvaLocalNotification() => (Category, Importance) = (CATEGORY_MSG, IMPORTANCE_DEFAULT);
    public NuvaLocalNotification(string? json) : base(json) { }
    public NuvaLocalNotification(object? json) : base(json) { }

    [JsonProp("type")] public int Type { get; set; }
    [JsonProp("actionType")] public int ActionType { get; set; }
    [JsonProp("iconType")] public int IconType { get; set; }
    [JsonProp("lights")] public int Lights { get; set; }
    [JsonProp("ring")] public int Ring { get; set; }
    [JsonProp("vibrate")] public int Vibrate { get; set; }
    [JsonProp("styleID")] public int StyleId { get; set; }
    [JsonProp("builderID")] public long BuilderId { get; set; }
    [JsonProp("content")] public string? Content { get; set; }
    [JsonProp("customContent")] public string? CustomContent { get; set; }
    [JsonProp("activity")] public string? Activity { get; set; }
    [JsonProp("packageDownloadUrl")] public string? PackageDownloadUrl { get; set; }
    [JsonProp("packageName")] public string? PackageName { get; set; }
    [JsonProp("iconRes")] public string? IconRes { get; set; }
    [JsonProp("date")] public string? Date { get; set; }
    [JsonProp("hour")] public string? Hour { get; set; }
    [JsonProp("intent")] public string? Intent { get; set; }
    [JsonProp("min")] public string? Min { get; set; }
    [JsonProp("title")] public string? Title { get; set; }
    [JsonProp("url")] public string? Url { get; set; }
    [JsonProp("ringRaw")] public string? RingRaw { get; set; }
    [JsonProp("smallIcon")] public string? SmallIcon { get; set; }
    [JsonProp("category")] public string? Category { get; set; }
    [JsonProp("importance")] public int Importance { get; set; }
}

/// <summary>Response about a notification, for example that it was shown or tapped.</summary>
public sealed class NuvaPushRet : NuvaBaseRet
{
    public NuvaPushRet() { }
    public NuvaPushRet(string? json) : base(json) { }
    public NuvaPushRet(object? json) : base(json) { }

    [JsonProp("type")] public int Type { get; set; }
    [JsonProp("notification")] public string? Notification { get; set; }
}

/// <summary>Push messages and local notifications, which reach the player even if the game isn't running.</summary>
public static class NuvaPush
{
    sealed class Events
    {
        public readonly NuvaEvent<NuvaBaseRet> answer = new();
        public readonly NuvaEvent<NuvaPushRet> notification = new();
    }

    static NuvaEvent<NuvaBaseRet> answer => App.Current.Shared<Events>().answer;
    static NuvaEvent<NuvaPushRet> notification => App.Current.Shared<Events>().notification;

    /// <summary>Raised for responses about registration, tags and accounts.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> PushBaseRetEvent { add => answer.Received += value; remove => answer.Received -= value; }

    /// <summary>Raised for responses about notifications, and when one is shown or tapped.</summary>
    public static event OnNuvaRetEventHandler<NuvaPushRet> PushNotificationEvent
    {
        add => notification.Received += value;
        remove => notification.Received -= value;
    }

    public static void RegisterPush(string channel, string account) =>
        CallOperation("RegisterPush", $"RegisterPush channel={channel} account=", channel, account);

    public static void UnregisterPush(string channel) => CallOperation("UnregisterPush", "UnregisterPush channel=" + channel, channel);
    public static void SetTag(string channel, string tag) => CallOperation("SetTag", $"SetTag channel={channel} tag={tag}", channel, tag);
    public static void DeleteTag(string channel, string tag) => CallOperation("DeleteTag", $"DeleteTag channel={channel} tag={tag}", channel, tag);
    public static void SetAccount(string channel, string account) =>
        CallOperation("SetAccount", $"SetAccount channel={channel} account=", channel, account);

    public static void DeleteAccount(string channel, string account) =>
        CallOperation("DeleteAccount", $"DeleteAccount channel={channel} account=", channel, account);

    public static void AddLocalNotification(string channel, NuvaLocalNotification? localNotification)
    {
        if (TrySerialize("AddLocalNotification", localNotification, out string json))
            CallOperation("AddLocalNotification", $"AddLocalNotification channel={channel} localNotificationJson={json}", channel, json);
    }

    public static void ClearLocalNotifications(string channel) =>
        CallOperation("ClearLocalNotifications", "ClearLocalNotifications channel=" + channel, channel);

    public static void OnPushBaseRet(string? json) =>
        answer.Receive("OnPushBaseRet json= ", json, "No callback for PushBaseRetEvent !", isReadAnyway: true);

    public static void OnPushRet(string? json) => notification.Receive("OnPushRet json= ", json, "No callback for PushNotificationEvent !");
}
