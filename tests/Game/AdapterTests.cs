/*
 * Checks how calls and results cross the border between the game's own service interfaces and the
 * SDK beneath them. Account requests go down through a replaced native module that notes their
 * arguments, while results come up through converters that translate method numbers and fields. A
 * guest login runs the whole way, with events, the stored result and the log. The remaining tests
 * cover refused calls, the crash callback, notifications and the printed form of the records, from
 * which secrets must be left out.
 */
using System.Runtime.InteropServices;
using Pello;
using Pello.Nuva;
using Skarn.Nuva;

namespace Vorlane.Tests;

/// <summary>Tests the adapter through which the game reaches all services of the publisher.</summary>
public sealed class AdapterTests : IDisposable
{
    /// <summary>Stands in for the native SDK and records the arguments of account requests in the order in which they arrive.</summary>
    static class Accounts
    {
        [ThreadStatic] public static string? Asked;

        /// <summary>
        /// Prints an empty text as a dash, so that an empty argument keeps its place in the joined
        /// line. A null would leave only a gap.
        /// </summary>
        static string T(nint text) => NativeText.Read(text) is "" ? "-" : NativeText.Read(text)!;

        /// <summary>
        /// Methods with this attribute can be called only through a function pointer, so their
        /// parameters must be plain native values. Texts therefore arrive as pointers and are read
        /// before the call returns.
        /// </summary>
        [UnmanagedCallersOnly]
        static void getVerifyCodeStatusAdapter(nint channel, nint account, int type, int code, int purpose, nint language, nint area, nint extra) =>
            Asked = $"{T(channel)} {T(account)} {type} {code} {purpose} {T(language)} {T(area)} {T(extra)}";

        [UnmanagedCallersOnly]
        static void requestVerifyCodeAdapter(nint channel, nint account, int purpose, int type, nint language, nint area, nint extra) =>
            Asked = $"{T(channel)} {T(account)} {purpose} {type} {T(language)} {T(area)} {T(extra)}";

        [UnmanagedCallersOnly]
        static void getRegisterStatusAdapter(nint channel, nint account, int type, nint language, nint area, nint extra) =>
            Asked = $"{T(channel)} {T(account)} {type} {T(language)} {T(area)} {T(extra)}";

        /// <summary>
        /// The second argument tells how the user proves ownership: 1 with a verification code, 2
        /// with the old password. The argument that belongs to the other way is still sent, as -1
        /// for the code or as an empty old password.
        /// </summary>
        [UnmanagedCallersOnly]
        static void resetPasswordAdapter(nint channel, int proof, nint account, nint password, nint old, int type, int code, nint language, nint area,
            nint extra) =>
            Asked = $"{T(channel)} {proof} {T(account)} {T(password)} {T(old)} {type} {code} {T(language)} {T(area)} {T(extra)}";

        /// <summary>
        /// Two codes travel side by side: the first belongs to the present account, the second to
        /// the new one. With a password as proof the first is -1.
        /// </summary>
        [UnmanagedCallersOnly]
        static void modifyAdapter(nint channel, int proof, nint account, int type, int code, int newCode, nint password, nint newAccount, int newType,
            nint newArea, nint language, nint area, nint extra) =>
            Asked = $"{T(channel)} {proof} {T(account)} {type} {code} {newCode} {T(password)} {T(newAccount)} {newType}"
                + $" {T(newArea)} {T(language)} {T(area)} {T(extra)}";
    }

    readonly TestGame game = new();

    /// <summary>
    /// Field initialisers run before this body, so the game already exists when the adapter is set
    /// up.
    /// </summary>
    public AdapterTests() => UnionAdapterAPI.Init();

    public void Dispose() => game.Dispose();

