namespace Vorlane;

/// <summary>
/// Animates the image of a sword: new swords fall from the sky, stuck ones quiver and stand in the ground, and held ones fly in
/// formation along the stroke. Only the image moves, not the physics bodies that hit others.
/// </summary>
public sealed class SwordLanding : Component
{
    [Authored] readonly float fallTime = .3f, fallHeight = 40;

    /// <summary>Greatest delay of a fall, in seconds. It is random, so that new swords don't land all at once.</summary>
    [Authored] readonly float latest = .45f;

    /// <summary>How a sword quivers after the impact: amplitude in degrees, oscillations per second, and decay per second.</summary>
    [Authored] readonly float quiverTurn = 6, quiverPace = 8, quiverLoss = 4.5f;

    /// <summary>Range of the depth at which a sword stands in the ground, in units. Most of even a short blade must stay visible.</summary>
    [Authored] readonly float shallow = .05f, deep = .5f;

    /// <summary>Range of the size of a standing sword. It is random, so that swords don't look the same.</summary>
    [Authored] readonly float shortest = .86f, tallest = 1.3f;

    /// <summary>Degrees by which the outermost sword of a formation is turned.</summary>
    [Authored] readonly float fanTurn = 8;

    /// <summary>
    /// Greatest distance between a held sword and where it is shown, in units, and the fraction by which it is shown smaller, so
    /// that the stroke stands out.
    /// </summary>
    [Authored] readonly float rowReach = 2.6f, rowSmaller = .14f;

    /// <summary>
    /// How fast the sword moves into formation and out of the ground. At 9, it covers 15 % of the remaining distance in each
    /// frame.
    /// </summary>
    [Authored] readonly float fanPace = 9;

    [Authored] readonly Sprite? look;

    /// <summary>The crack in the ground where the sword stands, with one of these sprites.</summary>
    [Authored] readonly Prop? crack;
    [Authored] readonly ImageAsset[] cracks = [];

    [Authored] readonly Trail? streak; // drawn while the sword falls

    Vector3 basePosition;
    Action? onLanded;
    float timeSinceFall = float.PositiveInfinity, timeSinceQuiver = float.PositiveInfinity;
    float rotationOffset, standingRotation, targetDepth, shownDepth, targetSize = 1, shownSize = 1;
    float? standingLean; // in degrees, null unless the sword stands; below 0 the hilt is on the right
    Vector2 tipOffset; // from the sword's position to where it is shown to enter the ground

    bool isInFormation;
    float formationSlot, formationBlend; // place in the formation, from -1 to 1, and how far the sword has joined it, from 0 to 1
    float formationAngle; // direction of the formation, in degrees
    Vector2 formationPosition, formationOffset; // where the sword belongs in the world, and its current offset from its own position

    /// <summary>True while the sword is shown falling from the sky.</summary>
    public bool IsFalling => timeSinceFall < fallTime;
    bool IsQuivering => timeSinceQuiver < 2;

    /// <summary>Stores the normal position of the sword's image, to which it returns after each animation.</summary>
    protected override void Wake()
    {
        basePosition = Object.LocalPosition;
        updateVisual();
    }

    /// <summary>Resets the visuals, because the sword returns to the pool.</summary>
    protected override void OnDisabled()
    {
        (onLanded, standingLean, timeSinceFall, timeSinceQuiver) = (null, null, float.PositiveInfinity, float.PositiveInfinity);
        rotationOffset = standingRotation = targetDepth = shownDepth = formationSlot = formationBlend = formationAngle = 0;
        targetSize = shownSize = 1;
        tipOffset = formationOffset = default;
        isInFormation = false;
        updateVisual();
    }

    /// <summary>Shows the sword falling from the sky, after a short random delay. The sword itself is already where it lands.</summary>
    public void Fall()
    {
        timeSinceFall = -App.Current.Random.Range(0, latest);
        updateVisual();
    }

    /// <summary>
    /// Shows the sword in formation with others. slot: its place from one end (-1) to the other (1). direction: where all of them
    /// point. position: where the sword is shown.
    /// </summary>
    public void ShowInFormation(float slot, Vector2 direction, Vector2 position)
    {
        (formationSlot, isInFormation, formationPosition) = (slot, true, position);
        if (direction != default) formationAngle = MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;
    }

