using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>A notification that the device itself shows at a given time, even if the game isn't running.</summary>
public sealed class NuvaLocalNotification : JsonSerializable
{
    /// <summary>Category of a notification that is a message.</summary>
    public const string CATEGORY_MSG = "msg";

    /// <summary>Importance of a notification for which none was set: 3.</summary>
    public const int IMPORTANCE_DEFAULT = 3;

    public NuvaLocalNotification() => (Category, Importance) = (CATEGORY_MSG, IMPORTANCE_DEFAULT);
    public NuvaLocalNotification(string? json) : base(json) { }
    public NuvaLocalNotification(object? json) : base(json) { }

    /// <summary>Type of the notification, as a number that only the push service understands. Not used by the game.</summary>
    [JsonProp("type")] public int Type { get; set; }

    /// <summary>
    /// What a tap on the notification opens: 1 a screen of the game (Activity), 2 another app (PackageName), 3 the target of an
    /// Android intent (Intent), 4 a web page (Url).
    /// </summary>
    [JsonProp("actionType")] public int ActionType { get; set; }

    /// <summary>Type of the icon, as a number that only the push service understands. Not used by the game.</summary>
    [JsonProp("iconType")] public int IconType { get; set; }

    /// <summary>Whether the device's light flashes, as a number that only the push service understands. Not used by the game.</summary>
    [JsonProp("lights")] public int Lights { get; set; }

    /// <summary>Whether a sound is played, as a number that only the push service understands. Not used by the game.</summary>
    [JsonProp("ring")] public int Ring { get; set; }

    /// <summary>Whether the device vibrates, as a number that only the push service understands. Not used by the game.</summary>
    [JsonProp("vibrate")] public int Vibrate { get; set; }

    /// <summary>Style of the notification, as a number that only the push service understands. Not used by the game.</summary>
    [JsonProp("styleID")] public int StyleId { get; set; }

    /// <summary>Layout of the notification, as a number that the push service defines.</summary>
    [JsonProp("builderID")] public long BuilderId { get; set; }

    /// <summary>The text below the title.</summary>
    [JsonProp("content")] public string? Content { get; set; }

    /// <summary>Further data for the notification, as text in the push service's own format. Not used by the game.</summary>
    [JsonProp("customContent")] public string? CustomContent { get; set; }

    /// <summary>The screen of the game that a tap opens, if ActionType is 1.</summary>
    [JsonProp("activity")] public string? Activity { get; set; }

    /// <summary>Web address for installing the app that a tap on the notification opens, if ActionType is 2.</summary>
    [JsonProp("packageDownloadUrl")] public string? PackageDownloadUrl { get; set; }

    /// <summary>The app that a tap opens, if ActionType is 2.</summary>
    [JsonProp("packageName")] public string? PackageName { get; set; }

    /// <summary>Icon of the notification, by its name among the resources of the app.</summary>
    [JsonProp("iconRes")] public string? IconRes { get; set; }

    /// <summary>Day on which the notification is shown, as text in the push service's own format. Not used by the game.</summary>
    [JsonProp("date")] public string? Date { get; set; }

    /// <summary>Hour at which the notification is shown, as text in the push service's own format. Not used by the game.</summary>
    [JsonProp("hour")] public string? Hour { get; set; }

    /// <summary>The Android intent that a tap sends, if ActionType is 3.</summary>
    [JsonProp("intent")] public string? Intent { get; set; }

    /// <summary>Minute at which the notification is shown, as text in the push service's own format. Not used by the game.</summary>
    [JsonProp("min")] public string? Min { get; set; }

    /// <summary>Title of the notification.</summary>
    [JsonProp("title")] public string? Title { get; set; }

    /// <summary>The web page that a tap opens, if ActionType is 4.</summary>
    [JsonProp("url")] public string? Url { get; set; }

    /// <summary>Sound of the notification, by its name among the resources of the app.</summary>
    [JsonProp("ringRaw")] public string? RingRaw { get; set; }

    /// <summary>Small icon for the status bar, by its name among the resources of the app.</summary>
    [JsonProp("smallIcon")] public string? SmallIcon { get; set; }

    /// <summary>
    /// Category by which the device sorts notifications. The constructor without parameters sets CATEGORY_MSG; the others take
    /// the category from the JSON.
    /// </summary>
    [JsonProp("category")] public string? Category { get; set; }

    /// <summary>
    /// Importance of the notification, as a number that only the push service understands. The constructor without parameters
    /// sets 3; the others take the importance from the JSON. Not used by the game.
    /// </summary>
    [JsonProp("importance")] public int Importance { get; set; }
}

/// <summary>Response about a notification, for example that it was shown or tapped.</summary>
public sealed class NuvaPushRet : NuvaBaseRet
{
    public NuvaPushRet() { }
    public NuvaPushRet(string? json) : base(json) { }
    public NuvaPushRet(object? json) : base(json) { }

    /// <summary>Kind of notification, as a number that the push service defines.</summary>
    [JsonProp("type")] public int Type { get; set; }

