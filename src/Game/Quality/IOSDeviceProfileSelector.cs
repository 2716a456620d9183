using System.Globalization;

namespace Vorlane;

/// Knows machines by their model: a name with two numbers behind it, as in Tablet7,11.
public sealed class IOSDeviceProfileSelector : DeviceProfileSelector
{
    const string Unknown = "NEW_UNKNOW";

    FIOSCommonDeviceProfileConfig? config;
    string profile = "";
    EQVQualityGrade qualityGrade = EQVQualityGrade.Grade01;

    public override void InitData()
    {
        config = load<FIOSCommonDeviceProfileConfig>("IOSCommonDeviceProfile", "IOSCommonDeviceProfile.json");
        describe("Apple", SystemInfoCache.DeviceModel, App.Current.Platform.Device.System, "IOSVersion: ");
    }

    public override string FindMatchingProfile()
    {
        findType();
        return profile;
    }

    public override int GetDeviceGrade()
    {
        findType();
        return (int)qualityGrade;
    }

    public override bool IsInBlackList() => profile.Length > 0 && config?.GradeMatchProfileBlackList.Contains(profile) == true;

    /// Once. A machine that is newer than the table counts as fair.
    void findType()
    {
        if (profile.Length > 0 || deviceModel.Length == 0) return;
        if (Array.Find(config?.GradeMatchProfileWhiteList ?? [], known => fits(known.Match)) is not { } found)
        {
            (profile, qualityGrade) = (Unknown, EQVQualityGrade.Grade06);
            App.Current.Journal.Warn("This IOS device type is not supported by IOSDeviceProfile: " + deviceModel);
            return;
        }
        profile = found.Profile;
        if (isNamed(found.QVQualityGrade, out EQVQualityGrade grade)) qualityGrade = grade;
        else App.Current.Journal.Error("EQVQualityGrade config error : " + found.QVQualityGrade);
        App.Current.Journal.Info($"{deviceModel} -> {profile} {qualityGrade}");
    }

    bool fits(FIOSProfileMatchItem item)
    {
        if (!deviceModel.StartsWith(item.StartWith, StringComparison.Ordinal)) return false;
        var numbers = deviceModel.AsSpan(item.StartWith.Length);
        int comma = numbers.IndexOf(',');
        var (major, minor) = comma < 0 ? (0, 0) : (numberAt(numbers[..comma]), numberAt(numbers[(comma + 1)..]));
        return major >= limit(item.MajorBegin) && major <= limit(item.MajorEnd) && minor >= limit(item.MinorBegin) && minor <= limit(item.MinorEnd);
    }

    /// The digits that it begins with.
    static int numberAt(ReadOnlySpan<char> text)
    {
        int end = text.IndexOfAnyExceptInRange('0', '9');
        return limit(end < 0 ? text : text[..end]);
    }

    static int limit(ReadOnlySpan<char> digits) => int.TryParse(digits, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
