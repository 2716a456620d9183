namespace Vorlane.Engine;

/// <summary>Keeps its object at a joint of the figure above it, for a claw in a hand or a light on a head.</summary>
[ExecutionOrder(Animate = 2)]
public sealed class JointFollower : Component
{
    [Authored(Main = true)] public string Joint = "";

    /// <summary>Whether the object rotates with the joint.</summary>
    [Authored] public bool Turns = true;

    Figure? figure;
    int joint = -1;

    protected override void Wake()
    {
        figure = Object.GetInParents<Figure>();
        joint = figure?.Joint(Joint) ?? -1;
        if (joint < 0) App.Current.Journal.Error($"'{Object.Name}' finds no joint '{Joint}' above it.");
    }

    // Particles that start when the object is enabled must begin at the joint.
    protected override void OnEnabled() => Animate();

    protected override void Animate()
    {
        if (joint < 0 || !figure.Exists()) return;
        (Object.Position2D, float turn) = figure.JointTransform(joint);
        if (Turns) Object.Rotation = turn;
    }
}
