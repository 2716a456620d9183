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

    /// <summary>
    /// Registers this device for push messages to an account. The response arrives in PushBaseResultEvents; on a desktop it is
    /// always NOT_SUPPORT. channel: the push service.
    /// </summary>
    void RegisterPush(string channel, string account);

    /// <summary>
    /// Ends the registration of this device with a push service (channel), so that it receives no more push messages. The
    /// response arrives in PushBaseResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void UnregisterPush(string channel);

    /// <summary>
    /// Adds a tag to this device. Push messages can be sent to all devices with a tag. The response arrives in
    /// PushBaseResultEvents; on a desktop it is always NOT_SUPPORT. channel: name of the push service. Not used by the game.
    /// </summary>
    void SetTag(string channel, string tag);

    /// <summary>
    /// Removes a tag from this device, so that it doesn't receive push messages for the tag any more. The response arrives in
    /// PushBaseResultEvents; on a desktop it is always NOT_SUPPORT. channel: the push service.
    /// </summary>
    void DeleteTag(string channel, string tag);

    /// <summary>
    /// Schedules a notification that the device shows by itself. The response arrives in PushNotificationEvents; on a desktop it
    /// is always NOT_SUPPORT. channel: name of the push service. If localNotification is null, only logs an error. Not used by
    /// the game.
    /// </summary>
    void AddLocalNotification(string channel, PelloLocalNotification? localNotification);

    /// <summary>
    /// Removes all local notifications that were scheduled through a push service (channel). The response arrives in
    /// PushNotificationEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void ClearLocalNotifications(string channel);

    /// <summary>
    /// Sets the account whose push messages this device receives. The response arrives in PushBaseResultEvents; on a desktop it
    /// is always NOT_SUPPORT. channel: name of the push service. Not used by the game.
    /// </summary>
    void SetAccount(string channel, string account);

    /// <summary>
    /// Ends the push messages to this account on this device. The response arrives in PushBaseResultEvents; on a desktop it is
    /// always NOT_SUPPORT. channel: name of the push service. Not used by the game.
    /// </summary>
    void DeleteAccount(string channel, string account);
}
