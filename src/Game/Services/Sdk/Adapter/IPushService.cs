namespace Pello;

/// <summary>
/// Push messages and local notifications, which reach the player even if the game isn't running. On a desktop every response is
/// NOT_SUPPORT.
/// </summary>
public interface IPushService
{
    /// <summary>Raised for the responses to RegisterPush and UnregisterPush, and about tags and accounts.</summary>
    event OnResultHandler<PelloBaseResult> PushBaseResultEvents;

    /// <summary>Raised for responses about local notifications, and when a notification is shown or tapped.</summary>
    event OnResultHandler<PelloPushResult> PushNotificationEvents;

    /// <summary>Registers this device for push messages to an account.</summary>
    void RegisterPush(string channel, string account);

    /// <summary>Ends the push messages to this device.</summary>
    void UnregisterPush(string channel);

    /// <summary>Adds a tag to this device. Push messages can be sent to all devices with a tag.</summary>
    void SetTag(string channel, string tag);

    /// <summary>Removes a tag from this device, so that push messages for the tag don't reach it any more.</summary>
    void DeleteTag(string channel, string tag);

    /// <summary>Schedules a notification that the device shows by itself. If it is null, only an error is logged.</summary>
    void AddLocalNotification(string channel, PelloLocalNotification? localNotification);

    /// <summary>Removes all scheduled local notifications.</summary>
    void ClearLocalNotifications(string channel);

    /// <summary>Sets the account whose push messages this device receives.</summary>
    void SetAccount(string channel, string account);

    /// <summary>Ends the push messages to this account on this device.</summary>
    void DeleteAccount(string channel, string account);
}
