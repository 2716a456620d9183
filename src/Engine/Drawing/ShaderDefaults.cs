using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Vorlane.Engine;

/// <summary>
/// Default values of a shader's numbers, vectors and colours, as its source text declares them. Values without a declared default
/// are 0.
/// </summary>
sealed partial class ShaderDefaults
{
    readonly Dictionary<string, Vector4> declared = [];

    public ShaderDefaults(string shader, ContentFolder folder)
    {
        var file = new ContentFile("shaders/" + shader, ".glsl");
        if (!folder.Has(file)) return;
        foreach (string line in Encoding.UTF8.GetString(folder.ReadBytes(file)).Split('\n'))
            if (line.StartsWith("uniform ", StringComparison.Ordinal))
                foreach (Match value in Declaration().Matches(line)) declared[value.Groups["name"].Value] = Read(value);
    }

    /// <summary>The default of the value with this name, or zeros if the shader declares none.</summary>
    public Vector4 this[string name] => declared.GetValueOrDefault(name);

    // A vec4 with a single number has that number in all components.
    static Vector4 Read(Match value)
    {
        if (value.Groups["number"] is { Success: true } number) return new(Number(number.Value), 0, 0, 0);
        float[] numbers = [.. value.Groups["vector"].Value.Split(',').Select(Number)];
        return numbers.Length == 4 ? new(numbers) : new(numbers[0]);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?<name>\w+) = (?:vec4\((?<vector>[^)]+)\)|(?<number>[\d.]+))")]
    private static partial Regex Declaration();
}
