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

/// <summary>Content that is shared with friends or sent to one of them.</summary>
public sealed class PelloFriendReqInfo : PelloRecord
{
    /// <summary>One of PelloFriendReqType.</summary>
    [Label("type")] public int Type { get; set; }

    [Label("user", IsHidden = true)] public string? User { get; set; }
    [Label("title")] public string? Title { get; set; }
    [Label("description")] public string? Description { get; set; }
    [Label("imagePath")] public string? ImagePath { get; set; }
    [Label("thumbPath")] public string? ThumbPath { get; set; }
    [Label("mediaPath")] public string? MediaPath { get; set; }
    [Label("link")] public string? Link { get; set; }
    [Label("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>Data about another player.</summary>
public sealed class PelloPersonInfo : PelloRecord
{
    public string? Openid { get; set; }
    [Label("userName")] public string? UserName { get; set; }
    [Label("gender")] public int Gender { get; set; }
    [Label("pictureUrl")] public string? PictureUrl { get; set; }
    [Label("country")] public string? Country { get; set; }
    [Label("province")] public string? Province { get; set; }
    [Label("city")] public string? City { get; set; }
    [Label("language")] public string? Language { get; set; }
    [Label("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>The friends that QueryFriends has found.</summary>
public sealed class PelloFriendResult : PelloBaseResult
{
    [Label("friendInfoList", End = "")] public List<PelloPersonInfo>? FriendInfoList { get; set; }
}

/// <summary>Response of a channel's plug-in, with the method that was called.</summary>
public sealed class PelloExtendResult : PelloBaseResult
{
    [Label("channel")] public string? Channel { get; set; }
    [Label("extendMethodName")] public string? ExtendMethodName { get; set; }

    protected override string Head => $" base:{Base}\n";
}

// ---- announcements

/// <summary>Image of an announcement, for one orientation of the screen.</summary>
public sealed class PelloNoticePictureInfo : PelloRecord
{
    [Label("noticePicUrl", End = "")] public string? NoticePicUrl { get; set; }
    [Label("noticePicHashcode")] public string? NoticePicHashcode { get; set; }
    [Label("noticePicTitle")] public string? NoticePicTitle { get; set; }
    [Label("noticePicSize")] public string? NoticePicSize { get; set; }
    [Label("screenDir")] public int ScreenDir { get; set; }
    [Label("noticePicRedirectUrl")] public string? NoticePicRedirectUrl { get; set; }
    [Label("extraData")] public string? ExtraData { get; set; }
}

/// <summary>Text of an announcement.</summary>
public sealed class PelloNoticeTextInfo : PelloRecord
{
    [Label("contentId")] public int ContentId { get; set; }
    [Label("appContentId")] public string? AppContentId { get; set; }
    [Label("noticeTitle")] public string? NoticeTitle { get; set; }
    [Label("noticeContent")] public string? NoticeContent { get; set; }
    [Label("noticeRedirectUrl")] public string? NoticeRedirectUrl { get; set; }
    [Label("language")] public string? Language { get; set; }
    [Label("updateTime")] public int UpdateTime { get; set; }
    [Label("extraData")] public string? ExtraData { get; set; }
    [Label("pictureList")] public List<PelloNoticePictureInfo>? PictureList { get; set; }
}

/// <summary>An announcement of the publisher: a text, images or a web page.</summary>
public sealed class PelloNoticeInfo : PelloRecord
{
    [Label("noticeID")] public int NoticeId { get; set; }
    [Label("noticeType")] public int NoticeType { get; set; }
    [Label("noticeGroup")] public string? NoticeGroup { get; set; }
    [Label("appId")] public string? AppId { get; set; }
    [Label("appNoticeId")] public string? AppNoticeId { get; set; }
    [Label("status")] public int Status { get; set; }
    [Label("beginTime")] public int BeginTime { get; set; }
    [Label("endTime")] public int EndTime { get; set; }
    [Label("updateTime")] public int UpdateTime { get; set; }
    [Label("areaList")] public string? AreaList { get; set; }
    [Label("order")] public int Order { get; set; }
    [Label("contentType")] public int ContentType { get; set; }
    [Label("language")] public string? Language { get; set; }
    [Label("textInfo")] public PelloNoticeTextInfo? TextInfo { get; set; }
    [Label("picUrlList")] public List<PelloNoticePictureInfo>? PicUrlList { get; set; }
    [Label("contentList")] public List<PelloNoticeTextInfo>? ContentList { get; set; }
    [Label("webUrl")] public string? WebUrl { get; set; }
    [Label("extraJson")] public string? ExtraJson { get; set; }
}

/// <summary>The announcements that LoadNoticeData has requested.</summary>
public sealed class PelloNoticeRet : PelloBaseResult
{
    [Label("noticeInfoList")] public List<PelloNoticeInfo>? NoticeInfoList { get; set; }
    [Label("reqID")] public string? ReqID { get; set; }
}

// ---- notifications

/// <summary>A notification that the device itself shows at a given time.</summary>
public sealed class PelloLocalNotification : PelloRecord
{
    public const string CATEGORY_MSG = NuvaLocalNotification.CATEGORY_MSG;
    public const int IMPORTANCE_DEFAULT = NuvaLocalNotification.IMPORTANCE_DEFAULT;

    [Label("type")] public int Type { get; set; }

    /// <summary>What tapping the notification opens: 1 an activity, 2 a package, 3 an intent, 4 a URL. ActionParameter names it.</summary>
    [Label("actionType")] public int ActionType { get; set; }

    [Label("iconType")] public int IconType { get; set; }
    [Label("lights")] public int Lights { get; set; }
    [Label("ring")] public int Ring { get; set; }
    [Label("vibrate")] public int Vibrate { get; set; }
    [Label("styleID")] public int StyleId { get; set; }
    [Label("builderID")] public long BuilderId { get; set; }
    [Label("content")] public string? Content { get; set; }
    [Label("customContent")] public string? CustomContent { get; set; }
    [Label("actionParameter")] public string? ActionParameter { get; set; }
    [Label("packageDownloadUrl")] public string? PackageDownloadUrl { get; set; }
    [Label("iconRes")] public string? IconRes { get; set; }
    [Label("fireTime")] public long FireTime { get; set; }
    [Label("date")] public string? Date { get; set; }
    [Label("hour")] public string? Hour { get; set; }
    [Label("min")] public string? Min { get; set; }
    [Label("title")] public string? Title { get; set; }
    [Label("tickerText")] public string? TickerText { get; set; }
    [Label("ringRaw")] public string? RingRaw { get; set; }
    [Label("smallIcon")] public string? SmallIcon { get; set; }
    [Label("category")] public string? Category { get; set; } = CATEGORY_MSG;
    [Label("importance")] public int Importance { get; set; } = IMPORTANCE_DEFAULT;
}

/// <summary>Response about a notification, for example that it was shown or tapped.</summary>
public sealed class PelloPushResult : PelloBaseResult
{
    [Label("type")] public int Type { get; set; }
    [Label("notification")] public string? Notification { get; set; }
}
