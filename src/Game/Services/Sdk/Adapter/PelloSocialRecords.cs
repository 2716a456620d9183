namespace Pello;

/// <summary>Types of content that can be shared. The silent ones are sent without showing anything to the player.</summary>
public enum PelloFriendReqType
{
    Friend_REQ_TEXT = 10000, Friend_REQ_LINK, Friend_REQ_IMG, Friend_REQ_INVITE, Friend_REQ_MUSIC, Friend_REQ_VIDEO, Friend_REQ_MINI_APP,
    FRIEND_REQ_PULL_UP_MINI_APP, Friend_REQ_ARK, Friend_REQ_OPEN_BUSINESS_VIEW, Friend_REQ_Tavi_GAMELINE, Friend_REQ_Tavi_CHANNEL_SHARE_VIDEO,
    Friend_REQ_Tavi_STATE_TEXT, Friend_REQ_Tavi_STATE_PHOTO, Friend_REQ_Tavi_STATE_MUSIC_VIDEO, Friend_REQ_Tavi_CHANNEL_START_LIVE,
    Friend_REQ_Zuvo_COMMON_SHARE, Friend_REQ_Tavi_NATIVE_GAME_PAGE, Friend_REQ_Tavi_STATE_PHOTO_OPEN_MINI_APP,
    Friend_REQ_TEXT_SILENT = 20000, Friend_REQ_LINK_SILENT, Friend_REQ_IMG_SILENT, Friend_REQ_INVITE_SILENT, Friend_REQ_MUSIC_SILENT,
    Friend_REQ_VIDEO_SILENT, Friend_REQ_MINI_APP_SILENT,
}

/// <summary>Content that the player shares with friends or sends to one of them.</summary>
public sealed class PelloFriendReqInfo : PelloRecord
{
    /// <summary>What is sent: one of PelloFriendReqType.</summary>
    [Label("type")] public int Type { get; set; }

    /// <summary>ID of the player to whom the content is sent. Never logged.</summary>
    [Label("user", IsHidden = true)] public string? User { get; set; }

    /// <summary>Title of the shared content.</summary>
    [Label("title")] public string? Title { get; set; }

    /// <summary>Text below the title.</summary>
    [Label("description")] public string? Description { get; set; }

    /// <summary>Path of the image that is shared.</summary>
    [Label("imagePath")] public string? ImagePath { get; set; }

    /// <summary>Path of the preview image.</summary>
    [Label("thumbPath")] public string? ThumbPath { get; set; }

    /// <summary>Path of the video or the music that is shared.</summary>
    [Label("mediaPath")] public string? MediaPath { get; set; }

    /// <summary>Link that is shared, or that opens when a friend taps the content.</summary>
    [Label("link")] public string? Link { get; set; }

