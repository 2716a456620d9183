using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// A boss or a figure of the story that tells the script when it may go on.
public interface IMessenger
{
    /// What it says; nothing, if it only calls.
    string[] Messages => [];
}

/// Waits for a message from a boss or a figure of the story. One that came before its turn counts too.
public sealed class WaitNextMessageTask : BaseTask
{
    /// Only this message is meant; left out, any.
    [Authored(Main = true)] readonly string msgSpecialStr = "";

    bool haveMsg, haveDoTask;

    public override string? FaultIn(List<BaseTask> script)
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

    /// A message serves one task: those behind it need their own.
    bool onMessage(CommonEvent eventObj)
    {
        if (taskManager is null || haveMsg) return false;
        if (msgSpecialStr.Length > 0 && !msgSpecialStr.Equals(eventObj.eventData)) return false;
        haveMsg = true;
        if (haveDoTask) taskFinished();
        return true;
    }
}

/// Starts or stops the beat, at once or when its time has come.
public sealed class ControlMetronomeTask : BaseTask
{
    public enum MetronomeType { start, stop, none }
    public enum WaitType { none, swordAttack, waitTime }

    [Authored(Main = true)] readonly MetronomeType metronomeType;
    [Authored] readonly WaitType waitType;
    [Authored] readonly float waitTime;

    public override bool waitsForPlayer => waitType == WaitType.swordAttack;
    public override bool isScene => (metronomeType, waitType) == (MetronomeType.none, WaitType.waitTime);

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

/// The next level is made ready while this one still runs.
public sealed class PrepareNextLevelTask : BaseTask
{
    public override void doTask()
    {
        eventHelper.fireEvent(onPrepareNextLevel);
        taskFinished();
    }
}

/// The level counts as won from here on, though its story goes on for a while: who leaves meanwhile need not win it again.
public sealed class LevelWonTask : BaseTask
{
    public override void doTask()
    {
        level.saveGamePlayTime();
        UserDataManager.Instance.OnLevelFinish(isLoadSpecifyLevel: false);
        taskFinished();
    }
}

/// Holds the script until somebody else ends the task, or the level.
public sealed class Standby : BaseTask
{
    public override bool waitsForPlayer => true;
}

/// Changes what is heard of the place.
public sealed class ChangeEnvSoundTask : BaseTask
{
    [Authored(Main = true)] readonly string AmbEventString = "";

    /// One more, heard only if the story has this mark, or with conditionTrue false, only if it has not.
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
