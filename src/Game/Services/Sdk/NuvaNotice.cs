using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Text of an announcement.</summary>
public sealed class NuvaNoticeTextInfo : JsonSerializable
{
    public NuvaNoticeTextInfo() { }
    public NuvaNoticeTextInfo(string? json) : base(json) { }
    public NuvaNoticeTextInfo(object? json) : base(json) { }

    /// <summary>Title of the announcement.</summary>
    [JsonProp("notice_title")] public string? NoticeTitle { get; set; }

    /// <summary>The text itself, below the title.</summary>
    [JsonProp("notice_content")] public string? NoticeContent { get; set; }

    /// <summary>Web address that opens when the player taps the text.</summary>
    [JsonProp("notice_redirect_url")] public string? NoticeRedirectUrl { get; set; }
}

/// <summary>Image of an announcement, for one orientation of the screen.</summary>
public sealed class NuvaNoticePictureInfo : JsonSerializable
{
    public NuvaNoticePictureInfo() { }
    public NuvaNoticePictureInfo(string? json) : base(json) { }
    public NuvaNoticePictureInfo(object? json) : base(json) { }

    /// <summary>Web address of the image.</summary>
    [JsonProp("pic_url")] public string? NoticePicUrl { get; set; }

    /// <summary>Hash of the image file. Not used by the game.</summary>
    [JsonProp("pic_hash")] public string? NoticePicHashcode { get; set; }

    /// <summary>Title of the image.</summary>
    [JsonProp("pic_title")] public string? NoticePicTitle { get; set; }

    /// <summary>Size of the image. Not used by the game.</summary>
    [JsonProp("pic_size")] public string? NoticePicSize { get; set; }

    /// <summary>Orientation of the screen that the image is made for. Not used by the game.</summary>
    [JsonProp("pic_dir")] public int ScreenDir { get; set; }
}

/// <summary>An announcement of the publisher: a text, images or a web page.</summary>
public sealed class NuvaNoticeInfo : JsonSerializable
{
    public NuvaNoticeInfo() { }
    public NuvaNoticeInfo(string? json) : base(json) { }
    public NuvaNoticeInfo(object? json) : base(json) { }

    /// <summary>Number of the announcement.</summary>
    [JsonProp("notice_id")] public int NoticeId { get; set; }

    /// <summary>Kind of announcement. Not used by the game.</summary>
    [JsonProp("notice_type")] public int NoticeType { get; set; }

    /// <summary>The group under which LoadNoticeData finds the announcement.</summary>
    [JsonProp("notice_group")] public string? NoticeGroup { get; set; }

    /// <summary>From when on the announcement is shown, in a unit that the service defines. Not used by the game.</summary>
    [JsonProp("start_time")] public int BeginTime { get; set; }

    /// <summary>Until when the announcement is shown, in a unit that the service defines. Not used by the game.</summary>
    [JsonProp("end_time")] public int EndTime { get; set; }

    /// <summary>When the announcement was last changed, in a unit that the service defines. Not used by the game.</summary>
    [JsonProp("update_time")] public int UpdateTime { get; set; }

    /// <summary>Position among the other announcements. Not used by the game.</summary>
    [JsonProp("order")] public int Order { get; set; }

    /// <summary>Whether the announcement is a text, images or a web page. Not used by the game.</summary>
    [JsonProp("content_type")] public int ContentType { get; set; }

    /// <summary>Language of the announcement, as a code.</summary>
    [JsonProp("language")] public string? Language { get; set; }

    /// <summary>The text. Null if the announcement has none.</summary>
    [JsonProp("notice_text_obj")] public NuvaNoticeTextInfo? TextInfo { get; set; }

    /// <summary>The images; each is made for one orientation of the screen. Null if the announcement has none.</summary>
    [JsonProp("notice_pic_list"), JsonListProp(typeof(NuvaNoticePictureInfo))] public List<NuvaNoticePictureInfo>? PicUrlList { get; set; }

    /// <summary>Address of the web page. Empty or null if the announcement has none.</summary>
    [JsonProp("notice_web_url")] public string? WebUrl { get; set; }

    /// <summary>Further data of the service, as JSON.</summary>
    [JsonProp("extra_data")] public string? ExtraJson { get; set; }
}

/// <summary>The announcements that LoadNoticeData has requested.</summary>
public sealed class NuvaNoticeRet : NuvaBaseRet
{
    public NuvaNoticeRet() { }
    public NuvaNoticeRet(string? json) : base(json) { }
    public NuvaNoticeRet(object? json) : base(json) { }

    /// <summary>The announcements that were requested. Null if the response has none.</summary>
    [JsonProp("notice_list"), JsonListProp(typeof(NuvaNoticeInfo))] public List<NuvaNoticeInfo>? NoticeInfoList { get; set; }

    /// <summary>The ID that LoadNoticeData has returned for the request.</summary>
    [JsonProp("reqID")] public string? ReqID { get; set; }
}

/// <summary>Loads announcements of the publisher. There are none on a desktop.</summary>
public static class NuvaNotice
{
    static NuvaEvent<NuvaNoticeRet> notice => App.Current.Shared<NuvaEvent<NuvaNoticeRet>>();

    /// <summary>Raised with the announcements that LoadNoticeData has requested.</summary>
    public static event OnNuvaRetEventHandler<NuvaNoticeRet> NoticeRetEvent { add => notice.Received += value; remove => notice.Received -= value; }

    /// <summary>
    /// Requests a group of announcements. They arrive in NoticeRetEvent, with the returned ID as ReqID. On a desktop returns
    /// null, and the response is NOT_SUPPORT. language: a language code. region, partition: passed on to the SDK. extraJson: can
    /// be empty. Not used by the game.
    /// </summary>
    public static string? LoadNoticeData(string noticeGroup, string language, int region, string partition, string extraJson) =>
        CallOperation("LoadNoticeData",
            $"LoadNoticeData noticeGroup={noticeGroup} language={language} region={region} partition={partition} extraJson={extraJson}",
            noticeGroup, language, region, partition, extraJson).ReadAndFreeText();

    /// <summary>Decodes a response (json) of the SDK and raises NoticeRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnNoticeRet(string? json) => notice.Receive("OnNoticeRet  json= ", json, "No callback for NoticeRetEvent !");
}
