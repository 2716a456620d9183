using System.Globalization;
using static Pello.PelloMethodID;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Pello.Nuva;

/// <summary>Converts records between the mobile SDK (Nuva) and the publisher's services (Pello); null becomes null.</summary>
public static class DataConverter
{
    // Ranges of request numbers that have the same order on both sides. All other requests are unknown to the adapter.
    static readonly (NuvaMethodNameID First, NuvaMethodNameID Last, PelloMethodID As)[] runs =
    [
        (LOGIN_AUTOLOGIN, LOGIN_RESETGUEST, ACCOUNT_AUTOLOGIN),
        (LOGIN_LOGINUI, LOGIN_LOGINUI, ACCOUNT_LAUNCH_ACCOUNT_UI),
        (LOGIN_CONNECT, LOGIN_BINDUI, ACCOUNT_CONNECT),
        (LOGIN_CANBIND, LOGIN_CANBIND, ACCOUNT_CAN_BIND),
        (LOGIN_QRCODE, LOGIN_QRCODE, ACCOUNT_QRCODE),
        (LOGIN_CHECK_UL, LOGIN_BIND_WITH_CONFIRMCODE, ACCOUNT_CHECK_UL),
        (PERMISSION_AUTH, CHANNEL_PERMISSION_AUTH, ACCOUNT_PERMISSION_AUTH),
        (REAL_NAME, REAL_NAME, ACCOUNT_REAL_NAME),
        (NuvaMethodNameID.FRIEND_SHARE, NuvaMethodNameID.FRIEND_ADD_FRIEND, PelloMethodID.FRIEND_SHARE),
        (WEBVIEW_CLOSE, NuvaMethodNameID.WEBVIEW_JS_SEND_MESSAGE, WEBVIEW_CLOSE_URL),
        (EMBEDDED_WEBVIEW_PROGRESS, EMBEDDED_WEBVIEW_PROGRESS, WEBVIEW_EMBEDDED_PROGRESS),
        (PUSH_REGISTER_PUSH, NuvaMethodNameID.PUSH_DELETE_ACCOUNT, PUSH_REGISTER),
        (NOTICE_LOAD_DATA, NOTICE_LOAD_DATA, NOTICE_REQUEST_DATA),
        (TOOLS_OPEN_DEEPLINK, NuvaMethodNameID.TOOLS_CONVERT_SHORT_URL, TOOLS_OPEN_DEEP_LINK),
        (NuvaMethodNameID.TOOLS_FREE_FLOW, NuvaMethodNameID.TOOLS_RECOVER_GUEST, PelloMethodID.TOOLS_FREE_FLOW),
        (CRASH_CALLBACK_EXTRA_DATA, CRASH_CALLBACK_EXTRA_DATA, ANALYTICS_CRASH_EXTRA_DATA),
        (CRASH_CALLBACK_EXTRA_MESSAGE, CRASH_CALLBACK_EXTRA_MESSAGE, ANALYTICS_CRASH_EXTRA_MESSAGE),
        (EXTEND, EXTEND, EXTEND_INVOKE),
        (ACCOUNT_VERIFY_CODE, ACCOUNT_GET_RECEIVE_EMAIL, ACCOUNT_REQUEST_VERIFY_CODE),
    ];

    /// <summary>
    /// Returns the number that the publisher's services use for a request to the mobile SDK, or METHODID_UNDEFINE if they have
    /// none.
    /// </summary>
    public static PelloMethodID ConvertToPello(NuvaMethodNameID id)
    {
        foreach (var (first, last, start) in runs)
            if (id >= first && id <= last) return start + (id - first);
        return METHODID_UNDEFINE;
    }

    // ---- responses

    /// <summary>
    /// Copies the response ret to baseResult and returns that record. Without baseResult, creates a new record. MethodId becomes
    /// the number that the publisher's services use for the request.
    /// </summary>
    public static PelloBaseResult? ConvertToPello(NuvaBaseRet? ret, PelloBaseResult? baseResult = null) => answer(ret, baseResult ?? new());

