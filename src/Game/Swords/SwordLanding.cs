namespace Vorlane;

/// Where a sword is seen: a new one falls out of the sky into the place that it has already, one that
/// sticks trembles and stands in its own way, and several that are held fly in rows along their stroke.
public sealed class SwordLanding : Component
{
    [Authored] readonly float fallTime = .3f, fallHeight = 40;

    /// Seconds by which a new one may be late: they don't all come at once.
    [Authored] readonly float latest = .45f;

    /// How far it quivers, in degrees, how often in a second, and how soon that dies away.
    [Authored] readonly float quiverTurn = 6, quiverPace = 8, quiverLoss = 4.5f;

    /// How deep it may stand: most of even a short blade has to be seen, or one takes it for a stump.
    [Authored] readonly float shallow = .05f, deep = .5f;

    /// How large it looks while it stands: no two were forged alike.
    [Authored] readonly float shortest = .86f, tallest = 1.3f;

    /// By how many degrees the outermost of several that are held is turned.
    [Authored] readonly float fanTurn = 8;

    /// How far from its place a held one may be seen, and how much smaller than a free one: the stroke is what one looks at.
    [Authored] readonly float rowReach = 2.6f, rowSmaller = .14f;

    /// How fast it opens into a fan, and comes out of the ground: 1 takes a second.
    [Authored] readonly float fanPace = 9;

    [Authored] readonly Sprite? look;

    /// Where it breaks the ground, in one of these ways.
    [Authored] readonly Prop? crack;
    [Authored] readonly Picture[] cracks = [];

    [Authored] readonly Trail? streak;      // what it draws through the sky

    Vector3 basePosition;
    Action? onLanded;
    float timeSinceFall = float.PositiveInfinity, timeSinceQuiver = float.PositiveInfinity, rotationOffset, standingRotation, targetDepth, shownDepth, targetSize = 1, shownSize = 1;
    float? standingLean;      // degrees, while it stands; below 0 its hilt is on the right
    Vector2 tipOffset;     // from its tip to where it is seen to stick

    bool isInFormation;
    float formationSlot, formationBlend; // its place among those that are held with it, and how far it has turned to where they point
    float formationAngle;         // there, in degrees
    Vector2 formationPosition, formationOffset; // where it belongs among them, and how far from its own place it is seen

    public bool IsFalling => timeSinceFall < fallTime;
    bool IsQuivering => timeSinceQuiver < 2;

    protected override void Wake()
    {
        basePosition = Object.LocalPosition;
        updateVisual();
    }

    protected override void OnDisabled()
    {
        (onLanded, standingLean, timeSinceFall, timeSinceQuiver) = (null, null, float.PositiveInfinity, float.PositiveInfinity);
        rotationOffset = standingRotation = targetDepth = shownDepth = formationSlot = formationBlend = formationAngle = 0;
        targetSize = shownSize = 1;
        tipOffset = formationOffset = default;
        isInFormation = false;
        updateVisual();
    }

    public void Fall()
    {
        timeSinceFall = -App.Current.Random.Range(0, latest);
        updateVisual();
    }

    /// Several that are held are seen beside each other instead of across. place: from -1 to 1; row: where in the world.
    public void ShowInFormation(float slot, Vector2 direction, Vector2 position)
    {
        (formationSlot, isInFormation, this.formationPosition) = (slot, true, position);
        if (direction != default) this.formationAngle = MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;
    }

    public void LeaveFormation() => (formationSlot, isInFormation) = (0, false);

    /// At once, or when it has come down.
    public void WhenLanded(Action action)
    {
        if (IsFalling) onLanded = action;
        else action();
    }

    public void Quiver() => timeSinceQuiver = 0;

    /// Is seen to stand in this place of the surface, and to lean. In degrees.
    public void Stand(Vector2 surface, float lean)
    {
        streak?.Clear(); // it would hang in the air beside the hilt
        rotationOffset = formationBlend = shownDepth = 0; // how it was seen in the air would else be counted to its place
        formationOffset = default;
        updateVisual();
        tipOffset = surface - Object.Position2D;
        standingLean = lean;
        rotationOffset = standingRotation = lean - MathF.IEEERemainder(Object.Rotation + 90, 360);
        shownDepth = targetDepth = App.Current.CosmeticRandom.Range(shallow, deep);
        shownSize = targetSize = App.Current.CosmeticRandom.Range(shortest, tallest);
        updateVisual();
        if (crack is null) return;
        crack.Picture = App.Current.CosmeticRandom.Pick(cracks);
        crack.Object.Active = true;
        (crack.Object.Position2D, crack.Object.Rotation) = (surface, 0);
    }

