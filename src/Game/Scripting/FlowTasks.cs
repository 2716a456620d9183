using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>
/// Marks bosses and characters of the story that send messages to the level's script, by firing the event onNextTask. Only the
/// content check uses this interface: it finds scripts that wait for a message which nothing sends.
/// </summary>
public interface IMessenger
{
    /// <summary>
    /// The texts of all messages that this object can send. Empty if it sends only messages without a text; these reach only
    /// tasks that wait for any message.
    /// </summary>
    string[] Messages => [];
}

/// <summary>Waits for a message from a boss or a character of the story. A message that was sent before the task's turn counts, too.</summary>
public sealed class WaitNextMessageTask : BaseTask
{
    /// <summary>Text of the message to wait for; empty for any message.</summary>
    [Authored(Main = true)] readonly string msgSpecialStr = "";

    bool haveMsg, haveDoTask;

    /// <summary>Returns an error message if nothing in the level sends the message, otherwise null.</summary>
    public override string? FindFault(List<BaseTask> script)
    {
        var messengers = Object.GetInParents<LevelData>()!.Object.GetAllInChildren<IMessenger>(withInactive: true);
        if (messengers.Exists(messenger => msgSpecialStr.Length == 0 || messenger.Messages.Contains(msgSpecialStr))) return null;
        return $"nothing in the level sends the message '{msgSpecialStr}', so the script would wait forever";
    }

    /// <summary>Starts to listen for the message, long before the task's turn.</summary>
    protected override void Wake() => eventHelper.addListener(onNextTask, onMessage);

    /// <summary>Finishes at once if the message was sent before. Otherwise the message finishes the task.</summary>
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

/// <summary>Starts or stops the beat, on which all enemies act. Can first wait for some seconds, or for an attack of the hero.</summary>
public sealed class ControlMetronomeTask : BaseTask
{
    /// <summary>Whether the beat is started, stopped or left as it is (none).</summary>
    public enum MetronomeType { start, stop, none }

    /// <summary>What the task waits for first: nothing, an attack of the hero, or some seconds.</summary>
    public enum WaitType { none, swordAttack, waitTime }

    [Authored(Main = true)] readonly MetronomeType metronomeType;
    [Authored] readonly WaitType waitType;
    [Authored] readonly float waitTime;

    /// <summary>True if the task waits for the hero's attack.</summary>
    public override bool waitsForPlayer => waitType == WaitType.swordAttack;

    /// <summary>True if the task only waits for some seconds, and leaves the beat as it is.</summary>
    public override bool isOnlyWatched => (metronomeType, waitType) == (MetronomeType.none, WaitType.waitTime);

    /// <summary>Waits as waitType says, then starts or stops the beat.</summary>
    public override void doTask() => StartRoutine(waitAndDo());

    /// <summary>Finishes at once. The beat stays as it is.</summary>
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

/// <summary>Makes the enemies of the next level visible while this level is still running.</summary>
public sealed class PrepareNextLevelTask : BaseTask
{
    /// <summary>Activates the enemies of the next level, which wait until it begins. Continues at once.</summary>
    public override void doTask()
    {
        eventHelper.fireEvent(onPrepareNextLevel);
        taskFinished();
    }
}

/// <summary>
/// Saves the level as won although its story continues, so that a player who leaves from here on needn't win it again. Continues
/// at once.
/// </summary>
public sealed class LevelWonTask : BaseTask
{
    /// <summary>Saves the time played and the progress, and finishes the task.</summary>
    public override void doTask()
    {
        level.saveGamePlayTime();
        UserDataManager.Instance.OnLevelFinish(isLoadSpecifyLevel: false);
        taskFinished();
    }
}

/// <summary>Does nothing: holds up the script until other code ends this task or the level.</summary>
public sealed class Standby : BaseTask
{
    /// <summary>Always true, so that the wait isn't logged as a fault.</summary>
    public override bool waitsForPlayer => true;
}

/// <summary>Changes the ambient sound of the place, such as wind or birds, and continues at once.</summary>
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

    /// <summary>Plays the new ambient sound, unless it is playing already, and finishes the task.</summary>
    public override void doTask()
    {
        if (!havePlay) doPlaySound();
        taskFinished();
    }

    /// <summary>Plays the ambient sound now, before the task's turn. Used by campfires.</summary>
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