    static readonly (Action<IAccountService> Ask, string Asked)[] orders =
    [
        (a => a.QueryVerifyCodeStatus("a@b", "12", 3, "86", "{}", "Mail", "zh"), "Mail a@b 1 12 3 zh 86 {}"),
        (a => a.RequestVerifyCode("139", 3, "86", "{}", "Mail", "zh"), "Mail 139 3 2 zh 86 {}"),
        (a => a.QueryRegisterStatus("a@b", "86", "{}", "Mail", "zh"), "Mail a@b 1 zh 86 {}"),
        (a => a.ResetPasswordWithOldPassword("a@b", "old", "86", "new", "Mail", "zh", "{}"), "Mail 2 a@b new old 1 -1 zh 86 {}"),
        (a => a.ResetPasswordWithVerifyCode("139", "12", "86", "new", "Mail", "zh", "{}"), "Mail 1 139 new - 2 12 zh 86 {}"),
        (a => a.ModifyAccountWithPassword("a@b", "86", "old", "139", "12", "49", "Mail", "zh", "{}"), "Mail 2 a@b 1 -1 12 old 139 2 49 zh 86 {}"),
        (a => a.ModifyAccountWithVerifyCode("139", "11", "86", "a@b", "12", "49", "Mail", "zh", "{}"), "Mail 1 139 2 11 12 - a@b 1 49 zh 86 {}"),
    ];

    [Fact]
    public void AccountRequestsReachTheSdkWithArgumentsInOrder()
    {
        // No library of this name can be loaded, so the calls can end only in the methods of the
        // given type. This must happen before the first request.
        game.App.Shared<NuvaAdapter.Plugin>().Module = new NativeModule("no such library", typeof(Accounts));
        foreach (var (ask, asked) in orders)
        {
            ask(UnionAdapterAPI.GetAccountService());
            // The value is there as soon as the request returns, so no frame has to run.
            Assert.Equal(asked, Accounts.Asked);
        }
        // The code is a text in the interface but a number in the SDK. One that isn't numeric
        // throws in the caller instead of being sent.
        Assert.Throws<FormatException>(() => UnionAdapterAPI.GetAccountService().QueryVerifyCodeStatus("a@b", "x", 3, "", "", "", ""));
    }

    /// <summary>
    /// The first number of a row is the adapter's, and the rest are SDK numbers that must all map
    /// to it. The last row lists SDK numbers without a counterpart, which become 0 rather than
    /// throw.
    /// </summary>
    [Theory]
    [InlineData(10101, 111)]
    [InlineData(10111, 121)]
    [InlineData(10137, 123)]
    [InlineData(10144, 127)]
    [InlineData(10153, 128)]
    [InlineData(10146, 129)]
    [InlineData(10150, 134)]
    [InlineData(10152, 137)]
    [InlineData(10159, 138)]
    [InlineData(10204, 214)]
    [InlineData(10305, 415)]
    [InlineData(10308, 416)]
    [InlineData(10411, 521)]
    [InlineData(10501, 611)]
    [InlineData(10602, 912)]
    [InlineData(10605, 914)]
    [InlineData(10703, 1011)]
    [InlineData(10701, 1012)]
    [InlineData(11301, 1111)]
    [InlineData(10123, 1317)]
    [InlineData(0, 0, 101, 311, 319, 417, 711, 1211, 1318, 1411, 9999)]
    public void SdkMethodNumbersMapToAdapterNumbers(int expected, params int[] ids) =>
        Assert.All(ids, id => Assert.Equal(expected, (int)DataConverter.ConvertToPello((NuvaMethodNameID)id)));

