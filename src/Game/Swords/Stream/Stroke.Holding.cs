using static Vorlane.SwordStream;

namespace Vorlane;

// The part of Stroke that pulls held swords to their places on the line, and lets the first one duplicate itself.
public sealed partial class Stroke
{
    const float PushTime = .2f, PushStep = 5;

    /// <summary>
    /// Height above the ground at which swords are held, in units, because they would hit it while they circle. A heavy sword
    /// that points upwards also needs room for its hilt.
    /// </summary>
    const float GroundClearance = 2.4f, HiltClearance = 1.5f;

    SwordCatchInfo? splittingSword;
    float splitTime;

    /// <summary>How close the first held sword is to splitting into several, from 0 to 1.</summary>
    public float splitProgress { get; private set; }

    // ---- pulling

    /// <summary>Pulls all held swords to their places on the line, and turns them to their targets. Called in each physics step.</summary>
    public void pullHeldSwords()
    {
        Vector2 centre = default;
        for (int i = 0; i < heldCount; i++)
        {
            var held = catchSwordSet[i];
            held.updateGroundState();
            float hilt = held.sword.type == SwordType.heavySword ? HiltClearance * held.upwardAim : 0;
            pull(held, keepAboveGround(line.positionAt(held.catchToStreamStartDist), GroundClearance + hilt));
            centre += held.sword.Object.Position2D / heldCount;
        }
        int next = 0;
        foreach (var (target, num) in aim.swordsPerTarget)
            for (int i = 0; i < num && next < heldCount; i++) aimHeldSword(next++, target.getAimPos().AsVector2(), centre);
        var strokeDirection = line.head - line[line.segmentCount];
        for (; next < heldCount; next++)
        {
            var position = catchSwordSet[next].sword.Object.Position2D;
            aimHeldSword(next, position + strokeDirection, position);
        }
    }

    // Swords with the same target are shown side by side behind the finger, although their bodies circle.
    void aimHeldSword(int index, Vector2 target, Vector2 from)
    {
        var held = catchSwordSet[index];
        turnToward(held, target);
        held.sword.showInFormation(heldCount < 2 ? 0 : 2f * index / (heldCount - 1) - 1, target - from, formationPosition(rankOf(index)));
    }

    /// <summary>
    /// Returns how many of the held swords are closer to the finger. In this order they don't cross on their way into formation.
    /// </summary>
    int rankOf(int index)
    {
        int rank = 0;
        float own = catchSwordSet[index].catchToStreamStartDist;
        for (int i = 0; i < heldCount; i++)
            if (catchSwordSet[i].catchToStreamStartDist is var other && (other < own || other == own && i < index)) rank++;
        return rank;
    }

    /// <summary>
    /// Returns where the sword of this rank is shown: above and below the stroke by turns, but not near the finger. If the stroke
    /// is short, the rows continue behind its tail.
    /// </summary>
    Vector2 formationPosition(int rank)
    {
        const float freeHeadPart = .4f, minSpacing = 1, sideOffset = 1.1f, step = .3f;
        float distance = freeHeadPart * line.length + rank * Math.Max((1 - freeHeadPart) * line.length / Math.Max(heldCount - 1, 1), minSpacing);
        float distanceOnLine = Math.Min(distance, line.length);
        var position = line.positionAt(line.flexLength + distanceOnLine);
        var direction = line.positionAt(line.flexLength + distanceOnLine - step) - position;
        direction = direction == default ? Vector2.UnitX : Vector2.Normalize(direction);
        position -= (distance - distanceOnLine) * direction;
        var side = new Vector2(-direction.Y, direction.X) * (direction.X < 0 ? -sideOffset : sideOffset);
        Vector2 above = keepAboveGround(position + side), below = position - side;
        if (rank % 2 == 0) return above;
        return keepAboveGround(below) == below ? below : above + new Vector2(0, sideOffset); // no room below: a second row above
    }

    static Vector2 keepAboveGround(Vector2 position, float clearance = GroundClearance) =>
        TerrainBlockManager.blockBelow(position + new Vector2(0, clearance), 2 * clearance, out var ground) is null
            ? position : position with { Y = Math.Max(position.Y, ground.Y + clearance) };

