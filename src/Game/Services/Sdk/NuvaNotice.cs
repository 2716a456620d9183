using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Text of an announcement.</summary>
public sealed class NuvaNoticeTextInfo : JsonSerializable
{
    public NuvaNoticeTextInfo() { }
    public NuvaNoticeTextInfo(string? json) : base(json) { }
    public NuvaNoticeTextInfo(object? json) : base(json) { }

    [JsonProp("notice_title")] public string? NoticeTitle { get; set; }
    [JsonProp("notice_content")] public string? NoticeContent { get; set; }
    [JsonProp("notice_redirect_url")] public string? NoticeRedirectUrl { get; set; }
}

/// <summary>Image of an announcement, for one orientation of the screen.</summary>
public sealed class NuvaNoticePictureInfo : JsonSerializable
{
    public NuvaNoticePictureInfo() { }
    public NuvaNoticePictureInfo(string? json) : base(json) { }
    public NuvaNoticePictureInfo(object? json) : base(json) { }

    [JsonProp("pic_url")] public string? NoticePicUrl { get; set; }
    [JsonProp("pic_hash")] public string? NoticePicHashcode { get; set; }
    [JsonProp("pic_title")] public string? NoticePicTitle { get; set; }
    [JsonProp("pic_size")] public string? NoticePicSize { get; set; }
    [JsonProp("pic_dir")] public int ScreenDir { get; set; }
}

/// <summary>An announcement of the publisher: a text, images or a web page.</summary>
public sealed class NuvaNoticeInfo : JsonSerializable
{
    public NuvaNoticeInfo() { }
    public NuvaNoticeInfo(string? json) : base(json) { }
    public NuvaNoticeInfo(object? json) : base(json) { }

    [JsonProp("notice_id")] public int NoticeId { get; set; }
    [JsonProp("notice_type")] public int NoticeType { get; set; }
    [JsonProp("notice_group")] public string? NoticeGroup { get; set; }
    [JsonProp("start_time")] public int BeginTime { get; set; }
    [JsonProp("end_time")] public int EndTime { get; set; }
    [JsonProp("update_time")] public int UpdateTime { get; set; }
    [JsonProp("order")] public int Order { get; set; }
    [JsonProp("content_type")] public int ContentType { get; set; }
    [JsonProp("language")] public string? Language { get; set; }
    [JsonProp("notice_text_obj")] public NuvaNoticeTextInfo? TextInfo { get; set; }
    [JsonProp("notice_pic_list"), JsonListProp(typeof(NuvaNoticePictureInfo))] public List<NuvaNoticePictureInfo>? PicUrlList { get; set; }
    [JsonProp("notice_web_url")] public string? WebUrl { get; set; }
    [JsonProp("extra_data")] public string? ExtraJson { get; set; }
}

/// <summary>The announcements that LoadNoticeData has requested.</summary>
public sealed class NuvaNoticeRet : NuvaBaseRet
{
    public NuvaNoticeRet() { }
    public NuvaNoticeRet(string? json) : base(json) { }
    public NuvaNoticeRet(object? json) : base(json) { }

    [JsonProp("notice_list"), JsonListProp(typeof(NuvaNoticeInfo))] public List<NuvaNoticeInfo>? NoticeInfoList { get; set; }
    [JsonProp("reqID")] public string? ReqID { get; set; }
}

/// <summary>Loads announcements of the publisher.</summary>
public static class NuvaNotice
{
    static NuvaEvent<NuvaNoticeRet> notice => App.Current.Shared<NuvaEvent<NuvaNoticeRet>>();

    public static event OnNuvaRetEventHandler<NuvaNoticeRet> NoticeRetEvent { add => notice.Received += value; remove => notice.Received -= value; }

    /// <summary>
    /// Requests announcements, which arrive later in NoticeRetEvent. Returns the native module's text
    /// for this request, or null if it fails.
    /// </summary>
    public static string? LoadNoticeData(string noticeGroup, string language, int region, string partition, string extraJson) =>
        CallOperation("LoadNoticeData",
            $"LoadNoticeData noticeGroup={noticeGroup} language={language} region={region} partition={partition} extraJson={extraJson}",
            noticeGroup, language, region, partition, extraJson).TakeText();

    public static void OnNoticeRet(string? json) => notice.Receive("OnNoticeRet  json= ", json, "No callback for NoticeRetEvent !");
}