    [Fact]
    public void GuestLoginReportsItsResultThroughTheAdapter()
    {
        PelloLoginResult? heard = null;
        var accounts = UnionAdapterAPI.GetAccountService();
        // This listener stays subscribed for the second login too, where it runs before the one
        // that sets heard.
        accounts.LoginResultEvents += _ => throw new InvalidOperationException();
        accounts.Login("Guest", "all", "", "");
        game.Frames(15);
        // The exception ends up as one logged error and doesn't stop the game. Taking the errors
        // also resets their count, so the second login again yields one.
        Assert.Equal(1, game.TakeErrors());
        accounts.LoginResultEvents += ret => heard = ret;
        accounts.Login("Guest", "all", "", "");
        game.Frames(15);
        Assert.Null(heard); // a listener that throws keeps the result from later ones
        Assert.Equal(1, game.TakeErrors());
        // The result is stored independently of the listeners, so it can be read although the
        // event was cut short.
        var account = accounts.GetAccountResult()!;
        // A guest has no e-mail address and no deletion status; these read as an empty text and
        // -1, not as null and 0.
        Assert.Equal((10102, 0, "Guest", -1, ""), (account.MethodId, account.RetCode, account.Channel, account.DeleteAccountStatus, account.Email));
        Assert.Equal(NuvaLogin.GetLoginRet()!.OpenId, account.OpenId);
        Assert.Contains(game.Messages, entry => entry.Text.Contains("OnPelloLoginRet json= {\n base:{\n methodId:10102,"));
        // The result is logged for diagnosis, but the player's ID must not appear in any message.
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains(account.OpenId!));
    }

    [Fact]
    public void UnsupportedSdkCallsAreRefusedAtOnce()
    {
        var received = new List<string>();
        void Hear(PelloBaseResult ret) => received.Add($"{ret.MethodId} {ret.RetCode} {ret.RetMsg}");
        var (accounts, tools) = (UnionAdapterAPI.GetAccountService(), UnionAdapterAPI.GetToolsService());
        // Nobody listens yet. The refusal must neither throw nor be kept for later, so received
        // starts with the second call.
        accounts.QueryBindInfo();
        accounts.AccountEvents += Hear;
        // One handler hears three events, so a refusal that was raised on more than one of them
        // would show up as an extra entry.
        accounts.LoginResultEvents += Hear;
        tools.CutoutResultEvents += Hear;
        accounts.QueryBindInfo();
        accounts.LoginWithPassword("", "", "", "", "", 0, 0, "", "");
        tools.LoadCutoutData();
        // No frame has run since the calls: a refusal is raised before the call returns. It
        // carries the number of the refused method and return code 7.
        Assert.Equal(["10140 7 IAccountService.QueryBindInfo is not support", "10102 7 IAccountService.LoginWithPassword is not support",
            "10603 7 IToolsService.LoadCutoutData is not support"], received);
        // Methods that return a value directly have no event for a refusal and give an empty text
        // or 0 instead.
        Assert.Equal(("", 0), (tools.GetIpByHost("x"), UnionAdapterAPI.GetReportService().GetDeviceLevel()));
    }

    [Fact]
    public void CrashCallbackRunsOncePerKind()
    {
        var received = new List<int>();
        // This event differs from the others in that the listener's return value travels back to
        // the SDK as the result of OnNuvaRet.
        UnionAdapterAPI.GetCrashService().CrashBaseRetEvents += ret =>
        {
            received.Add(ret.MethodId);
            return "level 3";
        };
        Assert.Equal("level 3", NuvaMessageCenter.OnNuvaRet(1011, """{"methodNameID":1011}"""));
        Assert.Equal("level 3", NuvaMessageCenter.OnNuvaRet(1012, """{"methodNameID":1012}"""));
        // SDK numbers 1011 and 1012 arrive as 10703 and 10701, once each. A second run for the
        // same crash would add an entry.
        Assert.Equal([10703, 10701], received);
    }

    [Fact]
    public void ConvertedNoticesAndFriendsKeepTheirFields()
    {
        var notices = DataConverter.ConvertToPello(new NuvaNoticeRet(
            """
            {"methodNameID":611,"reqID":"r",
             "notice_list":[{"notice_id":4,"notice_text_obj":{"notice_title":"雨"},"notice_pic_list":[{"pic_url":"p"}]}]}
            """))!;
        var notice = Assert.Single(notices.NoticeInfoList!);
        // The notice has no language in its JSON, and the converted field is an empty text, not
        // null.
        Assert.Equal((10501, "r", 4, "雨", "", "p"),
            (notices.MethodId, notices.ReqID, notice.NoticeId, notice.TextInfo!.NoticeTitle, notice.TextInfo.Language,
                notice.PicUrlList![0].NoticePicUrl));
        var friends = DataConverter.ConvertToPello(new NuvaFriendRet("""{"lists":[{"openid":"1","city":"A"},{"openid":"2"}]}"""))!;
        // Here a missing city does stay null, while missing extra data becomes an empty JSON
        // object that callers can parse.
        Assert.Equal([("1", "A", "{}"), ("2", null, "{}")], friends.FriendInfoList!.Select(friend => (friend.Openid, friend.City, friend.ExtraJson)));
        Assert.Equal(99, DataConverter.ConvertToPello(new NuvaAccountRet("""{"expire":"99"}"""))!.Expiretime);
        // The expiry time is sent as a text. One that isn't a number throws instead of turning
        // into 0.
        Assert.Throws<FormatException>(() => DataConverter.ConvertToPello(new NuvaAccountRet("""{"expire":"soon"}""")));
    }

    [Theory]
    [InlineData(1, "there", "", "", "")]
    [InlineData(2, "", "there", "", "")]
    [InlineData(4, "", "", "", "there")]
    [InlineData(7, "", "", "", "")]
    public void NotificationActionFillsOnlyItsOwnField(int type, string activity, string package, string intent, string url)
    {
        // The type selects the one field that receives the parameter: 1 the activity, 2 the
        // package and 4 the address. Type 7 has no field, so the parameter is dropped. Category
        // and importance get their values although the source doesn't set them.
        var sent = DataConverter.ConvertToNuva(new PelloLocalNotification { ActionType = type, ActionParameter = "there", Title = "夜" })!;
        Assert.Equal((activity, package, intent, url, "夜", "msg", 3),
            (sent.Activity, sent.PackageName, sent.Intent, sent.Url, sent.Title, sent.Category, sent.Importance));
        // The way back reads the field that the type selects, so the parameter survives a round
        // trip except for type 7, where it comes back as null.
        Assert.Equal(type == 7 ? null : "there", DataConverter.ConvertToPello(sent)!.ActionParameter);
    }

    /// <summary>
    /// The printed form of a result with only its method number set. Null texts print as nothing,
    /// but their labels remain.
    /// </summary>
    const string Base = "{ methodId:5, retCode:0, retMsg:, thirdCode:0, thirdMsg:, extraJson:,}";

    /// <summary>
    /// Each record stands beside its text without line breaks. A token inside the extra JSON is
    /// blanked but keeps its key, while the ID token and a friend's open ID aren't printed at all.
    /// The QR code record prints its text as extraJson and leaves out its channel. Where a type
    /// name appears, the record prints its base through the default ToString. Anyone who adds a
    /// field to a record has to extend its row.
    /// </summary>
    static readonly (object Record, string Text)[] printed =
    [
        (new PelloBaseResult { MethodId = 5 }, Base),
        (new PelloBaseResult { MethodId = 5, ExtraJson = """{"token":"secret","n":1}""" },
            Base.Replace("extraJson:", """extraJson:{"token":"","n":1}""")),
        (new PelloQrCodeResult("x") { MethodId = 5, Channel = "y" }, Base.Replace("extraJson:", "extraJson:x")),
        (new PelloIDTokenResult { MethodId = 5, IdToken = "secret" }, $"{{ base:{Base},}}"),
        (new PelloExtendResult { MethodId = 5, Channel = "x" }, $"{{ base:{Base} channel:x, extendMethodName:,}}"),
        (new PelloToolsResult { MethodId = 5, Link = "x" }, $" PelloToolsResult:{{ link:x, url:,}}{Base}"),
        (new PelloFriendResult { MethodId = 5, FriendInfoList = [new() { Openid = "secret", City = "x" }] },
            $"{{ base:{Base}, friendInfoList:[{{ userName:, gender:0, pictureUrl:, country:, province:, city:x, language:, extraJson:,}}],}}"),
        (new PelloCutoutInfo { MethodId = 5, SafeArea = new(1, 2, 3, 4) },
            $"{{ base:{Base}, hasCutout:False, isCutoutHidden:False, screenHeight:0, screenWidth:0, statusBarHeight:0, cutoutRects:,"
            + " safeArea:{ top:1, bottom:2, left:3, right:4,},}"),
        (new PelloToolsFreeFlowInfo(), " PelloToolsFreeFlowInfo:{ ipAll:, ipConnect:, isFree:0, ccType:0,}Pello.PelloToolsFreeFlowInfo"),
        (new PelloAccountProfile(),
            "{ base:Pello.PelloAccountProfile, userName:, birthday:, isReceiveEmail:0, region:, langType:, extraJson:, email:, phone:,"
            + " phoneAreaCode:, isReceiveEmail:0, accountType:-1, nickName:, usernamePassVerify:-1,"
            + " BirthdayYear:1970, BirthdayMonth:1, BirthdayDay:1,}"),
    ];

    /// <summary>
    /// Line breaks are removed from the real text before it is compared, so the table doesn't check
    /// where they fall.
    /// </summary>
    [Fact]
    public void SdkRecordsPrintWithoutSecrets() =>
        Assert.All(printed, row => Assert.Equal(row.Text, row.Record.ToString()!.Replace("\n", "")));
}
