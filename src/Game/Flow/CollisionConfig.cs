using System.Text;

namespace Vorlane;

/// <summary>What a collider stands for in the game, e.g. the hero or a sword. CollisionConfig says which types react to each other.</summary>
public enum ColliderType
{
    hero, sword, enemy, enemyWeapon, terrain, gear, enemySkill, obstacle, detector, swordRigidbody, terrainRigidbody, shield, wall, rigidbodyWall,
    gearDamage, element, buffTrigger,
}

/// <summary>
/// A matrix that says which types of colliders react to which others: it has a row for each type, with a cell for each other
/// type. A may react to B although B doesn't react to A.
/// </summary>
public sealed class CollisionConfig : DataAsset
{
    static readonly string[] kinds = Enum.GetNames<ColliderType>();

    /// <summary>The table as written in content: for each type of collider, the types that it reacts to.</summary>
    public Dictionary<ColliderType, ColliderType[]> meets = [];

    string[]? allTypeNames;
    bool[] matrixArray = [];

    /// <summary>True once the matrix has been created, by init or fill.</summary>
    public bool hasInit { get; private set; }

    /// <summary>Number of rows of the matrix: one for each type of collider.</summary>
    public int rowNum { get; private set; }

    /// <summary>Number of columns of the matrix: one for each type of collider.</summary>
    public int colNum { get; private set; }

    /// <summary>True if colliders of the first type react to those of the second. The reverse may differ.</summary>
    public bool this[ColliderType me, ColliderType other] => this[(int)me, (int)other];

    /// <summary>
    /// True if the type with the index row reacts to the type with the index col. Always false outside of the matrix, where
    /// setting has no effect.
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

    /// <summary>Creates an empty matrix: no type of collider reacts to another. For a filled matrix, call <see cref="fill"/> instead.</summary>
    public void init() => init(kinds);

    /// <summary>Creates an empty matrix, with a row and a column for each of these names of collider types.</summary>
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

    /// <summary>Creates the matrix from <see cref="meets"/>, the table in content.</summary>
    public void fill()
    {
        init();
        foreach (var (me, others) in meets)
            foreach (var other in others) this[(int)me, (int)other] = true;
    }

    /// <summary>
    /// Adapts the size of the matrix, if the number of collider types has changed since it was created. Keeps all cells that were
    /// set.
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