    /// <summary>Further options for the channel, as JSON.</summary>
    [Label("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Data about a friend of the player.</summary>
public sealed class PelloPersonInfo : PelloRecord
{
    /// <summary>The publisher's ID of the friend. Never logged.</summary>
    public string? Openid { get; set; }

    /// <summary>The friend's name in the channel, such as a chat app.</summary>
    [Label("userName")] public string? UserName { get; set; }

    /// <summary>The friend's gender. Not used by the game.</summary>
    [Label("gender")] public int Gender { get; set; }

    /// <summary>Web address of the friend's avatar.</summary>
    [Label("pictureUrl")] public string? PictureUrl { get; set; }

    /// <summary>The friend's country, as text in the channel's own format. Not used by the game.</summary>
    [Label("country")] public string? Country { get; set; }
    [Label("province")] public string? Province { get; set; }
    [Label("city")] public string? City { get; set; }

    /// <summary>Language code.</summary>
    [Label("language")] public string? Language { get; set; }

    /// <summary>Always an empty JSON object, because the mobile SDK provides no further data.</summary>
    [Label("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>The friends that QueryFriends has found.</summary>
public sealed class PelloFriendResult : PelloBaseResult
{
    /// <summary>The friends on the requested page. Empty if the SDK provides none.</summary>
    [Label("friendInfoList", End = "")] public List<PelloPersonInfo>? FriendInfoList { get; set; }
}

/// <summary>Response of a channel's plug-in, with the name of the method that was called.</summary>
public sealed class PelloExtendResult : PelloBaseResult
{
    /// <summary>Name of the channel (the sign-in provider) whose plug-in responds.</summary>
    [Label("channel")] public string? Channel { get; set; }

    /// <summary>Name of the method that was called by Invoke.</summary>
    [Label("extendMethodName")] public string? ExtendMethodName { get; set; }

    /// <summary>First lines of this record's text in the log: the values that all responses have.</summary>
    protected override string Head => $" base:{Base}\n";
}

// ---- announcements

/// <summary>Image of an announcement, for one orientation of the screen.</summary>
public sealed class PelloNoticePictureInfo : PelloRecord
{
    /// <summary>URL of the image.</summary>
    [Label("noticePicUrl", End = "")] public string? NoticePicUrl { get; set; }

    /// <summary>Hash of the image file.</summary>
    [Label("noticePicHashcode")] public string? NoticePicHashcode { get; set; }

    [Label("noticePicTitle")] public string? NoticePicTitle { get; set; }

    /// <summary>Size of the image. Not used by the game.</summary>
    [Label("noticePicSize")] public string? NoticePicSize { get; set; }

    /// <summary>Orientation of the screen that the image is made for. Not used by the game.</summary>
    [Label("screenDir")] public int ScreenDir { get; set; }

    /// <summary>URL that opens when the image is tapped. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("noticePicRedirectUrl")] public string? NoticePicRedirectUrl { get; set; }

    /// <summary>Further data. Always empty, because the mobile SDK provides none.</summary>
    [Label("extraData")] public string? ExtraData { get; set; }
}

/// <summary>Text of an announcement.</summary>
public sealed class PelloNoticeTextInfo : PelloRecord
{
    /// <summary>Number of this text. Always 0, because the mobile SDK doesn't provide it.</summary>
    [Label("contentId")] public int ContentId { get; set; }

    /// <summary>The game's own ID of this text. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("appContentId")] public string? AppContentId { get; set; }

    [Label("noticeTitle")] public string? NoticeTitle { get; set; }

    /// <summary>The text itself, below the title.</summary>
    [Label("noticeContent")] public string? NoticeContent { get; set; }

    /// <summary>URL that opens when the text is tapped.</summary>
    [Label("noticeRedirectUrl")] public string? NoticeRedirectUrl { get; set; }

    /// <summary>Language code. Always empty, because the mobile SDK provides only that of the announcement.</summary>
    [Label("language")] public string? Language { get; set; }

    /// <summary>When the text was last changed. Always 0, because the mobile SDK doesn't provide it.</summary>
    [Label("updateTime")] public int UpdateTime { get; set; }

    /// <summary>Further data. Always empty, because the mobile SDK provides none.</summary>
    [Label("extraData")] public string? ExtraData { get; set; }

    /// <summary>Images that belong to this text. Always empty: the images are in the announcement's PicUrlList.</summary>
    [Label("pictureList")] public List<PelloNoticePictureInfo>? PictureList { get; set; }
}

/// <summary>An announcement of the publisher: a text, images or a web page, shown between two times.</summary>
public sealed class PelloNoticeInfo : PelloRecord
{
    [Label("noticeID")] public int NoticeId { get; set; }

    /// <summary>Kind of announcement. Not used by the game.</summary>
    [Label("noticeType")] public int NoticeType { get; set; }

    /// <summary>The group of announcements that LoadNoticeData has requested.</summary>
    [Label("noticeGroup")] public string? NoticeGroup { get; set; }

    /// <summary>ID of the game. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("appId")] public string? AppId { get; set; }

    /// <summary>The game's own ID of the announcement. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("appNoticeId")] public string? AppNoticeId { get; set; }

    /// <summary>State of the announcement. Always 0, because the mobile SDK doesn't provide it.</summary>
    [Label("status")] public int Status { get; set; }

    /// <summary>From when on the announcement is shown, in a unit that the SDK defines. Not used by the game.</summary>
    [Label("beginTime")] public int BeginTime { get; set; }

    /// <summary>Until when the announcement is shown, in a unit that the SDK defines. Not used by the game.</summary>
    [Label("endTime")] public int EndTime { get; set; }

    /// <summary>When the announcement was last changed, in a unit that the SDK defines. Not used by the game.</summary>
    [Label("updateTime")] public int UpdateTime { get; set; }

    /// <summary>Regions in which the announcement is shown. Always empty, because the mobile SDK doesn't provide them.</summary>
    [Label("areaList")] public string? AreaList { get; set; }

    /// <summary>Position among the other announcements. Not used by the game.</summary>
    [Label("order")] public int Order { get; set; }

    /// <summary>Whether the announcement is a text, images or a web page. Not used by the game.</summary>
    [Label("contentType")] public int ContentType { get; set; }

    /// <summary>Language of the announcement, as a code.</summary>
    [Label("language")] public string? Language { get; set; }

    /// <summary>The text, or null if there is none.</summary>
    [Label("textInfo")] public PelloNoticeTextInfo? TextInfo { get; set; }

    /// <summary>The images; each is made for one orientation of the screen. Empty if there are none.</summary>
    [Label("picUrlList")] public List<PelloNoticePictureInfo>? PicUrlList { get; set; }

    /// <summary>The text in all languages. Always empty: the mobile SDK provides only TextInfo.</summary>
    [Label("contentList")] public List<PelloNoticeTextInfo>? ContentList { get; set; }

    /// <summary>URL of the announcement's web page, if the announcement has one.</summary>
    [Label("webUrl")] public string? WebUrl { get; set; }

    /// <summary>Further data of the publisher, as JSON.</summary>
    [Label("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Response to LoadNoticeData: the announcements.</summary>
public sealed class PelloNoticeRet : PelloBaseResult
{
    /// <summary>The announcements that were requested. Empty if the SDK provides none.</summary>
    [Label("noticeInfoList")] public List<PelloNoticeInfo>? NoticeInfoList { get; set; }

    /// <summary>The ID that LoadNoticeData has returned for the request.</summary>
    [Label("reqID")] public string? ReqID { get; set; }
}

// ---- notifications

/// <summary>
/// A notification that the device itself shows at a given time, even if the game isn't running. Made for phones: a desktop shows
/// none.
/// </summary>
public sealed class PelloLocalNotification : PelloRecord
{
    /// <summary>Category of a notification that is a message.</summary>
    public const string CATEGORY_MSG = NuvaLocalNotification.CATEGORY_MSG;

    /// <summary>Importance of a notification for which none was set: 3.</summary>
    public const int IMPORTANCE_DEFAULT = NuvaLocalNotification.IMPORTANCE_DEFAULT;

    /// <summary>Type of the notification. Not used by the game.</summary>
    [Label("type")] public int Type { get; set; }

    /// <summary>
    /// What a tap on the notification opens: 1 a screen of the game (activity), 2 another app (package), 3 the target of an
    /// Android intent, 4 a web page. ActionParameter names it.
    /// </summary>
    [Label("actionType")] public int ActionType { get; set; }

    /// <summary>Type of the icon. Not used by the game.</summary>
    [Label("iconType")] public int IconType { get; set; }

    /// <summary>Whether the device's light flashes. Not used by the game.</summary>
    [Label("lights")] public int Lights { get; set; }

    /// <summary>Whether a sound is played. Not used by the game.</summary>
    [Label("ring")] public int Ring { get; set; }

    /// <summary>Whether the device vibrates. Not used by the game.</summary>
    [Label("vibrate")] public int Vibrate { get; set; }

    /// <summary>Style of the notification. Not used by the game.</summary>
    [Label("styleID")] public int StyleId { get; set; }

    /// <summary>Layout of the notification. Not used by the game.</summary>
    [Label("builderID")] public long BuilderId { get; set; }

    /// <summary>Text below the title.</summary>
    [Label("content")] public string? Content { get; set; }

    /// <summary>Further data for the notification, as text that the SDK defines.</summary>
    [Label("customContent")] public string? CustomContent { get; set; }

    /// <summary>
    /// What a tap on the notification opens. Depending on ActionType, this is the name of an activity or a package, an Android
    /// intent, or a URL.
    /// </summary>
    [Label("actionParameter")] public string? ActionParameter { get; set; }

    /// <summary>Web address for installing the app that a tap on the notification opens, if ActionType is 2.</summary>
    [Label("packageDownloadUrl")] public string? PackageDownloadUrl { get; set; }

    /// <summary>Icon of the notification, by its name among the resources of the app.</summary>
    [Label("iconRes")] public string? IconRes { get; set; }

    /// <summary>When the notification is shown. Has no effect, because the mobile SDK uses Date, Hour and Min.</summary>
    [Label("fireTime")] public long FireTime { get; set; }

    /// <summary>Day on which the notification is shown, as text in the SDK's own format. Not used by the game.</summary>
    [Label("date")] public string? Date { get; set; }

    /// <summary>Hour at which the notification is shown, as text in the SDK's own format. Not used by the game.</summary>
    [Label("hour")] public string? Hour { get; set; }

    /// <summary>Minute at which the notification is shown, as text in the SDK's own format. Not used by the game.</summary>
    [Label("min")] public string? Min { get; set; }

    /// <summary>Title of the notification.</summary>
    [Label("title")] public string? Title { get; set; }

    /// <summary>Ticker text of the notification. Has no effect, because notifications of the mobile SDK have none.</summary>
    [Label("tickerText")] public string? TickerText { get; set; }

    /// <summary>Sound of the notification, by its name among the resources of the app.</summary>
    [Label("ringRaw")] public string? RingRaw { get; set; }

    /// <summary>Small icon of the notification, by its name among the resources of the app.</summary>
    [Label("smallIcon")] public string? SmallIcon { get; set; }

    /// <summary>Category by which the device sorts notifications. CATEGORY_MSG unless set.</summary>
    [Label("category")] public string? Category { get; set; } = CATEGORY_MSG;

    /// <summary>Importance of the notification. 3 unless set. Not used by the game.</summary>
    [Label("importance")] public int Importance { get; set; } = IMPORTANCE_DEFAULT;
}

/// <summary>Response about a notification, for example that it was shown or tapped.</summary>
public sealed class PelloPushResult : PelloBaseResult
{
    /// <summary>Type of the notification. Not used by the game.</summary>
    [Label("type")] public int Type { get; set; }

    /// <summary>The notification, as JSON.</summary>
    [Label("notification")] public string? Notification { get; set; }
}
