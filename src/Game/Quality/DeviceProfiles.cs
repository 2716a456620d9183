namespace Vorlane;

public enum EQVQualityGrade { Grade01 = 1, Grade02, Grade03, Grade04, Grade05, Grade06, Grade07, Grade08, Grade09 }

/// What of a machine is looked at; the first is what the expression before has found.
public enum ESourceType
{
    SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel, SRC_VulkanVersion, SRC_UsingHoudini,
    SRC_VulkanAvailable, SRC_MemorySizeInGB, SRC_CPUCoreNum, SRC_CPUMaxFreq, SRC_GLExtensions, SRC_DeviceID, SRC_DeviceID_MAJOR,
    SRC_DeviceID_MINOR, SRC_MAX,
}

public enum ECompareType { CMP_Equal, CMP_Less, CMP_LessEqual, CMP_Greater, CMP_GreaterEqual, CMP_NotEqual, CMP_Regex, CMP_StartWith, CMP_MAX }

/// What a machine gets points for.
public enum EGradeScoreType { GST_GPU, GST_Memory, GST_CPUCore, GST_CPUFreq, GST_GLVersion, GST_MAX }

/// Which machine counts as how good: known ones by name, all others by points. Members of enumerations stand as texts, so that
/// a word that nobody knows fails its profile instead of counting as another.
public sealed class FAndroidCommonDeviceProfileConfig : DataAsset
{
    public int MaxScore = 1000;
    public FGradeScoreProfileName[] GradeScoreProfileName = [];           // from the fewest points to the most
    public FGradeScoreTypePercentage[] GradeScoreTypePercentage = [];     // in the order of what there are points for
    public FGradeProfileMatch[] GradeMatchProfile = [];
    public FProfileMatch[] GradeMatchProfileWhiteList = [], GradeMatchProfileBlackList = [];
}

public sealed class FGradeScoreProfileName
{
    public string ProfileName = "", QVQualityGrade = "";
    public int Score;
}

/// The weight of these points. Below 0 they are the most that a machine can have in all.
public sealed class FGradeScoreTypePercentage
{
    public int index; // only for the reader
    public float value;
}

public sealed class FGradeProfileMatch
{
    public string ScoreType = "";
    public int Score;
    public FProfileMatchItem[] Match = [];
}

public sealed class FProfileMatch
{
    public string Profile = "", QVQualityGrade = "";
    public FProfileMatchItem[] Match = [];
}

public sealed class FProfileMatchItem { public string SourceType = "", CompareType = "", MatchString = ""; }

/// Machines of one maker, told by the two numbers behind their name: Tablet7,11.
public sealed class FIOSCommonDeviceProfileConfig : DataAsset
{
    public FIOSProfileMatch[] GradeMatchProfileWhiteList = [];
    public string[] GradeMatchProfileBlackList = [];
}

public sealed class FIOSProfileMatch
{
    public string Profile = "", QVQualityGrade = "";
    public FIOSProfileMatchItem Match = new();
}

public sealed class FIOSProfileMatchItem { public string StartWith = "", MajorBegin = "0", MajorEnd = "0", MinorBegin = "0", MinorEnd = "0"; }
