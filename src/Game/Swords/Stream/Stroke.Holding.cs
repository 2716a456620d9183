using static Vorlane.SwordStream;

namespace Vorlane;

/// Held swords are pulled to their places on the stroke and circle them. The first one splits again and again.
public sealed partial class Stroke
{
    const float PushTime = .2f, PushStep = 5;

    /// How high over the ground swords are held, also where the line lies along it: as they circle they would fall back into it.
    /// A heavy one that turns upwards needs room for its hilt as well.
    const float Clear = 2.4f, Hilt = 1.5f;

    SwordCatchInfo? splitting;
    float splitTime;

    /// How near the first sword is to splitting.
    public float splitDegree { get; private set; }

    // ---- pulling

    /// In each physics step.
    public void holdUpdate()
    {
        Vector2 middle = default;
        for (int i = 0; i < heldNum; i++)
        {
            var held = catchSwordSet[i];
            held.comeOut();
            float hilt = held.sword.type == SwordType.heavySword ? Hilt * held.rise : 0;
            pull(held, overGround(line.placeAt(held.catchToStreamStartDist), Clear + hilt));
            middle += held.sword.Object.Position2D / heldNum;
        }
        int next = 0;
        foreach (var (target, num) in aim.shares)
            for (int i = 0; i < num && next < heldNum; i++) point(next++, target.getAimPos().AsVector2(), middle);
        var ahead = line.head - line[line.segmentNum];
        for (; next < heldNum; next++)
        {
            var place = catchSwordSet[next].sword.Object.Position2D;
            point(next, place + ahead, place);
        }
    }

    /// What goes the same way is seen side by side along the tail, however it circles.
    void point(int index, Vector2 target, Vector2 from)
    {
        var held = catchSwordSet[index];
        lean(held, target);
        held.sword.fanOut(heldNum < 2 ? 0 : 2f * index / (heldNum - 1) - 1, target - from, rowPlace(rankOf(index)));
    }

    /// How many are held before it on the stroke. They don't cross on their way into the rows.
    int rankOf(int index)
    {
        int rank = 0;
        float own = catchSwordSet[index].catchToStreamStartDist;
        for (int i = 0; i < heldNum; i++)
            if (catchSwordSet[i].catchToStreamStartDist is var other && (other < own || other == own && i < index)) rank++;
        return rank;
    }

    /// By turns over and under the stroke, so that its head stays bare; behind its tail, too, where it is short.
    Vector2 rowPlace(int rank)
    {
        const float bare = .4f, closest = 1, apart = 1.1f, step = .3f;
        float behind = bare * line.length + rank * Math.Max((1 - bare) * line.length / Math.Max(heldNum - 1, 1), closest);
        float onLine = Math.Min(behind, line.length);
        Vector2 place = line.placeAt(line.flexLength + onLine), way = line.placeAt(line.flexLength + onLine - step) - place;
        way = way == default ? Vector2.UnitX : Vector2.Normalize(way);
        place -= (behind - onLine) * way;
        var up = new Vector2(-way.Y, way.X) * (way.X < 0 ? -apart : apart);
        Vector2 over = overGround(place + up), under = place - up;
        if (rank % 2 == 0) return over;
        return overGround(under) == under ? under : over + new Vector2(0, apart); // no room below: a row above the other
    }

    static Vector2 overGround(Vector2 place, float clear = Clear) =>
        TerrainBlockManager.blockBelow(place + new Vector2(0, clear), 2 * clear, out var ground) is null
            ? place : place with { Y = Math.Max(place.Y, ground.Y + clear) };

    /// Turns a sword to what it will be sent at, so that one sees it before letting go; without a target, along the stroke.
    static void lean(SwordCatchInfo held, Vector2 target)
    {
        const float stiffness = 30, damping = 4;
        var (sword, blade) = (held.sword, held.sword.SwordBody);
        var way = target - sword.Object.Position2D;
        if (way.LengthSquared() < 1) return;
        held.rise = Math.Max(way.Y / way.Length(), 0);
        float turn = MathF.IEEERemainder(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - sword.Object.Rotation, 360);
        blade.AddTorque((stiffness * turn - damping * blade.AngularVelocity) * MathF.PI / 180);
    }

