using System.Globalization;
using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Implements announcements with the mobile SDK.</summary>
public sealed class NuvaNoticeService : INoticeService
{
    public static NuvaNoticeService Instance => App.Current.Shared<NuvaNoticeService>();

    public event OnResultHandler<PelloNoticeRet>? NoticeResultEvents;

    public NuvaNoticeService() =>
        NuvaNotice.NoticeRetEvent += ret =>
            Deliver("OnPelloNoticeRet  json= ", ConvertToPello(ret)!, "No callback for PelloNoticeRetEvent !", NoticeResultEvents);

    public string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson) =>
        NuvaNotice.LoadNoticeData(noticeGroup, language, int.Parse(region, CultureInfo.InvariantCulture), partition, extraJson);
}
