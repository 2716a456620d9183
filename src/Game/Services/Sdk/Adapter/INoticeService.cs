namespace Pello;

/// <summary>Loads announcements of the publisher, for example about new events.</summary>
public interface INoticeService
{
    /// <summary>Raised with the announcements that LoadNoticeData has requested, or with an error code.</summary>
    event OnResultHandler<PelloNoticeRet> NoticeResultEvents;

    /// <summary>
    /// Requests a group of announcements. They arrive in NoticeResultEvents, with the returned ID as ReqID. On a desktop returns
    /// null, and the response is NOT_SUPPORT. language: a language code. region, partition: passed on to the SDK; the call throws
    /// if region isn't a number. extraJson: can be empty. Not used by the game.
    /// </summary>
    string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson);
}
