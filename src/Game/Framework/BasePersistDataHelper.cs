namespace Vorlane;

/// <summary>
/// Base class for helpers that store the data of one object (owner) in PersistDataManager under the tag datafileName, and restore
/// it.
/// </summary>
public abstract class BasePersistDataHelper<OBJECT, DATA>(OBJECT owner, string datafileName) where DATA : BaseSerializableData
{
    /// <summary>Where the data is written to and read from: in memory or in a file. By default both in a file.</summary>
    public DataLocation saveLocation = DataLocation.local, loadLocation = DataLocation.local;

    OBJECT kept = owner;

    /// <summary>Creates a helper that stores its record under a new, unique tag.</summary>
    protected BasePersistDataHelper(OBJECT owner) : this(owner, Guid.NewGuid().ToString()) { }

    protected BasePersistDataHelper() : this(default!) { }

    /// <summary>Returns the data to store for this owner. Null: nothing is stored.</summary>
    protected abstract DATA? encoder(OBJECT owner);

    /// <summary>Applies stored data to the owner, which may also be replaced. Returns false if that isn't possible.</summary>
    protected abstract bool decoder(DATA data, ref OBJECT owner);

    /// <summary>Sets the object whose data is stored and restored from now on.</summary>
    public void changeOwner(OBJECT owner) => kept = owner;

    /// <summary>Restores the owner from its stored data. Returns false if there is none or it can't be applied.</summary>
    public bool loadData()
    {
        if (PersistDataManager.instance.load(datafileName, loadLocation) is DATA data) return decoder(data, ref kept);
        ZLog.error("loadData fail. tag = " + datafileName);
        return false;
    }

    /// <summary>Stores the data of the owner.</summary>
    public void saveData()
    {
        if (encoder(kept) is { } data) PersistDataManager.instance.save(datafileName, data, saveLocation);
    }
}