    /// <summary>
    /// Converts the response to a sign-in. Values that the mobile SDK doesn't provide become empty texts (such as Email) or -1
    /// (such as DeleteAccountStatus).
    /// </summary>
    public static PelloLoginResult? ConvertToPello(NuvaLoginRet? ret) => answer(ret, new PelloLoginResult
    {
        NeedRealNameAuth = ret?.RealNameAuth == true,
        ChannelID = ret?.ChannelId ?? 0,
        DeleteAccountStatus = -1,
        TransferCodeExpire = -1,
        LegalDocumentsAcceptedVersion = "",
        TransferCode = "",
        Email = "",
        DeleteAccountInfo = "",
    });

    /// <summary>Converts a response about one of the publisher's own accounts. Throws if the expiry time of the token isn't a number.</summary>
    public static PelloAccountResult? ConvertToPello(NuvaAccountRet? ret) => answer(ret, new PelloAccountResult
    {
        Expiretime = string.IsNullOrEmpty(ret?.Expiretime) ? 0 : long.Parse(ret.Expiretime, CultureInfo.InvariantCulture),
        LoginDays = -1,
        Profile = new(),
        TosAcceptanceVersion = "",
        PpAcceptanceVersion = "",
    });

    /// <summary>Converts the response of a channel's plug-in. The result also contains the name of the method that was called.</summary>
    public static PelloExtendResult? ConvertToPello(NuvaExtendRet? ret) => answer(ret, new PelloExtendResult());

    /// <summary>Converts a response about a notification, for example that the player has tapped it.</summary>
    public static PelloPushResult? ConvertToPello(NuvaPushRet? ret) => answer(ret, new PelloPushResult());

    /// <summary>Converts a response about a web page, or a message from the page.</summary>
    public static PelloWebViewRet? ConvertToPello(NuvaWebViewRet? ret) => answer(ret, new PelloWebViewRet());

    /// <summary>Converts a response about a link or a guest account. Url of the result is always empty, because the SDK provides only Link.</summary>
    public static PelloToolsResult? ConvertToPello(NuvaToolsRet? ret) => answer(ret, new PelloToolsResult { Url = "" });

    /// <summary>Converts the response that says whether the player pays for the game's network traffic.</summary>
    public static PelloToolsFreeFlowResult? ConvertToPello(NuvaToolsFreeFlowRet? ret) =>
        answer(ret, new PelloToolsFreeFlowResult { FreeFlowInfo = ConvertToPello(ret?.FreeFlowInfo) });

    /// <summary>Converts the response with a list of friends. The list is empty, not null, if the SDK provides none.</summary>
    public static PelloFriendResult? ConvertToPello(NuvaFriendRet? ret) => answer(ret, new PelloFriendResult
    {
        FriendInfoList = list(ret?.FriendInfoList, person => copy(person, new PelloPersonInfo { ExtraJson = "{}" })),
    });

    /// <summary>Converts a response with announcements. If the response contains no list, the new list is empty.</summary>
    public static PelloNoticeRet? ConvertToPello(NuvaNoticeRet? ret) =>
        answer(ret, new PelloNoticeRet { NoticeInfoList = list(ret?.NoticeInfoList, ConvertToPello) });

    // ---- parts of responses

    /// <summary>Converts the part of a response that says whether the player pays for the game's network traffic.</summary>
    public static PelloToolsFreeFlowInfo? ConvertToPello(NuvaToolsFreeFlowInfo? info) => copy(info, new PelloToolsFreeFlowInfo());

    /// <summary>Converts an announcement with its text and images. Values that the SDK doesn't provide become empty.</summary>
    public static PelloNoticeInfo? ConvertToPello(NuvaNoticeInfo? info) => copy(info, new PelloNoticeInfo
    {
        AppId = "",
        AppNoticeId = "",
        AreaList = "",
        TextInfo = ConvertToPello(info?.TextInfo),
        PicUrlList = list(info?.PicUrlList, ConvertToPello),
        ContentList = [],
    });

