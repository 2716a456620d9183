namespace Vorlane;

public sealed class UIStoryPanel : HubPage;
