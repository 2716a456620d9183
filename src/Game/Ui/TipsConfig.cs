namespace Vorlane;

public sealed class TipsConfig : DataAsset
{
    public string ID = "";
    public string[] TipsContents = [];
}
