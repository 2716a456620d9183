using System.Text;

namespace Vorlane;

/// <summary>What a collider stands for in the game, e.g. the hero or a sword.</summary>
public enum ColliderType
{
    hero, sword, enemy, enemyWeapon, terrain, gear, enemySkill, obstacle, detector, swordRigidbody, terrainRigidbody, shield, wall, rigidbodyWall,
    gearDamage, element, buffTrigger,
}

/// <summary>
/// Table of which types of colliders react to which others: a row for each type, with a cell for each other type. The table need not be
/// symmetric.
/// </summary>
public sealed class CollisionConfig : DataAsset
{
    static readonly string[] kinds = Enum.GetNames<ColliderType>();

    /// <summary>The table as written in content: for each type of collider, the types that it reacts to.</summary>
    public Dictionary<ColliderType, ColliderType[]> meets = [];

    string[]? allTypeNames;
    bool[] matrixArray = [];

    /// <summary>True once the matrix has been laid out.</summary>
    public bool hasInit { get; private set; }
    public int rowNum { get; private set; }
    public int colNum { get; private set; }

    /// <summary>True if a collider of type <c>me</c> reacts to one of type <c>other</c>.</summary>
    public bool this[ColliderType me, ColliderType other] => this[(int)me, (int)other];

    /// <summary>A cell of the matrix. Cells outside of the matrix are false, and setting them does nothing.</summary>
    public bool this[int row, int col]
    {
        get => isInside(row, col) && matrixArray[row * colNum + col];
        set
        {
            if (isInside(row, col)) matrixArray[row * colNum + col] = value;
        }
    }

    bool isInside(int row, int col) => row >= 0 && col >= 0 && row < rowNum && col < colNum;

    /// <summary>Lays out an empty matrix for all types of colliders.</summary>
    public void init() => init(kinds);

    /// <summary>Lays out an empty matrix for the given types, which may differ from today's.</summary>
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

    /// <summary>Builds the matrix from <see cref="meets"/>.</summary>
    public void fill()
    {
        init();
        foreach (var (me, others) in meets)
            foreach (var other in others) this[(int)me, (int)other] = true;
    }

    /// <summary>Resizes the matrix after types of colliders were added or removed. Cells that were set keep their row and column.</summary>
    public void refresh()
    {
        if (!nameHasChanged(allTypeNames, kinds)) return;
        var (old, columns) = (matrixArray, colNum);
        layOut(kinds);
        for (int i = 0; i < old.Length; i++)
            if (old[i]) this[i / columns, i % columns] = true;
    }

    /// <summary>Returns true if both lists exist and differ in length. Renamed types don't count as a change.</summary>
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
