using System.Globalization;

namespace Vorlane;

/// Knows machines by their model: a name with two numbers behind it, as in Tablet7,11.
public sealed class IOSDeviceProfileSelector : DeviceProfileSelector
{
    const string Unknown = "NEW_UNKNOW";

    FIOSCommonDeviceProfileConfig? config;
    string Profile = "";
    EQVQualityGrade QualityGrade = EQVQualityGrade.Grade01;

    public override void InitData()
    {
        config = load<FIOSCommonDeviceProfileConfig>("IOSCommonDeviceProfile", "IOSCommonDeviceProfile.json");
        describe("Apple", SystemInfoCache.DeviceModel, App.Current.Platform.Device.System, "IOSVersion: ");
    }

    public override string FindMatchingProfile()
    {
        findType();
        return Profile;
    }

    public override int GetDeviceGrade()
    {
        findType();
        return (int)QualityGrade;
    }

    public override bool IsInBlackList() => Profile.Length > 0 && config?.GradeMatchProfileBlackList.Contains(Profile) == true;

    /// Once. A machine that is newer than the table counts as fair.
    void findType()
    {
        if (Profile.Length > 0 || DeviceModel.Length == 0) return;
        if (Array.Find(config?.GradeMatchProfileWhiteList ?? [], known => fits(known.Match)) is not { } found)
        {
            (Profile, QualityGrade) = (Unknown, EQVQualityGrade.Grade06);
            App.Current.Journal.Warn("This IOS device type is not supported by IOSDeviceProfile: " + DeviceModel);
            return;
        }
        Profile = found.Profile;
        if (isNamed(found.QVQualityGrade, out EQVQualityGrade grade)) QualityGrade = grade;
        else App.Current.Journal.Error("EQVQualityGrade config error : " + found.QVQualityGrade);
        App.Current.Journal.Info($"{DeviceModel} -> {Profile} {QualityGrade}");
    }

    bool fits(FIOSProfileMatchItem item)
    {
        if (!DeviceModel.StartsWith(item.StartWith, StringComparison.Ordinal)) return false;
        var numbers = DeviceModel.AsSpan(item.StartWith.Length);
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
