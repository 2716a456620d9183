namespace Vorlane;

/// <summary>Marks a field that developers see in the Inspector but can't change there, since it is only read when its object starts.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute(string? info = null) : Attribute
{
    /// <summary>A short reason why the field can't be changed, which the Inspector shows after the value. Null: none.</summary>
    public string? Info => info;
}

/// <summary>Hides fields in the developers' Inspector that a class inherits but doesn't use. props: the names of the fields.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HidePropertyInInspectorAttribute(params string[] props) : Attribute
{
    /// <summary>Names of the hidden fields.</summary>
    public string[] hiddenProperties => props;
}
