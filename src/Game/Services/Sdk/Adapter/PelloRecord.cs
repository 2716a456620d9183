using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Pello;

/// <summary>Gives the name under which a property of a record is logged. Properties without this attribute aren't logged.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class Label(string name) : Attribute
{
    /// <summary>Name under which the property is logged.</summary>
    public string Name => name;

    /// <summary>Text that is logged after the value. A comma unless set.</summary>
    public string End { get; init; } = ",";

    /// <summary>True if the log contains only the name, because the value is secret.</summary>
    public bool IsHidden { get; init; }
}

/// <summary>
/// Base class for the records that the publisher's services exchange with the game. ToString returns a record as it is logged,
/// without secrets.
/// </summary>
public abstract class PelloRecord
{
    /// <summary>Beginning of the logged text, before the values. Empty unless overridden.</summary>
    protected virtual string Head => "";

    /// <summary>Returns the record as it is logged, without secrets.</summary>
    public override string ToString() => $"{{\n{Head}{FormatValues(GetType())}}}";

    /// <summary>
    /// Returns the properties that have a Label as they are logged, one on each line. Only those that the given type itself
    /// declares, not those of its base class.
    /// </summary>
    protected string FormatValues(Type type)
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

/// <summary>Base class for all responses of the publisher's services, with the result code.</summary>
public class PelloBaseResult : PelloRecord
{
    /// <summary>Number of the request that this responds to, one of PelloMethodID.</summary>
    [Label("methodId")] public int MethodId { get; set; }

    /// <summary>0 for success, otherwise one of PelloErrorCode.</summary>
    [Label("retCode")] public int RetCode { get; set; }

    /// <summary>Message that explains RetCode.</summary>
    [Label("retMsg")] public string? RetMsg { get; set; }

    /// <summary>Result code of the channel (such as the sign-in provider) that the SDK has used.</summary>
    [Label("thirdCode")] public int ThirdCode { get; set; }

    /// <summary>Message of the channel (such as the sign-in provider) that the SDK has used.</summary>
    [Label("thirdMsg")] public string? ThirdMsg { get; set; }

    /// <summary>Further data as JSON, whose content depends on the request.</summary>
    [Label("extraJson")] public string? ExtraJson { get; set; }

    /// <summary>The values that all responses have, as one text for the log.</summary>
    protected string Base => $"{{\n{FormatValues(typeof(PelloBaseResult))}}}";

    /// <summary>Beginning of the logged text: the values that all responses have.</summary>
    protected override string Head => $" base:{Base},\n";

    /// <summary>Returns the response as it is logged, without secrets.</summary>
    public override string ToString() => GetType() == typeof(PelloBaseResult) ? Base : base.ToString();
}
