namespace Vorlane;

/// <summary>Shows the current settings of the graphics quality.</summary>
public sealed class UiPerformanceFit : Trial
{
    static readonly string[] lines = ["1080", "720", "480"], details = ["高", "中", "低"];

    /// <summary>The settings, one in each line.</summary>
    public override string StatusText => Row;

    /// <summary>Draws the settings at the right edge of the screen.</summary>
    public static void Draw(ImmediateGui gui)
    {
        using (gui.Area(1660, 170, 240))
            foreach (var line in Row.AsSpan().EnumerateLines()) gui.Label(line);
    }

    static string Row
    {
        get
        {
            var row = PerformanceFit.Instance.curFitData;
            return $"设备等级：{row.grade}\n游戏分辨率：{App.Current.Platform.Renderer.Height}"
                + Line("配置分辨率", lines.AsSpan(0, 2), row.gameResolution)
                + Line("前景分辨率", lines, row.foregroundResolution)
                + Line("背景分辨率", lines, Math.Min(row.backgroundResolution, 2))
                + $"\n后期效果：{(row.postEffect == 0 ? "开" : "关")}"
                + Line("细节级别", details, row.lod);
        }
    }

    // Returns an empty text for a code without a word.
    static string Line(string name, ReadOnlySpan<string> words, int code) => (uint)code < words.Length ? $"\n{name}：{words[code]}" : "";
}
