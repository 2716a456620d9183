namespace Vorlane;

/// Shown in the inspector, but not changed there: it counts only when its object begins.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute(string? info = null) : Attribute
{
    public string? Info => info;
}

/// Leaves out what a class has from others and makes nothing of.
[AttributeUsage(AttributeTargets.Class)]
public sealed class HidePropertyInInspectorAttribute(params string[] props) : Attribute
{
    public string[] hiddenProperties => props;
}
