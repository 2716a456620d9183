namespace Pello;

/// Announcements of the publisher.
public interface INoticeService
{
    event OnResultHandler<PelloNoticeRet> NoticeResultEvents;

    /// The region is a number.
    string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson);
}
