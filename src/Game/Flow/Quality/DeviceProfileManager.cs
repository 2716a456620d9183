/*
 * Grades the machine by comparing its device data with the tables of one config. A whitelist of
 * known machines is tried first, and only without a fit there are the hardware figures scored,
 * weighed and turned into a grade. Both ways use the same condition check, each with its own list
 * of sources that count. If neither gives a grade, an error is logged and the grade is 1.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using static Vorlane.ESourceType;

namespace Vorlane;

/// Says how good the machine is, from 1 to 9.
public sealed class DeviceProfileManager
{
    /// <summary>
    /// Bounds both the score types and the percentages: a fitting profile whose ScoreType is 5 or
    /// more would index past the array in weigh.
    /// </summary>
    const int Slots = 5;

    /// Known machines are told by their names, the others by what they have.
    static readonly ESourceType[] names = [SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel];
    static readonly ESourceType[] figures = [SRC_GpuFamily, SRC_GlVersion, SRC_MemorySizeInGB, SRC_CPUCoreNum];

    readonly AndroidCommonDeviceProfileConfig? config = App.Current.Content.Tables<AndroidCommonDeviceProfileConfig>().FirstOrDefault();
    readonly Device device = App.Current.Platform.Device;

    public static DeviceProfileManager Instance => App.Current.Shared<DeviceProfileManager>();

    public int GetDeviceGrade()
    {
        var known = config?.GradeMatchProfileWhiteList.FirstOrDefault(profile => fits(profile.Match, names));
        if ((known?.QVQualityGrade ?? gradeByScore()) is { } grade) return (int)grade;
        App.Current.Journal.Error("EQVQualityGrade config error");
        return 1;
    }

    EQVQualityGrade? gradeByScore()
    {
        float score = config is null ? 0 : weigh(config);
        // Takes the last profile in table order that the score reaches, so the table must ascend:
        // with 0, 40 and 70, a score of 68 gets the grade of 40.
        return config?.GradeScoreProfileName.LastOrDefault(profile => profile.Score <= score)?.QVQualityGrade;
    }

    /// What nothing is known about counts half.
    float weigh(AndroidCommonDeviceProfileConfig config)
    {
        var scores = new int[Slots];
        // If several profiles of one type fit, the later one overwrites the earlier.
        foreach (var profile in config.GradeMatchProfile)
            if (fits(profile.Match, figures)) scores[(int)profile.ScoreType] = profile.Score;
        float sum = 0, most = 999999;
        bool isWeighed = false;
        for (int i = 0; i < Math.Min(Slots, config.GradeScoreTypePercentage.Length); i++)
        {
            int score = scores[i] > 0 ? scores[i] : config.MaxScore / 2;
            float weight = config.GradeScoreTypePercentage[i].value;
            if (weight < 0) most = Math.Min(most, score);
            else (sum, isWeighed) = (sum + weight * score, true);
        }
        // A negative weight adds nothing but caps the sum at its score: weights 0.6, 0.4 and -1
        // with scores 80, 50 and 50 give 68, cut to 50.
        return isWeighed ? Math.Min(sum, most) : most;
    }

    // ---- one machine and one profile

    /// Conditions on anything else than the given sources count as met.
    bool fits(FProfileMatchItem[] items, ESourceType[] sources)
    {
        // Carries the first group of the latest regex match to later conditions, so the order of
        // items matters.
        string found = "";
        foreach (var item in items)
            if (sources.Contains(item.SourceType) && !fits(item, item.SourceType == SRC_PreviousRegexMatch ? found : valueOf(item.SourceType), ref found)) return false;
        return true;
    }

    static bool fits(FProfileMatchItem item, string value, ref string found)
    {
        if (item.CompareType == ECompareType.CMP_Regex)
        {
            var match = Regex.Match(value, item.MatchString);
            if (match.Success) found = match.Groups[1].Value;
            return match.Success;
        }
        if (item.CompareType is ECompareType.CMP_Equal or ECompareType.CMP_NotEqual) return value == item.MatchString == (item.CompareType == ECompareType.CMP_Equal);
        // Ordering needs whole numbers on both sides; text such as "3.2" fails the condition.
        if (!int.TryParse(value, CultureInfo.InvariantCulture, out int number) || !int.TryParse(item.MatchString, CultureInfo.InvariantCulture, out int limit)) return false;
        return item.CompareType switch
        {
            ECompareType.CMP_Less => number < limit,
            ECompareType.CMP_LessEqual => number <= limit,
            ECompareType.CMP_Greater => number > limit,
            _ => number >= limit,
        };
    }

    string valueOf(ESourceType source)
    {
        // Without a blank this is -1, so the make is empty and the model is the whole name.
        int blank = device.Model.IndexOf(' ');
        return source switch
        {
            SRC_GpuFamily => device.Graphics,
            SRC_GlVersion => device.GraphicsVersion,
            SRC_AndroidVersion => device.System,
            SRC_DeviceMake => blank > 0 ? device.Model[..blank] : "",
            SRC_DeviceModel => device.Model[(blank + 1)..],
            SRC_MemorySizeInGB => ((device.MemoryInMB + 1023) / 1024).ToString(CultureInfo.InvariantCulture),
            _ => device.Processors.ToString(CultureInfo.InvariantCulture),
        };
    }
}
