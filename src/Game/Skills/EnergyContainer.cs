namespace Vorlane;

/// <summary>
/// The hero's energy balls, with which she pays for skills. In fights they hang in a row beside her, with pale placeholders for
/// missing ones, and the front ball is used first. Outside of fights a single ball of light follows her.
/// </summary>
public sealed class EnergyContainer : Component
{
    const float Gap = .8f;

    [Authored] int maxEnergyNum = -1;
    [Authored] readonly ObjectPooler _EnergyItemPooler = null!; // on the same object
    [Authored] readonly Prefab emptyPlace = null!;
    [Authored] SpringJoint followBall = null!;
    [Authored] VFXActor ballAppear = null!, ballIdle = null!, ballDisAppear = null!;
    [Authored] SceneObject ballTail = null!;

    readonly List<EnergyItem> energyItems = [];
    readonly List<SceneObject> emptyPlaces = []; // from the top; only those without a ball are visible
    bool isBallSeen;

    static Hero hero => GamePlay.instance!.hero!;

    /// <summary>
    /// Maximum number of energy balls. -1 until the player has unlocked sword souls: before that, there are no balls, and skills
    /// that cost energy can't be used.
    /// </summary>
    public int MaxEnergyNum => maxEnergyNum;

    /// <summary>Number of energy balls that the hero has now.</summary>
    public int CurrentEnergyNum => energyItems.Count;

    /// <summary>True during fights and parkour sections, while the row of balls is shown.</summary>
    public bool IsBattleState { get; private set; } = true;

    /// <summary>Returns the energy balls in the row, the front one first. This is the container's own list, not a copy: don't change it.</summary>
    public List<EnergyItem> getEnergyItemsList() => energyItems;

    /// <summary>Sets the maximum number of energy balls to its default, and shows the ball of light that follows the hero.</summary>
    public void init()
    {
        maxEnergyNum = ConfigManager.Instance.CommonConfig.DefaultEnergyMaxNum;
        activeFollowSoul();
        SwitchState(false);
    }

    /// <summary>Removes all energy balls.</summary>
    public void clear()
    {
        for (int i = energyItems.Count - 1; i >= 0; i--) giveBack(energyItems[i]);
        energyItems.Clear();
    }

    /// <summary>Sets the maximum number of balls. Balls beyond it stay in the row.</summary>
    public void SetMaxEnergyNum(int max)
    {
        maxEnergyNum = max;
        showEmptyPlaces();
    }

    // ---- row of balls

    /// <summary>
    /// Fills the row for a new fight, or after the hero's revival. She gets CommonConfig.InitEnergyNum balls and expEnergyNum
    /// more, but no more than the maximum. Old balls are removed.
    /// </summary>
    public void InitItem(int expEnergyNum)
    {
        clear();
        int num = Math.Min(expEnergyNum + ConfigManager.Instance.CommonConfig.InitEnergyNum, maxEnergyNum);
        for (int i = 0; i < num; i++) tryAddItem();
        sortItem();
    }

    /// <summary>Adds a ball to the end of the row, unless the maximum is reached.</summary>
    public void addEnergyItem()
    {
        if (tryAddItem()) sortItem();
    }

    bool tryAddItem()
    {
        if (energyItems.Count >= maxEnergyNum || _EnergyItemPooler.GetPooledObject() is not { } ball) return false;
        ball.Active = true;
        ball.SetParent(hero.energyContainerPos, keepWorldTransform: false);
        ball.Right = Vector2.UnitX;
        var item = ball.Get<EnergyItem>()!;
        item.appear(removeOneItem);
        energyItems.Add(item);
        return true;
    }

    /// <summary>
    /// Removes num balls from the front of the row and returns true. Outside of fights, or if there are too few, removes none and
    /// returns false.
    /// </summary>
    public bool tryConsumeEnergy(int num)
    {
        if (!IsBattleState || energyItems.Count < num) return false;
        for (int i = 0; i < num; i++) removeOneItem(energyItems[0]);
        return true;
    }

    /// <summary>
    /// Lets a stroke catch an energy ball: calls tryCatch for one ball after the other, until it returns true. Returns whether a
    /// ball was caught. Always false outside of fights.
    /// </summary>
    public bool tryCatchSwordFromEnergy(tryCatchSword tryCatch)
    {
        if (!IsBattleState || maxEnergyNum < 0) return false;
        foreach (var item in energyItems)
            if (tryCatch(item)) return true;
        return false;
    }

    void removeOneItem(EnergyItem ball)
    {
        energyItems.Remove(ball);
        giveBack(ball);
        sortItem();
    }

    // The ball's object stays active, because its last light still fades.
    void giveBack(EnergyItem ball)
    {
        ball.dispose();
        ball.Object.SetParent(Object);
        _EnergyItemPooler.ReturnPooledObject(ball.Object);
    }

    void sortItem()
    {
        for (int i = 0; i < energyItems.Count; i++) energyItems[i].moveToPos(0, -Gap * i);
        showEmptyPlaces();
    }

    void showEmptyPlaces()
    {
        while (emptyPlaces.Count < maxEnergyNum) emptyPlaces.Add(emptyPlace.Spawn(hero.energyContainerPos, new(0, -Gap * emptyPlaces.Count, 0)));
        for (int i = 0; i < emptyPlaces.Count; i++) emptyPlaces[i].Active = i >= energyItems.Count && i < maxEnergyNum;
    }

    // ---- in fights and outside of them

    /// <summary>
    /// Called when a fight begins (enable is true) or ends (enable is false). During the fight, the row of energy balls is
    /// visible. Afterwards, a single ball of light follows the hero instead. Doesn't change the number of energy balls.
    /// </summary>
    public void SwitchState(bool enable)
    {
        if (IsBattleState == enable) return;
        IsBattleState = enable;
        hero.energyContainerPos.Active = enable;
        if (enable) hero.energyContainerPos.Position2D = hero.ballFollowPos.Position2D;
        setFollowBallVisiable(!enable);
    }

    void activeFollowSoul()
    {
        followBall.Object.Active = true;
        followBall.Object.Position2D = hero.ballFollowPos.Position2D;
        followBall.To = hero.ballFollowPos;
        foreach (var effect in (ReadOnlySpan<VFXActor>)[ballAppear, ballIdle, ballDisAppear]) effect.init();
    }

    /// <summary>Shows or hides the ball of light that follows the hero outside of fights.</summary>
    public void setFollowBallVisiable(bool visible)
    {
        if (isBallSeen == visible) return;
        isBallSeen = visible;
        ballTail.Active = visible;
        (visible ? ballAppear : ballDisAppear).playOnce(1, null, false);
        if (visible) ballIdle.playLoop(0, null, false);
        else ballIdle.stop();
    }

    /// <summary>
    /// Moves the ball of light that follows the hero outside of fights back to her at once. The method's name calls this ball a
    /// sword soul. It isn't one of the energy balls.
    /// </summary>
    public void resetSwordSoulPos() => followBall.Object.Position2D = hero.ballFollowPos.Position2D - Vector2.UnitY;
}
