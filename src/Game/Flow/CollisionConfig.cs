using System.Text;

namespace Vorlane;

public enum ColliderType
{
    hero, sword, enemy, enemyWeapon, terrain, gear, enemySkill, obstacle, detector, swordRigidbody, terrainRigidbody, shield, wall, rigidbodyWall,
    gearDamage, element, buffTrigger,
}

/// Who asks about whom: a row for each kind of collider, with a cell for each that it may touch. It need not be symmetric.
public sealed class CollisionConfig : DataAsset
{
    static readonly string[] kinds = Enum.GetNames<ColliderType>();

    /// The rows as they are written: each with the kinds that it may touch.
    public Dictionary<ColliderType, ColliderType[]> meets = [];

    string[]? allTypeNames;
    bool[] matrixArray = [];

    public bool hasInit { get; private set; }
    public int rowNum { get; private set; }
    public int colNum { get; private set; }

    public bool this[ColliderType me, ColliderType other] => this[(int)me, (int)other];

    /// Cells outside of the matrix are empty, and stay so.
    public bool this[int row, int col]
    {
        get => isInside(row, col) && matrixArray[row * colNum + col];
        set
        {
            if (isInside(row, col)) matrixArray[row * colNum + col] = value;
        }
    }

    bool isInside(int row, int col) => row >= 0 && col >= 0 && row < rowNum && col < colNum;

    public void init() => init(kinds);

    /// Lays out an empty matrix, here also for kinds that are no longer those of today.
    internal void init(string[] names)
    {
        App.Current.Journal.Info("CollisionConfig init");
        hasInit = true;
        layOut(names);
    }

    void layOut(string[] names)
    {
        (allTypeNames, rowNum, colNum) = (names, names.Length, names.Length);
        matrixArray = new bool[rowNum * colNum];
    }

    /// From what is written.
    public void fill()
    {
        init();
        foreach (var (me, others) in meets)
            foreach (var other in others) this[(int)me, (int)other] = true;
    }

    /// Kinds were added or taken away: what was set keeps its row and column.
    public void refresh()
    {
        if (!nameHasChanged(allTypeNames, kinds)) return;
        var (old, columns) = (matrixArray, colNum);
        layOut(kinds);
        for (int i = 0; i < old.Length; i++)
            if (old[i]) this[i / columns, i % columns] = true;
    }

    public static bool nameHasChanged(string[]? oldName, string[]? newName) =>
        oldName is not null && newName is not null && oldName.Length != newName.Length;

    public override string ToString()
    {
        var text = new StringBuilder($"Collision Config [row={rowNum},col={colNum}] \n\n");
        for (int row = 0; row < rowNum; row++)
        {
            for (int col = 0; col < colNum; col++)
                if (this[row, col]) text.Append($"{allTypeNames![row]} <==> {allTypeNames[col]},  \n");
            text.Append('\n');
        }
        return text.ToString();
    }
}
