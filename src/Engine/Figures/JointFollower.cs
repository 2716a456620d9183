namespace Vorlane.Engine;

/// Keeps its object on a joint of the figure above it: a claw in a hand, a light on a head.
[ExecutionOrder(Animate = 2)]
public sealed class JointFollower : Component
{
    [Authored(Main = true)] public string Joint = "";
    [Authored] public bool Turns = true;

    Figure? figure;
    int joint = -1;

    protected override void Wake()
    {
        figure = Object.GetInParents<Figure>();
        joint = figure?.Joint(Joint) ?? -1;
        if (joint < 0) App.Current.Journal.Error($"'{Object.Name}' finds no joint '{Joint}' above it.");
    }

    /// Sparks that fly as soon as they are shown begin at the joint, too.
    protected override void OnEnabled() => Animate();

    protected override void Animate()
    {
        if (joint < 0 || !figure.Exists()) return;
        (Object.Position2D, float turn) = figure.JointPlace(joint);
        if (Turns) Object.Rotation = turn;
    }
}