    /// Degrees between it and one that would stand at x; none where their hilts would meet.
    public float LeanDifferenceTo(float x, float lean)
    {
        const float maxDistance = 6, hiltHeight = 2.5f, minHiltGap = .5f;
        if (standingLean is not { } ownLean || Math.Abs(x - GroundX) is var distance && distance > maxDistance) return float.PositiveInfinity;
        float approachOfHilts = (MathF.Sin(lean * MathF.PI / 180) - MathF.Sin(ownLean * MathF.PI / 180)) * hiltHeight * Math.Sign(x - GroundX);
        return distance - approachOfHilts < minHiltGap ? 0 : Math.Abs(lean - ownLean);
    }

    public void LeaveGround()
    {
        standingRotation = targetDepth = 0;
        targetSize = 1;
        standingLean = null;
        tipOffset = default;
        updateVisual();
        crack?.Object.Active = false;
    }

    /// Where it is seen to go into the ground.
    public float GroundX => Object.Position2D.X - shownDepth * Object.Right.X;

    protected override void Animate()
    {
        float targetRotation = formationSlot * fanTurn + standingRotation;
        if (!IsFalling && !IsQuivering && rotationOffset == targetRotation && shownDepth == targetDepth && shownSize == targetSize && formationBlend == 0 && !isInFormation) return;
        formationBlend = approach(formationBlend, isInFormation ? 1 : 0, .01f);
        rotationOffset = approach(rotationOffset, targetRotation, .1f);
        formationOffset = Vector2.Lerp(formationOffset, isInFormation ? offsetToFormation : default, Math.Min(fanPace * Time.Delta, 1)); // rows close up without a leap
        if (!isInFormation && formationBlend == 0) formationOffset = default;
        shownDepth = approach(shownDepth, targetDepth, .01f);
        shownSize = approach(shownSize, targetSize, .01f);
        timeSinceFall += Time.Delta;
        timeSinceQuiver += Time.Delta;
        updateVisual();
        if (IsFalling || onLanded is not { } action) return;
        onLanded = null;
        action();
    }

    float approach(float value, float target, float snapDistance) =>
        Math.Abs(target - value) < snapDistance ? target : float.Lerp(value, target, Math.Min(fanPace * Time.Delta, 1));

    /// Degrees from where it points to where all do. There is no leap where it flies the other way: then there are fewer again.
    float angleToFormation
    {
        get
        {
            const float fullTurnUpTo = 140;
            float angle = MathF.IEEERemainder(formationAngle - (Object.Parent?.Rotation ?? 0), 360);
            return angle * Math.Min(1, (180 - Math.Abs(angle)) / (180 - fullTurnUpTo));
        }
    }

    Vector2 offsetToFormation
    {
        get
        {
            var offset = formationPosition - (Object.Parent?.Position2D ?? formationPosition);
            return offset * Math.Min(1, rowReach / Math.Max(offset.Length(), .01f));
        }
    }

    void updateVisual()
    {
        float heightAbove = IsFalling ? Math.Min(1 - timeSinceFall / fallTime, 1) * fallHeight : 0, rotation = formationBlend * angleToFormation;
        Object.LocalPosition = new(MathUtil.rotateByAngle(new(basePosition.X - heightAbove, basePosition.Y), rotation), basePosition.Z); // about its middle
        Object.LocalScale = new(shownSize - rowSmaller * formationBlend);
        if (formationOffset != default) Object.Position2D += formationOffset;
        if (look is not null) look.SeenTo = shownDepth > 0 ? -(look.Object.LocalPosition.X + shownDepth) / look.Object.LocalScale.X : float.PositiveInfinity;
        streak?.Follows = IsFalling;
        Object.LocalRotation = rotationOffset + rotation
            + (IsQuivering ? quiverTurn * MathF.Exp(-timeSinceQuiver * quiverLoss) * MathF.Sin(timeSinceQuiver * quiverPace * MathF.Tau) : 0);
        if (tipOffset != default || shownDepth != 0) Object.Position2D = Object.ToWorld(new(shownDepth, 0)) + tipOffset;
    }
}
