namespace Vorlane.Engine;

/// <summary>Keeps its object at a joint of the figure above it in the hierarchy, for a claw in a hand or a light on a head.</summary>
[ExecutionOrder(Animate = 2)]
public sealed class JointFollower : Component
{
    /// <summary>Name of the joint in the figure's file.</summary>
    [Authored(Main = true)] public string Joint = "";

    /// <summary>Whether the object rotates with the joint.</summary>
    [Authored] public bool Turns = true;

    Figure? figure;
    int joint = -1;

    /// <summary>Finds the figure above and its joint. Logs an error if there is none.</summary>
    protected override void Wake()
    {
        figure = Object.GetInParents<Figure>();
        joint = figure?.Joint(Joint) ?? -1;
        if (joint < 0) App.Current.Journal.Error($"'{Object.Name}' can't follow the joint '{Joint}': no figure among its parents has it.");
    }

    /// <summary>Moves the object to the joint at once, because particles that start now must begin there.</summary>
    protected override void OnEnabled() => Animate();

    /// <summary>Moves the object to the joint, after the figure has got its pose.</summary>
    protected override void Animate()
    {
        if (joint < 0 || !figure.Exists()) return;
        (Object.Position2D, float turn) = figure.JointTransform(joint);
        if (Turns) Object.Rotation = turn;
    }
}