    /// <summary>
    /// Ends what ShowInFormation has started: the sword is no longer shown in a row with others, and its visuals return smoothly
    /// to its body.
    /// </summary>
    public void LeaveFormation() => (formationSlot, isInFormation) = (0, false);

    /// <summary>Calls the action when the sword has landed, or at once if it isn't falling. Replaces an action that still waits.</summary>
    public void WhenLanded(Action action)
    {
        if (IsFalling) onLanded = action;
        else action();
    }

    /// <summary>Shows the sword quivering for two seconds, as after an impact in the ground.</summary>
    public void Quiver() => timeSinceQuiver = 0;

    /// <summary>
    /// Shows the sword standing at this point of the surface. lean is its angle from upright in degrees, negative if the hilt is
    /// on the right.
    /// </summary>
    public void Stand(Vector2 surface, float lean)
    {
        streak?.Clear(); // otherwise the trail would stay in the air beside the hilt
        // Otherwise the offsets of the flight would be added to the position on the ground.
        rotationOffset = formationBlend = shownDepth = 0;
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

    /// <summary>
    /// Returns how differently this sword and another one lean in the ground, in degrees. 0 if their hilts would touch, infinity
    /// if they are far apart. x: position of the other sword. lean: its angle from upright, in degrees.
    /// </summary>
    public float LeanDifferenceTo(float x, float lean)
    {
        const float maxDistance = 6, hiltHeight = 2.5f, minHiltGap = .5f;
        if (standingLean is not { } ownLean || Math.Abs(x - GroundX) is var distance && distance > maxDistance) return float.PositiveInfinity;
        float approachOfHilts = (MathF.Sin(lean * MathF.PI / 180) - MathF.Sin(ownLean * MathF.PI / 180)) * hiltHeight * Math.Sign(x - GroundX);
        return distance - approachOfHilts < minHiltGap ? 0 : Math.Abs(lean - ownLean);
    }

    /// <summary>Ends the upright pose and hides the crack in the ground.</summary>
    public void LeaveGround()
    {
        standingRotation = targetDepth = 0;
        targetSize = 1;
        standingLean = null;
        tipOffset = default;
        updateVisual();
        crack?.Object.Active = false;
    }

    /// <summary>X coordinate in the world at which the image of a stuck sword enters the ground.</summary>
    public float GroundX => Object.Position2D.X - shownDepth * Object.Right.X;

    /// <summary>Moves the visuals one frame further, and calls the action of WhenLanded after the fall.</summary>
    protected override void Animate()
    {
        float targetRotation = formationSlot * fanTurn + standingRotation;
        bool isSettled = rotationOffset == targetRotation && shownDepth == targetDepth && shownSize == targetSize;
        if (!IsFalling && !IsQuivering && isSettled && formationBlend == 0 && !isInFormation) return;
        formationBlend = approach(formationBlend, isInFormation ? 1 : 0, .01f);
        rotationOffset = approach(rotationOffset, targetRotation, .1f);
        // The rows close up smoothly.
        formationOffset = Vector2.Lerp(formationOffset, isInFormation ? offsetToFormation : default, Math.Min(fanPace * Time.Delta, 1));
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

    /// <summary>
    /// Degrees from the direction of the sword to that of the formation. Smaller again for swords that fly the opposite way, so
    /// that they don't flip.
    /// </summary>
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
        // Rotates around the centre of the sword.
        Object.LocalPosition = new(MathUtil.rotateByAngle(new(basePosition.X - heightAbove, basePosition.Y), rotation), basePosition.Z);
        Object.LocalScale = new(shownSize - rowSmaller * formationBlend);
        if (formationOffset != default) Object.Position2D += formationOffset;
        if (look is not null)
            look.MaxVisibleX = shownDepth > 0 ? -(look.Object.LocalPosition.X + shownDepth) / look.Object.LocalScale.X : float.PositiveInfinity;
        streak?.Follows = IsFalling;
        Object.LocalRotation = rotationOffset + rotation
            + (IsQuivering ? quiverTurn * MathF.Exp(-timeSinceQuiver * quiverLoss) * MathF.Sin(timeSinceQuiver * quiverPace * MathF.Tau) : 0);
        if (tipOffset != default || shownDepth != 0) Object.Position2D = Object.ToWorld(new(shownDepth, 0)) + tipOffset;
    }
}
