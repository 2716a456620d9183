namespace Vorlane;

/// Keeps what the player has gained in the level, to be shown at its end.
public sealed class CollectionDataJudge : ApplicationSingleton<CollectionDataJudge>
{
    public void RegisterEvents() { }
    public void clearDataCache() { }

    public void killEnemy(BaseEnemy enemy) { }
}
