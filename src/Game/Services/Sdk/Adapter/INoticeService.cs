namespace Pello;

/// <summary>Loads announcements of the publisher, for example about new events.</summary>
public interface INoticeService
{
    /// <summary>Raised with the announcements that LoadNoticeData has requested, or with an error code.</summary>
    event OnResultHandler<PelloNoticeRet> NoticeResultEvents;

    /// <summary>
    /// Requests the announcements of a group, which arrive in NoticeResultEvents. Returns an ID that the response repeats as
    /// ReqID. On a desktop returns null, and the response is NOT_SUPPORT. language: a language code. region must be a number, or
    /// the call throws. The SDK defines the meaning of region and partition.
    /// </summary>
    string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson);
}
