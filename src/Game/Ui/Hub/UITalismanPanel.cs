namespace Vorlane;

public sealed class UITalismanPanel : HubPage;
