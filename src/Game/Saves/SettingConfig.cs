namespace Vorlane;

/// <summary>The player's settings. Names and order of the members are the file format.</summary>
public sealed class SettingConfig
{
    /// <summary>The <see cref="QualityLevel"/> for picture quality that the player has put together himself.</summary>
    public const int OwnQuality = 3;

    /// <summary>TouchScaleFactor: how near to the finger a target must be to count as touched, in world units. Volumes: 0 to 10.</summary>
    public float TouchScaleFactor = 1.2f, MusicVolume = 8, SFXVolume = 8;

    /// <summary>IsShowPower: show health bars. IsOpenTutorial: show hints for beginners. IsOpenAssist: use the assist settings.</summary>
    public bool IsShowPower = true, IsOpenTutorial = true, IsOpenAssist;

    /// <summary>Parts of the player's own picture quality.</summary>
    public bool IsOpenPostProcessing, IsLowAnimFrame;
    public bool IsVibrate;

    /// <summary>
    /// QualityLevel: 0 best, 1 fastest, 2 chosen for the device, 3 the player's own. The others are choices of the assist settings, 0 being
    /// no help.
    /// </summary>
    public uint QualityLevel = 2, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel;

    /// <summary>Parts of the player's own picture quality, as in GradeFitData.</summary>
    public uint MainResolution, BGResolution, FGResolution, LodLevel;

    /// <summary>Resets all settings except the player's own picture quality.</summary>
    public void Reset()
    {
        var fresh = new SettingConfig();
        (TouchScaleFactor, MusicVolume, SFXVolume) = (fresh.TouchScaleFactor, fresh.MusicVolume, fresh.SFXVolume);
        (IsShowPower, IsOpenTutorial, IsOpenAssist, IsVibrate) = (fresh.IsShowPower, fresh.IsOpenTutorial, fresh.IsOpenAssist, fresh.IsVibrate);
        (QualityLevel, OnTurnDurationLevel, EnemyPowerLevel, HeroPowerExtraLevel) = (fresh.QualityLevel, 0, 0, 0);
    }

    /// <summary>True if the player has ever put together a picture quality of his own.</summary>
    public bool HasOwnQuality() => QualityLevel == OwnQuality || CreateGradeFitData() != new SettingConfig().CreateGradeFitData();

    /// <summary>Stores a picture quality as the player's own.</summary>
    public void KeepOwnQuality(GradeFitData row)
    {
        (MainResolution, BGResolution) = ((uint)row.gameResolution, (uint)row.backgroundResolution);
        (FGResolution, LodLevel) = ((uint)row.foregroundResolution, (uint)row.lod);
        (IsOpenPostProcessing, IsLowAnimFrame) = (row.postEffect == 0, row.skeletonUpdateRate != 0);
    }

    /// <summary>Returns the player's own picture quality.</summary>
    public GradeFitData CreateGradeFitData() => new()
    {
        grade = -1, gameResolution = (int)MainResolution, backgroundResolution = (int)BGResolution, foregroundResolution = (int)FGResolution,
        postEffect = IsOpenPostProcessing ? 0 : 1, lod = (int)LodLevel, skeletonUpdateRate = IsLowAnimFrame ? 1 : 0,
    };

    /// <summary>The chosen help for the length of a beat, or 0 while the assist settings are off.</summary>
    public uint GetOnTurnDurationLevel() => IsOpenAssist ? OnTurnDurationLevel : 0;
}