    /// <summary>Turns a sword towards its target, or along the stroke, so that the player sees where it will fly.</summary>
    static void turnToward(SwordCatchInfo held, Vector2 target)
    {
        const float stiffness = 30, damping = 4;
        var (sword, blade) = (held.sword, held.sword.SwordBody);
        var toTarget = target - sword.Object.Position2D;
        if (toTarget.LengthSquared() < 1) return;
        held.upwardAim = Math.Max(toTarget.Y / toTarget.Length(), 0);
        float angle = MathF.IEEERemainder(MathF.Atan2(toTarget.Y, toTarget.X) * 180 / MathF.PI - sword.Object.Rotation, 360);
        blade.AddTorque((stiffness * angle - damping * blade.AngularVelocity) * MathF.PI / 180);
    }

    void pull(SwordCatchInfo held, Vector2 target)
    {
        var sword = held.sword;
        var settings = stream.settingsFor(sword);
        float scale = settings == config ? 1 : config.heavyCatchLightSwordForceScale;
        var offset = target - sword.getBodyPos().AsVector2();
        float ratio = Math.Min(offset.Length() / settings.calcuMaxDist, 1);
        float crowd = heldCount < 2 ? 0 : heldCount / (float)settings.duplicateCap;

        sword.setMaxSpeed(scale * settings.maxSpeed * adjust(settings.retainSpeedRatio, ratio, 1));
        var force = held.circleVec * adjust(settings.retainCircleVecRatio, ratio, crowd);
        if (offset != default) force += Vector2.Normalize(offset) * settings.maxForce * adjust(settings.retainForceRatio, ratio, 1);
        sword.drag(offset, force * scale + getSplitPush(held));
        held.circleVec = MathUtil.rotateByAngle(held.circleVec, -held.circleAngleStep);
    }

    /// <summary>
    /// Returns the fraction of a force or speed that is used at this relative distance from the sword's position, from 0 to 1.
    /// </summary>
    float adjust(float minimum, float distRatio, float extra) =>
        ((1 - minimum) * stream.adjustCurve.At(distRatio) + minimum) * stream.adjustCurve.At(Math.Clamp(extra, 0, 1));

    static Vector2 getSplitPush(SwordCatchInfo held)
    {
        var push = held.duplicateSuccessForce;
        if (push != default && (held.duplicateSuccessCurWait += Time.Delta) >= PushTime) held.duplicateSuccessForce = default;
        return push;
    }

    // ---- splitting

    void splitUpdate()
    {
        splitProgress = 0;
        if (heldCount == 0 || splittingSword is not null && continueSplit(splittingSword)) return;
        splittingSword = config.canDuplicate && heldCount < config.duplicateCap ? catchSwordSet[0] : null;
        splitTime = 0;
    }

    bool continueSplit(SwordCatchInfo held)
    {
        if (heldCount >= config.duplicateCap)
        {
            held.sword.setDivideDegree(0);
            catchingHandlerSet.Clear();
            return false;
        }
        float limit = config.duplicateLimitSecondArray[heldCount - 1];
        splitTime += Time.Delta;
        if (splitTime > limit)
        {
            split(held);
            return false;
        }
        held.sword.setDivideDegree(splitProgress = splitTime / limit);
        return true;
    }

    void split(SwordCatchInfo held)
    {
        held.sword.setDivideDegree(0);
        held.sword.playDivideAppearVfx();
        int num = Math.Min(config.duplicateCap - heldCount, config.everySwordDuplicateNum), first = heldCount;
        for (int i = 0; i < num; i++)
        {
            if (game.swordManager.cloneSword(held.sword) is not { } clone) continue;
            clone.catchDirectly(CatchPower, Sword.Holder.Hero);
            addSword(clone, App.Current.Random.Range(0, line.length));
            clone.playDivideAppearVfx();
        }
        pushApart(held, first);
    }

    // Swords are pushed apart in pairs. The original only takes part if the number of new swords is odd.
    void pushApart(SwordCatchInfo held, int firstClone)
    {
        var speed = held.sword.getSpeed();
        if (speed == default) speed = Vector2.UnitX;
        int clones = heldCount - firstClone;
        for (int i = clones % 2 == 0 ? 1 : 0, turn = 0; i <= clones; i++, turn++)
        {
            var pushed = i == 0 ? held : catchSwordSet[firstClone + i - 1];
            pushed.sword.setSpeed(held.sword.getSpeed());
            pushed.duplicateSuccessForce = MathUtil.rotateByAngle(Vector2.Normalize(speed), turn % 2 == 0 ? -90 : 90) * PushStep * (turn / 2 + 1);
            pushed.duplicateSuccessCurWait = 0;
        }
    }
}
