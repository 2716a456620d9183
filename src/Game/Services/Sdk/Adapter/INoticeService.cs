namespace Pello;

/// <summary>Loads announcements of the publisher.</summary>
public interface INoticeService
{
    event OnResultHandler<PelloNoticeRet> NoticeResultEvents;

    /// <summary>
    /// Requests announcements, which arrive later in NoticeResultEvents. The region is a number, passed as text. Returns a text
    /// for this request, or null if it fails.
    /// </summary>
    string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson);
}
