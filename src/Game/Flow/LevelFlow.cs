using static Vorlane.CommonEvent;
using State = Vorlane.BaseState<Vorlane.GamePlay, Vorlane.NoEvent, Vorlane.CommonEvent>;

namespace Vorlane;

/// <summary>Whether to load the current level, or the whole scene again.</summary>
public enum LoadType { reload, loadNewLevel }

/// <summary>Why a level scene is left.</summary>
public enum ExitGameReason { PlayerLeave, ReloadScene, LoadNextScene, LoadFail }

/// <summary>How a level ended, and whether the player goes on to GameManager.NextJumpLevel instead of the level that follows.</summary>
public readonly record struct LevelFinishParam(bool IsLevelSuccess, bool IsLoadSpecifyLevel);

/// <summary>The states of a level scene's state machine: enter, load, play, pause, exit.</summary>
public static class LevelFlow
{
    /// <summary>Sets up the level scene, then loads the first level.</summary>
    public sealed class EnterState : State
    {
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            owner.initGamePlay();
            owner.fsm?.changeState(new LoadingState(LoadType.loadNewLevel));
        }
    }

    /// <summary>Loads the current level, or reloads its whole scene.</summary>
    public sealed class LoadingState(LoadType loadType) : State
    {
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(loadType == LoadType.reload ? "[GamePlay reloading...]" : "[GamePlay loading...]");
            if (loadType == LoadType.reload) owner.fsm?.changeState(new ExitState(ExitGameReason.ReloadScene));
            else owner.levelManager.loadNewLevel();
        }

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

    /// <summary>The level is being played.</summary>
    public sealed class PlayState : State
    {
        bool isFinish, isPause;

        // The parameter is true after a pause: then the level goes on instead of starting again.
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(param is true ? "Game resume" : "[GamePlay start]");
            if (param is not true) owner.EnterLevel();
        }

        public override void exit(GamePlay owner)
        {
            base.exit(owner);
            owner.metronome.pause();
            if (!isPause) owner.LeaveLevel(isFinish);
        }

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
        }, otherwise: () => exitScene(owner, toNamedTarget: false));

        static void exitScene(GamePlay owner, bool toNamedTarget) =>
            owner.fsm?.changeState(new ExitState(ExitGameReason.LoadNextScene), toNamedTarget);
    }

    /// <summary>Suspends the tasks of the level until the game is resumed.</summary>
    public sealed class PauseState : State
    {
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            owner.taskManager.pauseTask();
        }

        public override void exit(GamePlay owner)
        {
            base.exit(owner);
            owner.taskManager.resumeTask();
        }

        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            if (outerMsg is { eventID: ID.onPauseGame, eventData: false }) owner.fsm?.changeState(new PlayState(), true);
            return null;
        }
    }

    /// <summary>Takes the level down and loads what follows. Loads the hub if there is nothing to follow.</summary>
    public sealed class ExitState(ExitGameReason exitType) : State
    {
        static string hub => StringConst.ChapterSceneName.getSceneNameByIdx(0);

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

    /// <summary>The level is over: the player can only leave or restart. Only the developer tools use this state.</summary>
    public sealed class GameOverState : State
    {
        public override void enter(GamePlay owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log("[GamePlay over]");
        }

        public override object? onMessage(GamePlay owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == ID.onExitGame) owner.fsm?.changeState(new ExitState(ExitGameReason.PlayerLeave));
            else if (outerMsg.eventID == ID.onRestartGame) owner.fsm?.changeState(new LoadingState(LoadType.reload));
            return null;
        }
    }

    /// <summary>Lets the player leave the level in any state.</summary>
    public sealed class GlobalState : State
    {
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
