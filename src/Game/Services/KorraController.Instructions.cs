using Korra;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

// The part of KorraController for players who play for too long: shows the notices that the game service sends, and signs the
// player out if the service demands it.
public sealed partial class KorraController
{
    const int Notice = 1, NoticeAndLogout = 2;

    readonly Queue<OskelInstruction> cacheInstructions = [];
    Routine? coPushTips;

    /// <summary>
    /// Executes instructions of the game service: shows their notices, signs the player out after a notice that demands it, and
    /// reports each instruction to the service as executed.
    /// </summary>
    public void OskelHandler(OskelResponse response)
    {
        if (!response.Result.IsSuccess())
        {
            log("OskelHandler: \n Get rsp Error\n Ecode:" + response.Result.ErrorCode);
            return;
        }
        log($"OskelHandler: \n Oskel Msg:{response.OskelMsg}\n TraceId:{response.TraceId}");
        foreach (var instruction in response.OskelInstructions)
        {
            if (string.IsNullOrEmpty(instruction.ruleName)) continue;
            log(StringHelper.Format("OskelHandler RuleType:{0} RuleName:{1}", instruction.type, instruction.ruleName));
            if (instruction.type is Notice or NoticeAndLogout) CacheInstruction(instruction);
            KorraClient.Instance.GetExtendService().ReportExcute(response.TraceId, instruction.ruleName);
        }
    }

    void CacheInstruction(OskelInstruction instruction)
    {
        log($"CacheInstruction :{instruction.title} msg:{instruction.msg}");
        cacheInstructions.Enqueue(instruction);
        TryPushTips();
    }

    /// <summary>
    /// Shows the waiting notices of the game service one after the other, each until the player confirms it. Does nothing if they
    /// are being shown already.
    /// </summary>
    public void TryPushTips()
    {
        if (coPushTips is not { IsPending: true } && cacheInstructions.Count > 0) coPushTips = StartRoutine(PushTips());
    }

    // A notice is removed only when the player confirms it. One that was replaced by another dialog is shown again.
    IEnumerator<Wait> PushTips()
    {
        while (cacheInstructions.TryPeek(out var instruction))
        {
            yield return StartRoutine(UI_CommonTips.CoAskInPause(tips =>
            {
                tips.SetupWithString(false, instruction.title, instruction.msg ?? "", Words.BUTTON_SURE, "", "");
                tips.OnOneClick = () => onNoticeConfirmed(instruction.type == NoticeAndLogout);
            }));
            yield return Wait.UnscaledSeconds(.1f);
        }
    }

    // Closes the confirmed notice, and signs the player out if it demands that. In a level there is no title to do
    // this, so the player is signed out here.
    void onNoticeConfirmed(bool isOver)
    {
        UIPanelManager.Instance.Back();
        cacheInstructions.Dequeue();
        if (!isOver) return;
        cacheInstructions.Clear();
        if (SDKController.CloseToTitle() is { } title) title.OnLogoutButton();
        else
        {
            SDKController.Instance.SignOut();
            SDKController.ReturnToTitle();
        }
    }

    /// <summary>For developers: shows two sample notices.</summary>
    public static void TestOskelInstruction() => Instance.OskelHandler(new OskelResponse
    {
        OskelInstructions =
        [
            new() { type = Notice, ruleName = "准备超时了", title = "防沉迷", msg = "准备超时了" },
            new() { type = Notice, ruleName = "已超时", title = "防沉迷", msg = "已超时，退出游戏，注销登录！" },
        ],
    });
}