    /// <summary>Converts the text of an announcement. Values that the SDK doesn't provide become empty.</summary>
    public static PelloNoticeTextInfo? ConvertToPello(NuvaNoticeTextInfo? info) =>
        copy(info, new PelloNoticeTextInfo { AppContentId = "", Language = "", ExtraData = "", PictureList = [] });

    /// <summary>Converts the image of an announcement. Values that the SDK doesn't provide become empty.</summary>
    public static PelloNoticePictureInfo? ConvertToPello(NuvaNoticePictureInfo? info) =>
        copy(info, new PelloNoticePictureInfo { NoticePicRedirectUrl = "", ExtraData = "" });

    // ---- requests

    /// <summary>Converts content that the player shares with friends. Description becomes Desc.</summary>
    public static NuvaFriendReqInfo? ConvertToNuva(PelloFriendReqInfo? info) => copy(info, new NuvaFriendReqInfo { Desc = info?.Description });

    /// <summary>Converts shared content to the record of the publisher's services. Desc becomes Description.</summary>
    public static PelloFriendReqInfo? ConvertToPello(NuvaFriendReqInfo? info) => copy(info, new PelloFriendReqInfo { Description = info?.Desc });

    /// <summary>
    /// Converts a notification. ActionParameter, the target of a tap, is copied to the property that fits ActionType: Activity,
    /// PackageName, Intent or Url.
    /// </summary>
    public static NuvaLocalNotification? ConvertToNuva(PelloLocalNotification? info)
    {
        return copy(info, new NuvaLocalNotification { Activity = opened(1), PackageName = opened(2), Intent = opened(3), Url = opened(4) });

        string? opened(int type) => info?.ActionType == type ? info.ActionParameter : "";
    }

    /// <summary>
    /// Converts a notification to the record of the publisher's services. Activity, PackageName, Intent or Url is copied to
    /// ActionParameter, depending on ActionType.
    /// </summary>
    public static PelloLocalNotification? ConvertToPello(NuvaLocalNotification? info) => copy(info, new PelloLocalNotification
    {
        ActionParameter = info?.ActionType switch { 1 => info.Activity, 2 => info.PackageName, 3 => info.Intent, 4 => info.Url, _ => null },
    });

    /// <summary>
    /// Returns the severity of a breadcrumb for a number: 1 error, 2 warning, 3 information, 4 debug, 5 verbose, any other number
    /// Silent.
    /// </summary>
    public static NuvaCrashLevel getLevel(int level) => level is >= 1 and <= 5 ? (NuvaCrashLevel)level : NuvaCrashLevel.FizzetLogLevelSilent;

    /// <summary>Returns the orientation of a web page for a number: 2 portrait, 3 landscape, any other number automatic.</summary>
    public static NuvaWebViewOrientation ConvertToNuva(int type) => type is 2 or 3 ? (NuvaWebViewOrientation)type : NuvaWebViewOrientation.Auto;

    // ---- helpers

    static T? answer<T>(NuvaBaseRet? ret, T result) where T : PelloBaseResult
    {
        if (ret is not null) result.MethodId = (int)ConvertToPello((NuvaMethodNameID)ret.MethodNameId);
        return copy(ret, result);
    }

    // Copies the properties that have the same name and type on both sides. Returns null if there is nothing to copy from.
    static T? copy<T>(object? from, T to) where T : class
    {
        if (from is null) return null;
        foreach (var target in to.GetType().GetProperties())
            if (from.GetType().GetProperty(target.Name) is { } source && source.PropertyType == target.PropertyType && target.CanWrite)
                target.SetValue(to, source.GetValue(from));
        return to;
    }

    static List<TTo> list<TFrom, TTo>(List<TFrom>? from, Func<TFrom, TTo?> convert) where TTo : class =>
        from?.ConvertAll(item => convert(item)!) ?? [];
}
