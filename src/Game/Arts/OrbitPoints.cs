namespace Vorlane;

/// <summary>
/// 32 points in different directions around a centre, at random distances from it. Used to spread things around the centre:
/// points that are taken one after the other are far apart. LayOut sets the centre and the range of the distances.
/// </summary>
public sealed class OrbitPoints
{
    /// <summary>The number of points.</summary>
    public const int SECTOR_NUM = 32;
    const int Opposite = SECTOR_NUM / 2;

    readonly Vector2[] pointPos = new Vector2[SECTOR_NUM];
    uint sectorBitmap;
    int lastIdx, curSectorInterval;

    /// <summary>
    /// Places all 32 points around a centre, each at a random distance from it. radiusRange: the minimum (X) and maximum (Y) of
    /// that distance, as shares of maxRadius. Points that TakePoint has handed out stay taken.
    /// </summary>
    public void LayOut(Vector2 center, float maxRadius, Vector2 radiusRange)
    {
        for (int i = 0; i < SECTOR_NUM; i++)
            pointPos[i] = center + MathUtil.rotateByAngle(Vector2.UnitY, i * 360f / SECTOR_NUM)
                * App.Current.Random.Range(radiusRange.X, radiusRange.Y) * maxRadius;
    }

    /// <summary>
    /// Takes a free point and returns its position in the world, shifted at random by up to one world unit. The point is usually
    /// opposite the last one. When all 32 are taken, the next call frees them first.
    /// </summary>
    public Vector2 TakePoint()
    {
        int index = TakeSector();
        var angle = App.Current.Random.Range(0, MathF.Tau);
        return pointPos[index] + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(App.Current.Random.Unit);
    }

    /// <summary>
    /// Takes a free point, usually opposite the last one, and returns its index from 0 to 31. When all are taken, the next call
    /// frees them first.
    /// </summary>
    public int TakeSector()
    {
        if (sectorBitmap is 0 or uint.MaxValue)
        {
            ZLog.log("清空");
            (sectorBitmap, lastIdx, curSectorInterval) = (0, 0, Opposite);
        }
        int index = (lastIdx + Opposite) % SECTOR_NUM;
        if (isTaken(index)) index = search();
        else ZLog.log("分配到对面");
        sectorBitmap |= 1u << index;
        lastIdx = index;
        ZLog.log($"分配：{index}(interval={curSectorInterval}, bitmap={sectorBitmap:b})");
        return index;
    }

    /// <summary>Returns true if TakePoint or TakeSector has handed out the point with this index.</summary>
    public bool isTaken(int index) => (sectorBitmap >> index & 1) != 0;

    // Searches in steps that are halved as long as no point is free at them. There is always a free one, since a full circle was cleared before.
    int search()
    {
        for (; ; curSectorInterval /= 2)
            for (int i = 0; i < SECTOR_NUM; i += curSectorInterval)
            {
                if (isTaken(i)) continue;
                ZLog.log($"{i}没被占用");
                return i;
            }
    }
}
