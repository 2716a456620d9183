namespace Pello;

/// <summary>
/// Push messages and local notifications, which reach the player even if the game isn't running. On a desktop every response is
/// NOT_SUPPORT.
/// </summary>
public interface IPushService
{
    /// <summary>Raised with the responses to all requests except those about local notifications.</summary>
    event OnResultHandler<PelloBaseResult> PushBaseResultEvents;

    /// <summary>Raised with the responses to requests about local notifications, and when a notification is shown or tapped.</summary>
    event OnResultHandler<PelloPushResult> PushNotificationEvents;

    /// <summary>Registers this device with a push service (channel), for push messages to an account.</summary>
    void RegisterPush(string channel, string account);

    /// <summary>Ends the registration of this device with a push service (channel), so that it sends no more push messages.</summary>
    void UnregisterPush(string channel);

    /// <summary>Adds a tag to this device at a push service (channel). Push messages can be sent to all devices with a tag.</summary>
    void SetTag(string channel, string tag);

    /// <summary>
    /// Removes a tag from this device at a push service (channel), so that push messages for the tag don't reach the device any
    /// more.
    /// </summary>
    void DeleteTag(string channel, string tag);

    /// <summary>
    /// Schedules a notification that the device shows by itself, through a push service (channel). If localNotification is null,
    /// only an error is logged.
    /// </summary>
    void AddLocalNotification(string channel, PelloLocalNotification? localNotification);

    /// <summary>Removes all local notifications that were scheduled through a push service (channel).</summary>
    void ClearLocalNotifications(string channel);

    /// <summary>Sets the account whose push messages this device receives from a push service (channel).</summary>
    void SetAccount(string channel, string account);

    /// <summary>Ends the push messages to this account that this device receives from a push service (channel).</summary>
    void DeleteAccount(string channel, string account);
}
