namespace Vorlane;

/// <summary>Settings of the picture quality. For each of them except grade, 0 is the best quality.</summary>
public sealed record GradeFitData
{
    /// <summary>
    /// grade: the device grade to which these settings belong, or -1. The three resolutions: 0 full, then lower. postEffect: 0
    /// on, 1 off. lod: index of the group of scenery details that is hidden. skeletonUpdateRate: 1 updates hair and cloth only in
    /// every second frame.
    /// </summary>
    public int grade, gameResolution, backgroundResolution, foregroundResolution, postEffect, lod, skeletonUpdateRate;
}

/// <summary>The table of picture qualities, one row for each device grade from 1, the weakest, to 9.</summary>
public sealed class GradeFitConfig : DataAsset
{
    /// <summary>The settings for each device grade, in any order.</summary>
    public GradeFitData[] gradFit = [];
}

/// <summary>Applies the picture quality that the player has chosen, or the one that fits the device.</summary>
public sealed class PerformanceFit : ApplicationSingleton<PerformanceFit>
{
    const int WeakestGrade = 1, BestGrade = 9;

    readonly EventHelper eventHelper = new();
    readonly Dictionary<int, GradeFitData> dicGradeFitData = [];
    int curQualityLevel = -1, currentGrade = -1;

    /// <summary>The current picture quality.</summary>
    public GradeFitData curFitData { get; private set; } = new();

    /// <summary>The device's grade from 1, the weakest, to 9. 0 until the quality is first chosen for the device.</summary>
    public int deviceGrade { get; private set; }

    /// <summary>The maximum height at which the foreground is drawn, in pixels. int.MaxValue means no limit.</summary>
    public static int MaxForegroundHeight => !Valid ? int.MaxValue : Instance.curFitData.foregroundResolution switch
    {
        0 => int.MaxValue,
        1 => 720,
        2 => 480,
        _ => NumberConst.ResolutionConst.DESIGNED_SCREEN_HEIGHT,
    };

    /// <summary>The maximum height at which the background is drawn, in pixels. int.MaxValue means no limit.</summary>
    public static int MaxBackgroundHeight =>
        !Valid ? int.MaxValue : Instance.curFitData.backgroundResolution switch { <= 0 => int.MaxValue, 1 => 720, _ => 480 };

    /// <summary>Loads the table of picture qualities.</summary>
    protected override void Wake()
    {
        base.Wake();
        foreach (var row in App.Current.Content.Tables<GradeFitConfig>().SelectMany(static config => config.gradFit))
            dicGradeFitData[row.grade] = row;
        App.Current.Journal.Info("CurrentQualityLevel:" + UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// <summary>Applies the player's setting again when a level begins, and notifies all components that depend on it.</summary>
    public void OnEnterGameScene()
    {
        curQualityLevel = currentGrade = -1;
        SetQualityLevel((int)UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// <summary>
    /// Applies a quality setting: 0 best, 1 fastest, 2 chosen for the device, 3 the player's own. Does nothing if it is set
    /// already.
    /// </summary>
    public void SetQualityLevel(int level)
    {
        if (level == curQualityLevel) return;
        curQualityLevel = level;
        switch (level)
        {
            case 0: SetQualityGrade(BestGrade); break;
            case 1: SetQualityGrade(WeakestGrade); break;
            case 2: SetQualityGrade(deviceGrade = Math.Min(DeviceProfileManager.Instance.GetDeviceGrade(), BestGrade)); break;
            case SettingConfig.CustomQuality: SetQualityLevel(UserDataManager.Instance.SettingConfig.CreateGradeFitData()); break;
        }
    }

    /// <summary>Applies the picture quality for a device grade from 1, the weakest, to 9.</summary>
    public void SetQualityGrade(int grade)
    {
        App.Current.Journal.Info($"SetQualityGrade _CurrentGrade:{currentGrade}  grade:{grade}");
        if (grade == currentGrade) return;
        currentGrade = grade;
        var row = dicGradeFitData.GetValueOrDefault(grade) ?? new() { grade = -1 };
        App.Current.Journal.Info("SetQualityGrade:" + row);
        apply(row);
    }

    /// <summary>Applies a picture quality that belongs to no grade, such as the player's own.</summary>
    public void SetQualityLevel(GradeFitData row)
    {
        currentGrade = -1;
        apply(row);
    }

    void apply(GradeFitData row)
    {
        curFitData = row;
        App.Current.Shared<RigLibrary>().HalfRate = row.skeletonUpdateRate != 0;
        App.Current.Graphics.Atlas.UsesHalfResolution = row.gameResolution != 0;
        eventHelper.fireEvent(CommonEvent.ID.OnUpdateQuality);
    }
}
