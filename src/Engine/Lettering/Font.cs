namespace Vorlane.Engine;

/// <summary>Refers to a font file in content/fonts/.</summary>
public sealed class Font(string key) : Asset(key)
{
    /// <summary>The folder "fonts".</summary>
    public override string Folder => "fonts";

    /// <summary>Always ".ttf".</summary>
    protected override string Extension => ".ttf";

    /// <summary>The font itself, which measures and draws letters. Loads it on the first use.</summary>
    internal FontFace Face => field ??= App.Current.Graphics.Fonts[Key];

    /// <summary>Loads the font now, so that the first text doesn't have to wait for it.</summary>
    public void Load() => _ = Face;
}
