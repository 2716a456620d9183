namespace Vorlane;

/// <summary>
/// Shows a crosshair around each target at which the player aims with a stroke, with one pointer for each sword that it will get.
/// Shows none while the finger is exactly on a target.
/// </summary>
[ExecutionOrder(LateUpdate = 190)] // Runs after the actors have moved, but before the camera follows them.
public sealed class ActorCrosshairManager : Component
{
    [Authored] readonly Prefab<ActorCrosshair> _ActorCrosshairTemplate = null!;
    [Authored] readonly ObjectPooler _PointerPooler = null!;

    readonly List<ActorCrosshair> freeCrosshair = [], usedCrosshair = [];
    readonly Dictionary<BaseActor, int> noTargets = [];
    float crosshairAnimDuration;

    /// <summary>Sets how many seconds each crosshair takes to close around its target when it appears. 0 uses the length of the animation.</summary>
    public void SetCrosshairAnimDuration(float duration) => crosshairAnimDuration = duration;

    /// <summary>
    /// Shows a crosshair around each target of the current stroke, and hides all others. If the finger is exactly on a target,
    /// hides all.
    /// </summary>
    protected override void LateUpdate() => refreshCrosshairs();

    /// <summary>
    /// Shows a crosshair around each target of the current stroke, and hides all others. If the finger is exactly on a target,
    /// hides all. Runs in every frame; call it directly if new crosshairs are needed at once.
    /// </summary>
    public void refreshCrosshairs()
    {
        var stream = GamePlay.instance?.heroSkillManager?.curSkill as SwordStream;
        // If the finger is exactly on a target, SwordStreamClickView shows a crosshair at the finger instead.
        var aimed = stream is { isDrawing: true, IsAimOne: false } ? stream.AimActorDict : noTargets;
        for (int i = usedCrosshair.Count - 1; i >= 0; i--)
            if (!aimed.ContainsKey(usedCrosshair[i].actor!)) release(i);
        bool isFirst = true;
        foreach (var (actor, num) in aimed)
        {
            if (actor.Exists() && actor.hasInit) show(getCrosshair(actor), num, actor.getAimPos().AsVector2(), isFirst);
            else NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelDebug, "ActorCrosshair2", StringHelper.Format("{0} is null || unint", actor));
            isFirst = false;
        }
    }

    void show(ActorCrosshair crosshair, int num, Vector2 position, bool isFirst)
    {
        if (!IsDying(crosshair.actor!)) crosshair.UpdateCrosshair(num, position, crosshairAnimDuration, isFirst);
        else
        {
            crosshair.Hide();
            crosshair.Object.Position2D = position;
        }
    }

    /// <summary>Returns true if the actor is an enemy that was defeated. Strokes may still aim at it, but it gets no crosshair.</summary>
    public static bool IsDying(BaseActor actor) => actor is BaseEnemy { isDefeated: true };

    void release(int index)
    {
        var crosshair = usedCrosshair[index];
        crosshair.Hide();
        usedCrosshair.RemoveAt(index);
        freeCrosshair.Add(crosshair);
    }

    ActorCrosshair? findCrosshair(BaseActor actor)
    {
        foreach (var crosshair in usedCrosshair)
            if (crosshair.actor == actor) return crosshair;
        return null;
    }

    ActorCrosshair getCrosshair(BaseActor actor)
    {
        if (findCrosshair(actor) is { } shown) return shown;
        if (freeCrosshair.Count == 0) freeCrosshair.Add(_ActorCrosshairTemplate.Spawn(Object));
        var crosshair = freeCrosshair[^1];
        freeCrosshair.RemoveAt(freeCrosshair.Count - 1);
        crosshair.actor = actor;
        usedCrosshair.Add(crosshair);
        return crosshair;
    }

    /// <summary>
    /// Returns a random world position in the upper right quarter of the actor's crosshair, so that not all swords fly to the
    /// same point. If the actor has no crosshair, logs an error and returns the actor's getAimPos.
    /// </summary>
    public Vector2 GetAimRandomPointByActor(BaseActor baseActor)
    {
        if (findCrosshair(baseActor) is { } crosshair) return crosshair.GetRandomAimPoint();
        App.Current.Journal.Error(StringHelper.Format("找不到{0}的准心！检查Update时机!", baseActor.Object.Name));
        return baseActor.getAimPos().AsVector2();
    }

    // ---- pointers

    /// <summary>
    /// Takes a pointer (the mark for one sword) from the pool, or creates one. The caller activates it, and returns it with
    /// RemovePointerToPool.
    /// </summary>
    public SceneObject GetPointer() => _PointerPooler.GetPooledObject()!;

    /// <summary>Hides a pointer (the mark for one sword) and returns it to the pool.</summary>
    public void RemovePointerToPool(SceneObject pointer)
    {
        pointer.Active = false;
        pointer.SetParent(Object);
        _PointerPooler.ReturnPooledObject(pointer);
    }
}
