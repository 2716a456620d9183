using System.Globalization;

namespace Vorlane;

/// Keeps copies of one template: the one that came last goes first. Who returns an object has switched it off before.
public sealed class ObjectPooler : Component
{
    [Authored(Main = true)] public Template? PooledTemplate;
    [Authored] public int InitSize;
    [Authored] public bool WillGrow = true;

    readonly List<SceneObject> pooledObjects = [];

    /// Asked to add objects when there are none left and no new ones may be made.
    public event Action<ObjectPooler>? OnOutOfObjects;

    protected override void Start()
    {
        for (int i = 0; i < InitSize && PooledTemplate is not null; i++)
        {
            var copy = make(PooledTemplate);
            copy.Name = string.Create(CultureInfo.InvariantCulture, $"{copy.Name}-{i}");
            copy.Active = false;
            ReturnPooledObject(copy);
        }
    }

    public SceneObject? GetPooledObject()
    {
        if (Take(last: true) is { } waiting && waiting.Exists()) return waiting;
        if (WillGrow && PooledTemplate is not null) return make(PooledTemplate);
        OnOutOfObjects?.Invoke(this);
        return Take(last: false);
    }

    /// Wherever the template was laid out, a copy begins here.
    internal SceneObject make(Template template)
    {
        var copy = template.Spawn(Object);
        copy.Reset();
        return copy;
    }

    SceneObject? Take(bool last)
    {
        if (pooledObjects.Count == 0) return null;
        int index = last ? pooledObjects.Count - 1 : 0;
        var taken = pooledObjects[index];
        pooledObjects.RemoveAt(index);
        return taken;
    }

    public void ReturnPooledObject(SceneObject pooledObj) => pooledObjects.Add(pooledObj);
    public void AddPooledObject(SceneObject pooledObj) => ReturnPooledObject(pooledObj);
}
