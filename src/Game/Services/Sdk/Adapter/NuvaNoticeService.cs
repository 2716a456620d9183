using System.Globalization;
using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Loads announcements of the publisher with the mobile SDK.</summary>
public sealed class NuvaNoticeService : INoticeService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaNoticeService Instance => App.Current.Shared<NuvaNoticeService>();

    /// <summary>Raised with the announcements that LoadNoticeData has requested, or with an error code.</summary>
    public event OnResultHandler<PelloNoticeRet>? NoticeResultEvents;

    public NuvaNoticeService() =>
        NuvaNotice.NoticeRetEvent += ret =>
            Deliver("OnPelloNoticeRet  json= ", ConvertToPello(ret)!, "No callback for PelloNoticeRetEvent !", NoticeResultEvents);

    public string? LoadNoticeData(string noticeGroup, string language, string region, string partition, string extraJson) =>
        NuvaNotice.LoadNoticeData(noticeGroup, language, int.Parse(region, CultureInfo.InvariantCulture), partition, extraJson);
}