    void pull(SwordCatchInfo held, Vector2 place)
    {
        var sword = held.sword;
        var settings = stream.settingsFor(sword);
        float scale = settings == config ? 1 : config.heavyCatchLightSwordForceScale;
        var way = place - sword.getBodyPos().AsVector2();
        float ratio = Math.Min(way.Length() / settings.calcuMaxDist, 1);
        float crowd = heldNum < 2 ? 0 : heldNum / (float)settings.duplicateCap;

        sword.setMaxSpeed(scale * settings.maxSpeed * adjust(settings.retainSpeedRatio, ratio, 1));
        var force = held.circleVec * adjust(settings.retainCircleVecRatio, ratio, crowd);
        if (way != default) force += Vector2.Normalize(way) * settings.maxForce * adjust(settings.retainForceRatio, ratio, 1);
        sword.drag(way, force * scale + pushOf(held));
        held.circleVec = MathUtil.rotateByAngle(held.circleVec, -held.circleAngleStep);
    }

    /// How much of a force or speed is used at this distance from the place; what is retained is used everywhere.
    float adjust(float retain, float distRatio, float extra) =>
        ((1 - retain) * stream.adjustCurve.At(distRatio) + retain) * stream.adjustCurve.At(Math.Clamp(extra, 0, 1));

    static Vector2 pushOf(SwordCatchInfo held)
    {
        var push = held.duplicateSuccessForce;
        if (push != default && (held.duplicateSuccessCurWait += Time.Delta) >= PushTime) held.duplicateSuccessForce = default;
        return push;
    }

    // ---- splitting

    void splitUpdate()
    {
        splitDegree = 0;
        if (heldNum == 0 || splitting is not null && isStillSplitting(splitting)) return;
        splitting = config.canDuplicate && heldNum < config.duplicateCap ? catchSwordSet[0] : null;
        splitTime = 0;
    }

    bool isStillSplitting(SwordCatchInfo held)
    {
        if (heldNum >= config.duplicateCap)
        {
            held.sword.setDivideDegree(0);
            catchingHandlerSet.Clear();
            return false;
        }
        float limit = config.duplicateLimitSecondArray[heldNum - 1];
        splitTime += Time.Delta;
        if (splitTime > limit)
        {
            split(held);
            return false;
        }
        held.sword.setDivideDegree(splitDegree = splitTime / limit);
        return true;
    }

    void split(SwordCatchInfo held)
    {
        held.sword.setDivideDegree(0);
        held.sword.playDivideAppearVfx();
        int num = Math.Min(config.duplicateCap - heldNum, config.everySwordDuplicateNum), first = heldNum;
        for (int i = 0; i < num; i++)
        {
            if (game.swordManager.cloneSword(held.sword) is not { } clone) continue;
            clone.catchDirectly(Power, Sword.Holder.Hero);
            hold(clone, App.Current.Random.Range(0, line.length));
            clone.playDivideAppearVfx();
        }
        pushApart(held, first);
    }

    /// In mirrored pairs, so the old one takes part only when the number of new ones is odd.
    void pushApart(SwordCatchInfo held, int firstClone)
    {
        var speed = held.sword.getSpeed();
        if (speed == default) speed = Vector2.UnitX;
        int clones = heldNum - firstClone;
        for (int i = clones % 2 == 0 ? 1 : 0, turn = 0; i <= clones; i++, turn++)
        {
            var pushed = i == 0 ? held : catchSwordSet[firstClone + i - 1];
            pushed.sword.setSpeed(held.sword.getSpeed());
            pushed.duplicateSuccessForce = MathUtil.rotateByAngle(Vector2.Normalize(speed), turn % 2 == 0 ? -90 : 90) * PushStep * (turn / 2 + 1);
            pushed.duplicateSuccessCurWait = 0;
        }
    }
}
