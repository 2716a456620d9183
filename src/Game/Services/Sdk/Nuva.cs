namespace Skarn.Nuva;

/// Starts the publisher's mobile SDK.
public static class Nuva
{
    public const string LibName = "NuvaEngineAdapter";

    sealed class State
    {
        public bool initialized, isDebug = true;
        public readonly NuvaEvent<NuvaBaseRet> init = new();
    }

    static State state => App.Current.Shared<State>();

    /// Whether the SDK tells the journal more than its errors; to be chosen before the start.
    public static bool isDebug { get => state.isDebug; set => state.isDebug = value; }

    public static event OnNuvaRetEventHandler<NuvaBaseRet> InitRetEvent { add => state.init.Heard += value; remove => state.init.Heard -= value; }

    /// Only once: a start that fails is not tried again.
    public static void Init()
    {
        if (state.initialized) return;
        state.initialized = true;
        Start();
    }

    /// For those who see to it themselves that it happens once.
    internal static void Start()
    {
        NuvaLog.SetLevel(isDebug ? NuvaLog.Level.Log : NuvaLog.Level.Error);
        NuvaMessageCenter.Instance.Init();
        NuvaCrash.InitCrash();
        NuvaLog.Log("Nuva initialed !");
    }

    public static void OnInitRet(string? json)
    {
        NuvaLog.LogAnswer("OnInitRet json= ", json);
        if (!state.init.HasListeners)
        {
            NuvaLog.Log("No callback for InitRetEvent !");
            return;
        }
        var ret = new NuvaBaseRet(json);
        try
        {
            state.init.Raise(ret);
        }
        catch (Exception fault)
        {
            NuvaLog.LogError("OnInitRet failed：" + fault.StackTrace);
        }
    }
}