    /// <summary>The notification, as JSON.</summary>
    [JsonProp("notification")] public string? Notification { get; set; }
}

/// <summary>
/// Push messages and local notifications, which reach the player even if the game isn't running. None of this is supported on a
/// desktop.
/// </summary>
public static class NuvaPush
{
    sealed class Events
    {
        /// <summary>
        /// Holds the handlers of PushBaseRetEvent, and raises it. This event reports the results of requests about registration,
        /// tags and accounts.
        /// </summary>
        public readonly NuvaEvent<NuvaBaseRet> pushBase = new();

        /// <summary>Holds the handlers of PushNotificationEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaPushRet> notification = new();
    }

    static NuvaEvent<NuvaBaseRet> pushBase => App.Current.Shared<Events>().pushBase;
    static NuvaEvent<NuvaPushRet> notification => App.Current.Shared<Events>().notification;

    /// <summary>Raised for responses about registration, tags and accounts.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> PushBaseRetEvent
    {
        add => pushBase.Received += value;
        remove => pushBase.Received -= value;
    }

    /// <summary>Raised for responses about notifications, and when one is shown or tapped.</summary>
    public static event OnNuvaRetEventHandler<NuvaPushRet> PushNotificationEvent
    {
        add => notification.Received += value;
        remove => notification.Received -= value;
    }

    /// <summary>
    /// Registers this device for push messages to an account. The response arrives in PushBaseRetEvent; on a desktop it is always
    /// NOT_SUPPORT. channel: the push service.
    /// </summary>
    public static void RegisterPush(string channel, string account) =>
        CallOperation("RegisterPush", $"RegisterPush channel={channel} account=", channel, account);

    /// <summary>
    /// Ends the registration of this device with a push service (channel), so that it receives no more push messages. The
    /// response arrives in PushBaseRetEvent; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    public static void UnregisterPush(string channel) => CallOperation("UnregisterPush", "UnregisterPush channel=" + channel, channel);

    /// <summary>
    /// Adds a tag to this device. Push messages can be sent to all devices with a tag. The response arrives in PushBaseRetEvent;
    /// on a desktop it is always NOT_SUPPORT. channel: the push service.
    /// </summary>
    public static void SetTag(string channel, string tag) => CallOperation("SetTag", $"SetTag channel={channel} tag={tag}", channel, tag);

    /// <summary>
    /// Removes a tag from this device, so that it doesn't receive push messages for the tag any more. The response arrives in
    /// PushBaseRetEvent; on a desktop it is always NOT_SUPPORT. channel: the push service.
    /// </summary>
    public static void DeleteTag(string channel, string tag) => CallOperation("DeleteTag", $"DeleteTag channel={channel} tag={tag}", channel, tag);

    /// <summary>
    /// Sets the account whose push messages this device receives. The response arrives in PushBaseRetEvent; on a desktop it is
    /// always NOT_SUPPORT. channel: the push service.
    /// </summary>
    public static void SetAccount(string channel, string account) =>
        CallOperation("SetAccount", $"SetAccount channel={channel} account=", channel, account);

    /// <summary>
    /// Ends the push messages to this account on this device. The response arrives in PushBaseRetEvent; on a desktop it is always
    /// NOT_SUPPORT. channel: the push service.
    /// </summary>
    public static void DeleteAccount(string channel, string account) =>
        CallOperation("DeleteAccount", $"DeleteAccount channel={channel} account=", channel, account);

    /// <summary>
    /// Schedules a notification that the device shows by itself. The response arrives in PushNotificationEvent; on a desktop it
    /// is always NOT_SUPPORT. channel: the push service. If localNotification is null, only logs an error.
    /// </summary>
    public static void AddLocalNotification(string channel, NuvaLocalNotification? localNotification)
    {
        if (TrySerialize("AddLocalNotification", localNotification, out string json))
            CallOperation("AddLocalNotification", $"AddLocalNotification channel={channel} localNotificationJson={json}", channel, json);
    }

    /// <summary>
    /// Removes all local notifications that were scheduled through a push service (channel). The response arrives in
    /// PushNotificationEvent; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    public static void ClearLocalNotifications(string channel) =>
        CallOperation("ClearLocalNotifications", "ClearLocalNotifications channel=" + channel, channel);

    /// <summary>
    /// Decodes a response (json) about registration, tags or accounts and raises PushBaseRetEvent with it. Throws if json isn't a
    /// JSON object.
    /// </summary>
    public static void OnPushBaseRet(string? json) =>
        pushBase.Receive("OnPushBaseRet json= ", json, "No callback for PushBaseRetEvent !", alwaysDecodes: true);

    /// <summary>
    /// Decodes a response (json) about a notification and raises PushNotificationEvent with it. Throws if json isn't a JSON
    /// object.
    /// </summary>
    public static void OnPushRet(string? json) => notification.Receive("OnPushRet json= ", json, "No callback for PushNotificationEvent !");
}
