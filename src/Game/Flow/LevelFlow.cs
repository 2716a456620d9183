using static Vorlane.CommonEvent;
using State = Vorlane.BaseState<Vorlane.GamePlay, Vorlane.NoEvent, Vorlane.CommonEvent>;

namespace Vorlane;

/// <summary>What a LoadingState loads. reload: the whole scene of GameManager.CurJumpLevel. loadNewLevel: only the current level.</summary>
public enum LoadType { reload, loadNewLevel }

/// <summary>
/// Why a level scene is left, which decides what is loaded next. PlayerLeave and LoadFail: the hub, or after a guide scene the
/// level before it. ReloadScene: the scene of GameManager.CurJumpLevel, usually the same one again. LoadNextScene: the scene
/// that follows, or the one that the player has chosen.
/// </summary>
public enum ExitGameReason { PlayerLeave, ReloadScene, LoadNextScene, LoadFail }

/// <summary>
/// How a level ended. IsLevelSuccess: true if the player has won. IsLoadSpecifyLevel: true if the game continues at
/// GameManager.NextJumpLevel.
/// </summary>
public readonly record struct LevelFinishParam(bool IsLevelSuccess, bool IsLoadSpecifyLevel);

/// <summary>Contains the states of a level scene's state machine: enter, load, play, pause, exit.</summary>
public static class LevelFlow
{
    /// <summary>The first state of a level scene: creates the managers of the level, then loads the current level.</summary>
    public sealed class EnterState : State
    {
        /// <summary>Creates the managers of the level and goes on to the LoadingState.</summary>
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            owner.initGamePlay();
            owner.fsm?.changeState(new LoadingState(LoadType.loadNewLevel));
        }
    }

    /// <summary>The state in which a level is loaded. loadType: whether only the level is loaded, or its whole scene.</summary>
    public sealed class LoadingState(LoadType loadType) : State
    {
        /// <summary>
        /// Starts to load the level. For a reload, leaves the scene instead, to load that of GameManager.CurJumpLevel. After a
        /// defeat, this can be another scene.
        /// </summary>
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(loadType == LoadType.reload ? "[GamePlay reloading...]" : "[GamePlay loading...]");
            if (loadType == LoadType.reload) owner.fsm?.changeState(new ExitState(ExitGameReason.ReloadScene));
            else owner.levelManager.loadNewLevel();
        }

        /// <summary>Starts to play the level once it is loaded. If loading has failed, leaves the scene for the hub. Always returns null.</summary>
        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID != ID.onLevelLoad) return null;
            if (outerMsg.eventData is true)
            {
                ZLog.log("[GamePlay loaded]", owner.levelManager.curLevelIdx.ToString());
                owner.topManager.afterLevelLoad();
                owner.fsm?.changeState(new PlayState());
            }
            else
            {
                ZLog.log("[GamePlay loading fail]");
                owner.fsm?.changeState(new ExitState(ExitGameReason.LoadFail));
            }
            return null;
        }
    }

    /// <summary>The state in which the level is played.</summary>
    public sealed class PlayState : State
    {
        bool isFinish, isPause;

        /// <summary>Begins the level, or continues it after a pause if param is true.</summary>
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(param is true ? "Game resume" : "[GamePlay start]");
            if (param is not true) owner.EnterLevel();
        }

        /// <summary>Stops the beat, on which enemies act. Unless the game is only paused, also reports that the level has ended.</summary>
        public override void exit(GamePlay owner)
        {
            base.exit(owner);
            owner.metronome.pause();
            if (!isPause) owner.LeaveLevel(isFinish);
        }

        /// <summary>Handles the end of the level, pauses of the game, and requests to start or stop the beat. Always returns null.</summary>
        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            switch (outerMsg.eventID)
            {
                case ID.onLevelFinish: finish(owner, (LevelFinishParam)outerMsg.eventData!); break;
                case ID.onLevelJump: owner.fsm?.changeState(new LoadingState(LoadType.reload)); break;
                case ID.onPauseMetronome: owner.metronome.pause(); break;
                case ID.onResumeMetronome: owner.metronome.resume(); break;
                case ID.onPauseGame when outerMsg.eventData is true:
                    isPause = true;
                    owner.fsm?.changeState(new PauseState());
                    break;
            }
            return null;
        }

        void finish(GamePlay owner, LevelFinishParam param)
        {
            var game = GameManager.Instance;
            owner.saveGamePlayTime();
            isFinish = param.IsLevelSuccess;
            if (!param.IsLevelSuccess && !param.IsLoadSpecifyLevel)
            {
                game.GetPreviousLevel();
                owner.fsm?.changeState(new LoadingState(LoadType.reload));
                return;
            }
            game.ResetDeathCount();
            if (param.IsLevelSuccess) UserDataManager.Instance.OnLevelFinish(param.IsLoadSpecifyLevel);
            if (!param.IsLoadSpecifyLevel)
            {
                continueAfterLevel(owner, game);
                return;
            }
            if (param.IsLevelSuccess) game.IsReStartLevel = true;
            exitScene(owner, toNamedTarget: true);
        }

        // Continues with the next level of the scene, returns from a guide scene, or leaves for the next scene.
        static void continueAfterLevel(GamePlay owner, GameManager game)
        {
            if (owner.levelManager.NextLevel())
            {
                game.IsReStartLevel = true;
                game.SetCurJumpLevel(ChapterType.None, "", game.CurJumpLevel.LevelIndex + 1);
                owner.fsm?.changeState(new LoadingState(LoadType.loadNewLevel));
            }
            else if (game.IsGuideScene)
            {
                HeroSkillManager.Instance.SetSkillGuideFinish();
                game.JumpToPreviousScene();
            }
            else if (game.CurJumpLevel.ChapterType != ChapterType.Chapter04 && UserDataManager.Instance.IsChapterEnd()) showChapterEnd(owner);
            else exitScene(owner, toNamedTarget: false);
        }

        static void showChapterEnd(GamePlay owner) => UIPanelManager.Instance.Push(UIPanelType.ChapterEnd, panel =>
        {
            ZLog.log("Show ChapterEnd");
            ((UI_ChapterEnd)panel).OnShowEnd = () =>
            {
                ZLog.log("OnShowEnd");
                exitScene(owner, toNamedTarget: false);
            };
        }, onFailed: () => exitScene(owner, toNamedTarget: false));

        static void exitScene(GamePlay owner, bool toNamedTarget) =>
            owner.fsm?.changeState(new ExitState(ExitGameReason.LoadNextScene), toNamedTarget);
    }

    /// <summary>
    /// The state while a panel covers the game, such as the one at a campfire. The level's script starts no new task, and the
    /// beat, on which enemies act, is stopped. Animations continue.
    /// </summary>
    public sealed class PauseState : State
    {
        /// <summary>Pauses the level's script.</summary>
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            owner.taskManager.pauseTask();
        }

        /// <summary>Resumes the level's script.</summary>
        public override void exit(GamePlay owner)
        {
            base.exit(owner);
            owner.taskManager.resumeTask();
        }

        /// <summary>Returns to the game when the pause ends. Always returns null.</summary>
        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            if (outerMsg is { eventID: ID.onPauseGame, eventData: false }) owner.fsm?.changeState(new PlayState(), true);
            return null;
        }
    }

    /// <summary>The last state of a level scene: releases the level, and loads the scene that follows, the same one again, or the hub.</summary>
    public sealed class ExitState(ExitGameReason exitType) : State
    {
        static string hub => StringConst.ChapterSceneName.getSceneNameByIdx(0);

        /// <summary>Releases the level, then loads the scene that comes next. param: true to go to GameManager.NextJumpLevel.</summary>
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log("[GamePlay exit]");
            owner.unInitGamePlay();
            var game = GameManager.Instance;
            if (exitType == ExitGameReason.ReloadScene) reload(owner, game);
            else if (exitType == ExitGameReason.LoadNextScene && param is true) goToTarget(owner, game);
            else if (exitType == ExitGameReason.LoadNextScene) goToNextScene(owner, game);
            else if (exitType is ExitGameReason.PlayerLeave or ExitGameReason.LoadFail) goHome(owner, game);
            else
            {
                ZLog.log("ERROR");
                owner.LoadScene(hub);
            }
            game.ResetNextJumpLevel(); // an exit that was opened but not taken must not affect the next one
        }

        static void goHome(GamePlay owner, GameManager game)
        {
            ZLog.log("GO TO HALL");
            if (game.IsGuideScene)
            {
                game.JumpToPreviousScene();
                return;
            }
            CollectionDataJudge.Instance.clearDataCache();
            owner.LoadScene(hub);
        }

        static void reload(GamePlay owner, GameManager game)
        {
            ZLog.log("RELOAD");
            if (game.IsGuideScene) game.ReloadGuideScene();
            else owner.LoadScene(game.CurJumpLevel.SceneName);
        }

        static void goToTarget(GamePlay owner, GameManager game)
        {
            var next = game.NextJumpLevel;
            if (!string.IsNullOrEmpty(next.SceneName)) game.SetCurJumpLevel(next.ChapterType, next.SceneName, next.LevelIndex);
            owner.LoadScene(next.SceneName);
        }

        static void goToNextScene(GamePlay owner, GameManager game)
        {
            if (game.IsStartFromGamePlay)
            {
                goHome(owner, game);
                return;
            }
            if (UserDataManager.Instance.GetNextSceneData() is not { } next)
            {
                ZLog.log("FINISH. GO TO HALL");
                game.SetCurJumpLevel(default);
                owner.LoadSceneOnEnd(hub);
                return;
            }
            var config = ConfigManager.Instance.GetSceneConfig(game.CurJumpLevel.ChapterType, game.CurJumpLevel.SceneName ?? "");
            if (config is { LevelEndTips.Length: > 0 })
                ScreenManager.Instance.LoadingPanel?.SetLoadingInfo(config.LevelEndTips, config.EndTipsShowDuration);
            string name = ConfigManager.Instance.GetSceneName(next.ChapterType, next.SceneIndex);
            ZLog.log("NEXT CHAPTER");
            if (name.Length > 0) game.SetCurJumpLevel(next.ChapterType, name, 0);
            owner.LoadScene(name);
        }
    }

    /// <summary>A state in which the player can only leave or restart the level. Only the developers' tools use it.</summary>
    public sealed class GameOverState : State
    {
        /// <summary>Only writes to the log.</summary>
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log("[GamePlay over]");
        }

        /// <summary>Leaves the scene for the hub, or loads it again, as the player has chosen. Always returns null.</summary>
        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == ID.onExitGame) owner.fsm?.changeState(new ExitState(ExitGameReason.PlayerLeave));
            else if (outerMsg.eventID == ID.onRestartGame) owner.fsm?.changeState(new LoadingState(LoadType.reload));
            return null;
        }
    }

    /// <summary>Runs besides each of the other states, so that the player can always leave the level.</summary>
    public sealed class GlobalState : State
    {
        /// <summary>Leaves the scene if the message is onExitGame, whose data is the <see cref="ExitGameReason"/>. Always returns null.</summary>
        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID != ID.onExitGame) return null;
            var reason = (ExitGameReason)outerMsg.eventData!;
            if (reason == ExitGameReason.ReloadScene) GameManager.Instance.IsReStartLevel = true;
            owner.fsm?.changeState(new ExitState(reason), false);
            return null;
        }
    }
}
