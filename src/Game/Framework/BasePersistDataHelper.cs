namespace Vorlane;

/// <summary>Base class for helpers that store an object as a record of PersistDataManager and restore it.</summary>
public abstract class BasePersistDataHelper<OBJECT, DATA>(OBJECT owner, string datafileName) where DATA : BaseSerializableData
{
    public DataLocation saveLocation = DataLocation.local, loadLocation = DataLocation.local;

    OBJECT kept = owner;

    /// <summary>Creates a helper that stores its record under a new, unique tag.</summary>
    protected BasePersistDataHelper(OBJECT owner) : this(owner, Guid.NewGuid().ToString()) { }
    protected BasePersistDataHelper() : this(default!) { }

    /// <summary>Returns the record to store, or null to store nothing.</summary>
    protected abstract DATA? encoder(OBJECT owner);
    /// <summary>Applies a stored record to its owner. Returns false if that isn't possible.</summary>
    protected abstract bool decoder(DATA data, ref OBJECT owner);

    public void changeOwner(OBJECT owner) => kept = owner;

    /// <summary>Restores the owner from its record. Returns false if there is no record or it can't be applied.</summary>
    public bool loadData()
    {
        if (PersistDataManager.instance.load(datafileName, loadLocation) is DATA data) return decoder(data, ref kept);
        ZLog.error("loadData fail. tag = " + datafileName);
        return false;
    }

    public void saveData()
    {
        if (encoder(kept) is { } data) PersistDataManager.instance.save(datafileName, data, saveLocation);
    }
}
