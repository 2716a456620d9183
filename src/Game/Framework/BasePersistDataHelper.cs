namespace Vorlane;

/// <summary>
/// Base class for helpers that store the data of one object (owner) and restore it. PersistDataManager keeps the data under the
/// tag datafileName.
/// </summary>
public abstract class BasePersistDataHelper<OBJECT, DATA>(OBJECT owner, string datafileName) where DATA : BaseSerializableData
{
    /// <summary>Where saveData writes the data (saveLocation), and from where loadData reads it (loadLocation). By default both use a file.</summary>
    public DataLocation saveLocation = DataLocation.local, loadLocation = DataLocation.local;

    OBJECT kept = owner;

    /// <summary>Creates a helper that stores its record under a new, unique tag.</summary>
    protected BasePersistDataHelper(OBJECT owner) : this(owner, Guid.NewGuid().ToString()) { }

    protected BasePersistDataHelper() : this(default!) { }

    /// <summary>Called by saveData. Returns the data to store for this owner. Null: nothing is stored, and older data stays.</summary>
    protected abstract DATA? encoder(OBJECT owner);

    /// <summary>
    /// Called by loadData. Applies the stored data to the owner, or replaces the owner by another object. Returns false if the
    /// data can't be applied.
    /// </summary>
    protected abstract bool decoder(DATA data, ref OBJECT owner);

    /// <summary>Sets the object whose data is stored and restored from now on. Stores and restores nothing yet.</summary>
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
