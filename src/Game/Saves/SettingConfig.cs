namespace Vorlane;

/// The player's settings. Names and order of the members are the format of the file.
public sealed class SettingConfig
{
    /// The number of the player's own picture quality.
    public const int OwnQuality = 3;

    public float TouchScaleFactor = 1.2f, MusicVolume = 8, SFXVolume = 8;
    public bool IsShowPower = true, IsOpenTutorial = true, IsOpenAssist;
    public bool IsOpenPostProcessing, IsLowAnimFrame;
    public bool IsVibrate;
    public uint QualityLevel = 2, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel;
    public uint MainResolution, BGResolution, FGResolution, LodLevel;

    /// The player's own picture quality stays.
    public void Reset()
    {
        var fresh = new SettingConfig();
        (TouchScaleFactor, MusicVolume, SFXVolume) = (fresh.TouchScaleFactor, fresh.MusicVolume, fresh.SFXVolume);
        (IsShowPower, IsOpenTutorial, IsOpenAssist, IsVibrate) = (fresh.IsShowPower, fresh.IsOpenTutorial, fresh.IsOpenAssist, fresh.IsVibrate);
        (QualityLevel, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel) = (fresh.QualityLevel, 0, 0, 0);
    }

    public bool HasOwnQuality() => QualityLevel == OwnQuality || CreateGradeFitData() != new SettingConfig().CreateGradeFitData();

    public void KeepOwnQuality(GradeFitData row)
    {
        (MainResolution, BGResolution) = ((uint)row.gameResolution, (uint)row.backgroundResolution);
        (FGResolution, LodLevel) = ((uint)row.foregroundResolution, (uint)row.lod);
        (IsOpenPostProcessing, IsLowAnimFrame) = (row.postEffect == 0, row.skeletonUpdateRate != 0);
    }

    /// What the player has put together himself.
    public GradeFitData CreateGradeFitData() => new()
    {
        grade = -1, gameResolution = (int)MainResolution, backgroundResolution = (int)BGResolution, foregroundResolution = (int)FGResolution,
        postEffect = IsOpenPostProcessing ? 0 : 1, lod = (int)LodLevel, skeletonUpdateRate = IsLowAnimFrame ? 1 : 0,
    };

    public uint GetOnTurnDurationLevel() => IsOpenAssist ? OnTurnDurationLevel : 0;
}
