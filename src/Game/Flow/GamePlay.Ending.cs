using static Vorlane.CommonEvent;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

// GamePlay controls a level scene. This part of the class shows the end of the story: cutscene, credits and a last message. Then it
// loads the next scene.
public sealed partial class GamePlay
{
    /// <summary>Plays the story's ending with its credits, then loads the scene with the name sceneName.</summary>
    public void LoadSceneOnEnd(string sceneName)
    {
        eventHelper.fireEvent(ID.OnLowHealth, false);
        StartRoutine(CoEnding(sceneName));
    }

    IEnumerator<Wait> CoEnding(string sceneName)
    {
        eventHelper.fireEvent(ID.onInputEnable, false);
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_Postlude); // the music continues during the credits
        var cutscene = StartRoutine(UI_FullScreenVideo.CoPlay(UserDataManager.Instance.CheckStoryMark("EvilSoulDisk") ? _GoodEndVideo : _BadEndVideo,
            staysOpen: true));
        yield return Wait.UnscaledSeconds(1);
        if (hero is not null) hero.Object.Active = false; // the cutscene covers her by now, and her footsteps would be heard until the credits end
        yield return cutscene;

        CameraManager.instance?.DisableMainCamera();
        yield return App.Current.Scenes.LoadAdditive("EndingStaff");
        yield return StartRoutine(UI_EndingStaff.CoPlay());

        var panels = UIPanelManager.Instance;
        UI_Panel? tips = null;
        yield return StartRoutine(panels.CoPush(UIPanelType.CommonTips, panel =>
        {
            tips = panel;
            var common = (UI_CommonTips)panel;
            common.SetupWithString(false, Words.TIPS_TITLE, Words.GAME_END_TIPS, Words.BUTTON_SURE, "", "");
            common.OnOneClick = () => panels.Back();
        }));
        yield return Wait.Until(() => tips?.InStack != true);
        LoadScene(sceneName);
    }
}
