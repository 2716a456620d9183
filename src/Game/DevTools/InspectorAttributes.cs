namespace Vorlane;

/// <summary>Shows a field in the inspector, but doesn't let developers change it there, since it is only read when its object starts.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute(string? info = null) : Attribute
{
    /// <summary>Why the field can't be changed. The inspector shows this text after the value. Null: no text.</summary>
    public string? Info => info;
}

/// <summary>Hides inherited fields in the inspector that the class doesn't use.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HidePropertyInInspectorAttribute(params string[] props) : Attribute
{
    /// <summary>Names of the hidden fields.</summary>
    public string[] hiddenProperties => props;
}
