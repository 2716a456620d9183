namespace Vorlane;

/// <summary>Settings of the picture quality. For each of them, 0 is the best quality.</summary>
public sealed record GradeFitData
{
    /// <summary>skeletonUpdateRate: 1 updates hair and cloth only in every second frame. lod: which details of the scenery are left out.</summary>
    public int grade, gameResolution, backgroundResolution, foregroundResolution, postEffect, lod, skeletonUpdateRate;
}

/// <summary>The table of picture qualities, one for each grade from 1, the weakest device, to 9.</summary>
public sealed class GradeFitConfig : DataAsset { public GradeFitData[] gradFit = []; }

/// <summary>Applies the picture quality that the player has chosen.</summary>
public sealed class PerformanceFit : ApplicationSingleton<PerformanceFit>
{
    const int WeakestGrade = 1, BestGrade = 9;

    readonly EventHelper eventHelper = new();
    readonly Dictionary<int, GradeFitData> dicGradeFitData = [];
    int curQualityLevel = -1, currentGrade = -1;

    /// <summary>The current picture quality.</summary>
    public GradeFitData curFitData { get; private set; } = new();

    /// <summary>The device's grade from 1 to 9, or 0 if it wasn't determined yet.</summary>
    public int deviceGrade { get; private set; }

    /// <summary>The maximum height of the foreground layer in pixels, or int.MaxValue.</summary>
    public static int ForegroundLines => !Valid ? int.MaxValue : Instance.curFitData.foregroundResolution switch
    {
        0 => int.MaxValue,
        1 => 720,
        2 => 480,
        _ => NumberConst.ResolutionConst.DESIGNED_SCREEN_HEIGHT,
    };

    /// <summary>The maximum height of the background layer in pixels, or int.MaxValue.</summary>
    public static int BackgroundLines =>
        !Valid ? int.MaxValue : Instance.curFitData.backgroundResolution switch { <= 0 => int.MaxValue, 1 => 720, _ => 480 };

    protected override void Wake()
    {
        base.Wake();
        foreach (var row in App.Current.Content.Tables<GradeFitConfig>().SelectMany(static config => config.gradFit))
            dicGradeFitData[row.grade] = row;
        App.Current.Journal.Info("CurrentQualityLevel:" + UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// <summary>Applies the player's setting again, and notifies all components that depend on it.</summary>
    public void OnEnterGameScene()
    {
        curQualityLevel = currentGrade = -1;
        SetQualityLevel((int)UserDataManager.Instance.SettingConfig.QualityLevel);
    }

    /// <summary>Applies a quality setting: 0 best, 1 fastest, 2 chosen for the device, 3 the player's own.</summary>
    public void SetQualityLevel(int level)
    {
        if (level == curQualityLevel) return;
        curQualityLevel = level;
        switch (level)
        {
            case 0: SetQualityGrade(BestGrade); break;
            case 1: SetQualityGrade(WeakestGrade); break;
            case 2: SetQualityGrade(deviceGrade = Math.Min(DeviceProfileManager.Instance.GetDeviceGrade(), BestGrade)); break;
            case SettingConfig.OwnQuality: SetQualityLevel(UserDataManager.Instance.SettingConfig.CreateGradeFitData()); break;
        }
    }

    /// <summary>Applies the picture quality for a grade from 1 to 9.</summary>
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
