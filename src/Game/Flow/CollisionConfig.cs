using System.Text;

namespace Vorlane;

/// <summary>What a collider stands for in the game, e.g. the hero or a sword. CollisionConfig says which types react to each other.</summary>
public enum ColliderType
{
    hero, sword, enemy, enemyWeapon, terrain, gear, enemySkill, obstacle, detector, swordRigidbody, terrainRigidbody, shield, wall, rigidbodyWall,
    gearDamage, element, buffTrigger,
}

/// <summary>
/// Table of which types of colliders react to which others: a row for each type, with a cell for each other type. A may react to
/// B although B doesn't react to A.
/// </summary>
public sealed class CollisionConfig : DataAsset
{
    static readonly string[] kinds = Enum.GetNames<ColliderType>();

    /// <summary>The table as written in content: for each type of collider, the types that it reacts to.</summary>
    public Dictionary<ColliderType, ColliderType[]> meets = [];

    string[]? allTypeNames;
    bool[] matrixArray = [];

    /// <summary>True once init or fill has created the matrix.</summary>
    public bool hasInit { get; private set; }
    /// <summary>Number of rows of the matrix: one for each type of collider.</summary>
    public int rowNum { get; private set; }
    /// <summary>Number of columns of the matrix: one for each type of collider.</summary>
    public int colNum { get; private set; }

    /// <summary>True if a collider of type <c>me</c> reacts to one of type <c>other</c>. The reverse may differ.</summary>
    public bool this[ColliderType me, ColliderType other] => this[(int)me, (int)other];

    /// <summary>
    /// Whether the type of collider with the index row reacts to the one with the index col. Outside of the matrix always false,
    /// and setting does nothing.
    /// </summary>
    public bool this[int row, int col]
    {
        get => isInside(row, col) && matrixArray[row * colNum + col];
        set
        {
            if (isInside(row, col)) matrixArray[row * colNum + col] = value;
        }
    }

    bool isInside(int row, int col) => row >= 0 && col >= 0 && row < rowNum && col < colNum;

    /// <summary>
    /// Creates an empty matrix, in which no type of collider reacts to another. <see cref="fill"/> creates one that follows
    /// <see cref="meets"/>.
    /// </summary>
    public void init() => init(kinds);

    /// <summary>
    /// Creates an empty matrix with a row and a column for each of these names. They stand for types of colliders, but may differ
    /// from those of ColliderType.
    /// </summary>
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

    /// <summary>Creates the matrix and fills it as <see cref="meets"/> says.</summary>
    public void fill()
    {
        init();
        foreach (var (me, others) in meets)
            foreach (var other in others) this[(int)me, (int)other] = true;
    }

    /// <summary>
    /// Resizes the matrix if the number of collider types differs from when it was created. Cells that were set keep their row
    /// and column.
    /// </summary>
    public void refresh()
    {
        if (!nameHasChanged(allTypeNames, kinds)) return;
        var (old, columns) = (matrixArray, colNum);
        layOut(kinds);
        for (int i = 0; i < old.Length; i++)
            if (old[i]) this[i / columns, i % columns] = true;
    }

    /// <summary>Only compares the lengths of two lists of names: returns true if they differ. False if either is null.</summary>
    public static bool nameHasChanged(string[]? oldName, string[]? newName) =>
        oldName is not null && newName is not null && oldName.Length != newName.Length;

    /// <summary>Returns a text that lists all pairs of types in which the first reacts to the second.</summary>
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
