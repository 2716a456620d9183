using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Pello;

/// <summary>
/// Gives the name under which a property of a record is logged. Properties without a label aren't logged. Hidden ones are logged
/// without their value.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class Label(string name) : Attribute
{
    public string Name => name;

    /// <summary>Text that the log contains after the value: a comma, unless the log's format has none here.</summary>
    public string End { get; init; } = ",";

    /// <summary>True if the log contains only the name, because the value is secret.</summary>
    public bool IsHidden { get; init; }
}

/// <summary>
/// Base class for the records that the adapter exchanges with its callers. ToString returns a record as it is logged, without
/// secrets.
/// </summary>
public abstract class PelloRecord
{
    /// <summary>What is logged before the values.</summary>
    protected virtual string Head => "";

    /// <summary>Returns the record as it is logged, without secrets.</summary>
    public override string ToString() => $"{{\n{Head}{Values(GetType())}}}";

    /// <summary>Returns a line for each property with a label, but only for those that this class itself declares.</summary>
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
        value = NuvaJson.RemoveSecrets(value);
        var items = value as IList;
        text.Append(CultureInfo.InvariantCulture, $" {label.Name}:{(items is null ? value : null)}{label.End}\n");
        foreach (object item in items ?? Array.Empty<object>()) text.Append($"[\n{item}\n],\n");
    }
}

/// <summary>Base class for all responses of the adapter (the publisher's services), with the result code.</summary>
public class PelloBaseResult : PelloRecord
{
    /// <summary>Number of the request that this responds to, one of PelloMethodID.</summary>
    [Label("methodId")] public int MethodId { get; set; }

    /// <summary>0 for success, otherwise one of PelloErrorCode.</summary>
    [Label("retCode")] public int RetCode { get; set; }

    /// <summary>Message that explains RetCode.</summary>
    [Label("retMsg")] public string? RetMsg { get; set; }

    /// <summary>Result code of the channel (the sign-in provider) behind the SDK.</summary>
    [Label("thirdCode")] public int ThirdCode { get; set; }

    /// <summary>Message of the channel (the sign-in provider) behind the SDK.</summary>
    [Label("thirdMsg")] public string? ThirdMsg { get; set; }

    /// <summary>Further data as JSON, whose content depends on the request.</summary>
    [Label("extraJson")] public string? ExtraJson { get; set; }

    /// <summary>The values that all responses have, as they are logged.</summary>
    protected string Base => $"{{\n{Values(typeof(PelloBaseResult))}}}";

    protected override string Head => $" base:{Base},\n";

    /// <summary>Returns the response as it is logged, without secrets.</summary>
    public override string ToString() => GetType() == typeof(PelloBaseResult) ? Base : base.ToString();
}
