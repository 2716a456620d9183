using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>A boss or a character of the story that sends messages to the level's script.</summary>
public interface IMessenger
{
    /// <summary>The texts of its messages. Empty if they have no text.</summary>
    string[] Messages => [];
}

/// <summary>Waits for a message from a boss or a character of the story. A message that was sent before the task's turn counts, too.</summary>
public sealed class WaitNextMessageTask : BaseTask
{
    /// <summary>Text of the message to wait for; empty for any message.</summary>
    [Authored(Main = true)] readonly string msgSpecialStr = "";

    bool haveMsg, haveDoTask;

    public override string? FindFault(List<BaseTask> script)
    {
        var messengers = Object.GetInParents<LevelData>()!.Object.GetAllInChildren<IMessenger>(withInactive: true);
        if (messengers.Exists(messenger => msgSpecialStr.Length == 0 || messenger.Messages.Contains(msgSpecialStr))) return null;
        return $"nobody in the level sends the message '{msgSpecialStr}': it would wait for ever";
    }

    protected override void Wake() => eventHelper.addListener(onNextTask, onMessage);

    public override void doTask()
    {
        haveDoTask = true;
        if (haveMsg) taskFinished();
    }

    // A message is used up by one task. Later tasks need their own.
    bool onMessage(CommonEvent eventObj)
    {
        if (taskManager is null || haveMsg) return false;
        if (msgSpecialStr.Length > 0 && !msgSpecialStr.Equals(eventObj.eventData)) return false;
        haveMsg = true;
        if (haveDoTask) taskFinished();
        return true;
    }
}

/// <summary>Starts or stops the beat at once, after some seconds, or when the hero attacks.</summary>
public sealed class ControlMetronomeTask : BaseTask
{
    public enum MetronomeType { start, stop, none }
    public enum WaitType { none, swordAttack, waitTime }

    [Authored(Main = true)] readonly MetronomeType metronomeType;
    [Authored] readonly WaitType waitType;
    [Authored] readonly float waitTime;

    public override bool waitsForPlayer => waitType == WaitType.swordAttack;
    public override bool isOnlyWatched => (metronomeType, waitType) == (MetronomeType.none, WaitType.waitTime);

    public override void doTask() => StartRoutine(waitAndDo());
    public override void debugDoTask() => taskFinished();

    IEnumerator<Wait> waitAndDo()
    {
        if (waitType == WaitType.waitTime) yield return Wait.Seconds(waitTime);
        else if (waitType == WaitType.swordAttack) yield return Wait.Until(static () => hero?.isAttacking == true);
        if (metronomeType != MetronomeType.none)
            eventHelper.fireEvent(metronomeType == MetronomeType.start ? onResumeMetronome : onPauseMetronome);
        taskFinished();
    }
}

/// <summary>Prepares the next level while this one is still running.</summary>
public sealed class PrepareNextLevelTask : BaseTask
{
    public override void doTask()
    {
        eventHelper.fireEvent(onPrepareNextLevel);
        taskFinished();
    }
}

/// <summary>Counts the level as won although its story continues. A player who leaves from here on needn't win it again.</summary>
public sealed class LevelWonTask : BaseTask
{
    public override void doTask()
    {
        level.saveGamePlayTime();
        UserDataManager.Instance.OnLevelFinish(isLoadSpecifyLevel: false);
        taskFinished();
    }
}

/// <summary>Holds up the script until other code ends this task or the level.</summary>
public sealed class Standby : BaseTask
{
    public override bool waitsForPlayer => true;
}

/// <summary>Changes the ambient sound.</summary>
public sealed class ChangeEnvSoundTask : BaseTask
{
    [Authored(Main = true)] readonly string AmbEventString = "";

    /// <summary>
    /// An additional sound. It is played if the story has the mark storyMarkID; if conditionTrue is false, it is played if the mark is missing.
    /// </summary>
    [Authored] readonly SoundKey? specialAmbString;
    [Authored] readonly string storyMarkID = "";
    [Authored] readonly bool conditionTrue = true;
    [Authored] readonly float specialAmbVolume;

    [Authored] readonly bool needResetAmb, haveEventSound;

    bool havePlay;

    public override void doTask()
    {
        if (!havePlay) doPlaySound();
        taskFinished();
    }

    public void doPlaySound()
    {
        havePlay = true;
        var sound = SoundController.Instance;
        if (needResetAmb) sound.ResetAMB();
        if (AmbEventString.Length > 0) sound.SetAMBEvent(AmbEventString);
        if (specialAmbString is not null && UserDataManager.Instance.CheckStoryMark(storyMarkID) == conditionTrue)
        {
            sound.PlaySpecialAMB(specialAmbString.Key);
            sound.AudioSetParameter("C2_ChildAmb", specialAmbVolume);
        }
        if (haveEventSound) sound.PlaySoundEvent(SoundController.SoundEvents.Play_C2_03_CrowCall);
    }
}
