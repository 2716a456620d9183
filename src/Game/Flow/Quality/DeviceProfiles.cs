namespace Vorlane;

public enum EQVQualityGrade { Grade01 = 1, Grade02, Grade03, Grade04, Grade05, Grade06, Grade07, Grade08, Grade09 }

/// What of a machine is looked at; the first is what the expression before has found.
public enum ESourceType
{
    SRC_PreviousRegexMatch, SRC_GpuFamily, SRC_GlVersion, SRC_AndroidVersion, SRC_DeviceMake, SRC_DeviceModel, SRC_MemorySizeInGB = 9, SRC_CPUCoreNum,
}

public enum ECompareType { CMP_Equal, CMP_Less, CMP_LessEqual, CMP_Greater, CMP_GreaterEqual, CMP_NotEqual, CMP_Regex }

/// What a machine gets points for.
public enum EGradeScoreType { GST_GPU, GST_Memory, GST_CPUCore, GST_CPUFreq, GST_GLVersion }

/// Which machine counts as how good: known ones by name, all others by points.
public sealed class AndroidCommonDeviceProfileConfig : DataAsset
{
    public int MaxScore = 1000;
    public FGradeScoreProfileName[] GradeScoreProfileName = [];           // from the fewest points to the most
    public FGradeScoreTypePercentage[] GradeScoreTypePercentage = [];     // in the order of what there are points for
    public FGradeProfileMatch[] GradeMatchProfile = [];
    public FProfileMatch[] GradeMatchProfileWhiteList = [];
}

public sealed class FGradeScoreProfileName
{
    public string ProfileName = "";
    public EQVQualityGrade QVQualityGrade;
    public int Score;
}

/// The weight of these points. Below 0 they are the most that a machine can have in all.
public sealed class FGradeScoreTypePercentage { public float value; }

public sealed class FGradeProfileMatch
{
    public EGradeScoreType ScoreType;
    public int Score;
    public FProfileMatchItem[] Match = [];
}

public sealed class FProfileMatch
{
    public string Profile = "";
    public EQVQualityGrade QVQualityGrade;
    public FProfileMatchItem[] Match = [];
}

public sealed class FProfileMatchItem
{
    public ESourceType SourceType;
    public ECompareType CompareType;
    public string MatchString = "";
}
