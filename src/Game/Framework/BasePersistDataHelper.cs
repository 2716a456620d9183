namespace Vorlane;

/// Carries what an owner wants kept into a record and back.
public abstract class BasePersistDataHelper<OBJECT, DATA>(OBJECT owner, string datafileName) where DATA : BaseSerializableData
{
    public DataLocation saveLocation = DataLocation.local, loadLocation = DataLocation.local;

    OBJECT kept = owner;

    /// Under a tag that nothing else has.
    protected BasePersistDataHelper(OBJECT owner) : this(owner, Guid.NewGuid().ToString()) { }
    protected BasePersistDataHelper() : this(default!) { }

    protected abstract DATA? encoder(OBJECT owner);
    protected abstract bool decoder(DATA data, ref OBJECT owner);

    public void changeOwner(OBJECT owner) => kept = owner;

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
