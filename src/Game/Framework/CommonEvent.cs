namespace Vorlane;

/// <summary>
/// An event on the event bus. receiverID: ID of the only receiver, 0 for all who have subscribed, or -1 if the event is passed to
/// a state machine directly. eventData: its type depends on eventID, and handlers cast it; null for many events.
/// </summary>
public readonly record struct CommonEvent(CommonEvent.ID eventID, long receiverID, object? eventData)
{
    /// <summary>Creates an event that is passed to a state machine directly, never through the event bus.</summary>
    public CommonEvent(ID eventID, object? eventData = null) : this(eventID, -1, eventData) { }

    /// <summary>The kinds of events. Their numbers are fixed, so add new ones only at the end.</summary>
    public enum ID
    {
        onTurn = 1, onBulletTimeBegin, onHeroStream, onHeroStreamEnd, onHeroStreamCatchTouch, onHeroLightWave, onHeroLightWaveEnd,
        onHeroHeavyVirtual, onHeroHeavyVirtualEnd, onHeroHeavyShieldHit, onHeroLightUltimate, onHeroLightUltimateEnd, onHeroHeavyUltimate,
        onHeroHeavyUltimateEnd, onLightSwordWaveNumTips, onLightSwordWaveNumTipsState, onHeavyStreamCatchDirect, onHeroSkillinitUI,
        onHeroSkillSwitch, onHeroSkillTreeClose, onHeroMoveReq, onHeroMoveEnd, onHeroDieReq, onHeroDie, onHeroRecovery, onHeroFightReadyAni,
        onHeroYujianChange, onHeroHearAni, onHeroResponseAni, onHeroRestStandAni, onHeroRapidRestAni, onHeroGetAni, onHeroSetAni, onHeroTurnAni,
        onHeroRestNoDizi, fightTrans, onEnemyTargetAdd, onEnemyTargetLost, onEnemyDie, onEnemyHurt, onPrepareNextLevel, onLevelLoad,
        onLevelStart, onLevelFinish, onLevelJump, onNextTask, onTerrainChange, onPauseGame, onExitGame, onRestartGame, onCyclicMoveBegan,
        onMovementGroundChange, onBossMoveAdvance, onBossChangeAttackPattern, onLSGBoosStage2, onLSGBoosDie, onHLSGStorySoulAppear,
        onSwordMasterStageEnv, onSMStoryEnvSwordShoot, onStopLightSound, onTransFormHero, onPauseMetronome, onResumeMetronome, OnStartWarning,
        OnEndWarning, OnYuJianSwordActivated, OnSkillPrepareEnd, OnSkillAttackEnd, OnSkillBrokenEnd, OnUpdateMovementGearPos,
        OnRecvNetworkResponse, OnUserLoginResponse, OnEnergyUpdate, OnEnergyUsed, OnPlayerPressStart, OnPlayerPressEnd, onShowHideTimeUI,
        onShowHideSkillBtnUI, onShowHideDialogueUI, onShowHideTopButton, onDiaUIClick, onSetDiaUISentence, onShowCollectionsGain,
        onShowCollectionsDone, onTakeBackCollections, OnShowCollectionGain, onLightStateBtn, onSkillEnergyRefresh, onInputEnable,
        OnGetSwordSoul, OnGetFragmentStory, OnGetChapterStory, OnGetEnemyData, OnSwordSoulChanged, OnReturnDiskSoul, onHeroBeAim, OnSkillUnlock,
        OnTalismanEquip, OnTalismanUpgrade, OnUnlockTalisman, OnRestEvent, OnLocateBGRoot, OnEnergyEnable, OnHideEnergyBall, OnShowDarkMark,
        OnHideDarkMark, OnLowHealth, OnEnterForest, OnExitForest, OnTurnRainEffect, OnTurnSkyLight, OnUnlockSwordSoul, OnUnlockSoulDisk,
        OnStartDemonize, OnUpdateQuality, OnProgressBarEnable, OnHeroRevived, OnChangedMultiInput,
    }
}
