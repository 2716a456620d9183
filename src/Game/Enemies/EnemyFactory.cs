namespace Vorlane;

public sealed class EnemyFactory : BaseActorFactory<BaseEnemy, EnemyType>
{
    protected override EnemyType typeOf(BaseEnemy template) => template.getType();
}
