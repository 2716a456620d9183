namespace Pello;

/// <summary>Loads announcements of the publisher, for example about new events.</summary>
public interface INoticeService
{
    /// <summary>Raised with the announcements that LoadNoticeData has requested, or with an error code.</summary>
    event OnResultHandler<PelloNoticeRet> NoticeResultEvents;

    /// <summary>
    /// Requests the announcements of a group, which arrive later in NoticeResultEvents. The region must be a number, or the call
    /// throws. Returns a text that identifies the request, or null if the request fails, as always on a desktop.
    /// </summary>
    string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson);
}
