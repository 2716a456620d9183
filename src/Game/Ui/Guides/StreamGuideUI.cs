namespace Vorlane;

/// <summary>
/// The guide window: a demonstration on a scroll with a text below. The player can skip the demonstration by holding a finger
/// down. An instruction may stay below until the window is closed.
/// </summary>
public sealed class StreamGuideUI : UI_SkipPanel
{
    const float OpenTime = .6f;

    /// <summary>Parent of the demonstration.</summary>
    [Authored] readonly SceneObject _VideoImage = null!;

    [Authored] readonly Text guideText = null!;

    /// <summary>The scroll with its animation "GuideOpen", and the text with "GuideTextOpen".</summary>
    [Authored] readonly KeyframePlayer openAni = null!, bottomAni = null!;

    KeyframePlayer? demonstration;
    Action? btnCallBackEvent;
    Routine? waitToDisableEnable;

    /// <summary>True while an instruction is shown after the demonstration. hideVideo shows the instruction, and hideBottomText hides it.</summary>
    public bool haveBottomText { get; private set; }

    /// <summary>
    /// Opens the scroll and plays a demonstration (clip, or null for none) with a text below. Calls ended when the player skips
    /// the demonstration. ended has to close the scroll with hideVideo.
    /// </summary>
    public void showVideo(Prefab<KeyframePlayer>? clip, string text, Action ended)
    {
        waitToDisableEnable?.Stop();
        removeDemonstration();
        App.Current.Journal.Info("VidelClip path:" + clip?.Key);
        (guideText.Words, btnCallBackEvent) = (text, ended);
        BeginPlay();
        move(openAni, "GuideOpen", forward: true);
        move(bottomAni, "GuideTextOpen", forward: true);
        demonstration = clip?.Spawn(_VideoImage); // created only now, because starting the scroll's animation stops everything that plays below it
        demonstration?.Play();
    }

    /// <summary>Pauses the demonstration, or continues it if it is paused.</summary>
    public void pauseVideo()
    {
        if (demonstration is not null) demonstration.Speed = demonstration.Speed > 0 ? 0 : 1;
    }

    /// <summary>Closes the scroll. The text below it is replaced by this instruction, or hidden if the instruction is empty.</summary>
    public void hideVideo(string instruction)
    {
        haveBottomText = instruction.Length > 0;
        if (haveBottomText) guideText.Words = instruction;
        else hideBottomText();
        move(openAni, "GuideOpen", forward: false);
        waitToDisableEnable = StartRoutine(CoRemoveDemonstration());
    }

    /// <summary>Hides the text or instruction below the scroll. The scroll itself doesn't change.</summary>
    public void hideBottomText()
    {
        haveBottomText = false;
        move(bottomAni, "GuideTextOpen", forward: false);
    }

    // Opens a part of the window, or closes it at twice the speed.
    static void move(KeyframePlayer player, string clip, bool forward)
    {
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_TanChuang);
        player.Play(clip, forward ? 1 : -2);
    }

    IEnumerator<Wait> CoRemoveDemonstration()
    {
        yield return Wait.Seconds(OpenTime);
        removeDemonstration();
    }

    void removeDemonstration()
    {
        demonstration?.Object.Destroy();
        demonstration = null;
    }

    /// <summary>Called when the player has skipped the demonstration. Calls the action that was passed to showVideo.</summary>
    protected override void OnPlayEnd()
    {
        if (IsPlayEnd) return;
        base.OnPlayEnd();
        btnCallBackEvent?.Invoke();
    }

    /// <summary>Removes the demonstration and hides the window.</summary>
    public override void OnHide()
    {
        removeDemonstration();
        base.OnHide();
    }
}
