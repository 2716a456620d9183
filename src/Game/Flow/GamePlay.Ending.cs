using static Vorlane.CommonEvent;

namespace Vorlane;

/// What follows the last level of the game.
public sealed partial class GamePlay
{
    public void LoadSceneOnEnd(string sceneName)
    {
        _eventHelper.fireEvent(ID.OnLowHealth, false);
        StartRoutine(CoEnding(sceneName));
    }

    IEnumerator<Wait> CoEnding(string sceneName)
    {
        var panels = UIPanelManager.Instance;
        UI_FullScreenVideo? video = null;
        yield return StartRoutine(panels.CoPush(UIPanelType.FullScreenVideo, panel =>
        {
            video = (UI_FullScreenVideo)panel;
            _eventHelper.fireEvent(ID.onInputEnable, false);
            _eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
            video.PlayVideo(UserDataManager.Instance.CheckStoryMark("EvilSoulDisk") ? _GoodEndVideo : _BadEndVideo);
        }));
        yield return Wait.Until(() => video?.IsPlayEnd != false);

        CameraManager.instance?.DisableMainCamera();
        UI_EndingStaff? staff = null;
        yield return StartRoutine(panels.CoPush(UIPanelType.EndingStaff, panel => staff = (UI_EndingStaff)panel));
        yield return App.Current.Scenes.LoadOnTop("EndingStaff");
        yield return Wait.Until(() => staff?.IsPlayEnd != false);

        UI_Panel? tips = null;
        yield return StartRoutine(panels.CoPush(UIPanelType.CommonTips, panel =>
        {
            tips = panel;
            var common = (UI_CommonTips)panel;
            common.SetupWithString(false, "提示", "感谢您的游玩！游戏已完结，现在可以在 <设置>—<关于> 里开启下一轮回", "确定", "", "");
            common.OnOneClick = () => panels.Back();
        }));
        yield return Wait.Until(() => tips?.InStack != true);
        LoadScene(sceneName);
    }
}
