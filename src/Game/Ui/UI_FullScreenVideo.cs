namespace Vorlane;

/// Films, one after the other.
public sealed class VideoConfig : DataAsset
{
    public string ID = "";
    public string[] Clips = [];
}

public sealed class UI_FullScreenVideo : UI_Panel
{
    public bool IsPlayEnd => true;

    public void PlayVideo(VideoConfig? config) { }
}
