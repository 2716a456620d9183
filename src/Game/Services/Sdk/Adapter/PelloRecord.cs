using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Pello;

/// What a value is called in the log. Values without a label stay out of it, and of hidden ones only the label is seen.
[AttributeUsage(AttributeTargets.Property)]
sealed class Label(string name) : Attribute
{
    public string Name => name;
    public string End { get; init; } = ",";
    public bool IsHidden { get; init; }
}

/// A record that the adapter takes or hands out.
public abstract class PelloRecord
{
    protected virtual string Head => "";

    public override string ToString() => $"{{\n{Head}{Values(GetType())}}}";

    /// A line for each value that this class itself declares.
    protected string Values(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var text = new StringBuilder();
        foreach (var property in type.GetProperties(own).OrderBy(property => property.MetadataToken))
            if (property.GetCustomAttribute<Label>() is { } label) add(text, label, label.IsHidden ? null : property.GetValue(this));
        return text.ToString();
    }

    static void add(StringBuilder text, Label label, object? value)
    {
        value = NuvaJson.Clean(value);
        var items = value as IList;
        text.Append(CultureInfo.InvariantCulture, $" {label.Name}:{(items is null ? value : null)}{label.End}\n");
        foreach (object item in items ?? Array.Empty<object>()) text.Append($"[\n{item}\n],\n");
    }
}

/// What all answers have in common.
public class PelloBaseResult : PelloRecord
{
    [Label("methodId")] public int MethodId { get; set; } // one of PelloMethodID
    [Label("retCode")] public int RetCode { get; set; }   // 0, or one of PelloErrorCode
    [Label("retMsg")] public string? RetMsg { get; set; }

    /// What the channel behind the SDK says.
    [Label("thirdCode")] public int ThirdCode { get; set; }
    [Label("thirdMsg")] public string? ThirdMsg { get; set; }

    [Label("extraJson")] public string? ExtraJson { get; set; }

    protected string Base => $"{{\n{Values(typeof(PelloBaseResult))}}}";
    protected override string Head => $" base:{Base},\n";

    public override string ToString() => GetType() == typeof(PelloBaseResult) ? Base : base.ToString();
}
