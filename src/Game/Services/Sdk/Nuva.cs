namespace Skarn.Nuva;

/// <summary>Starts the publisher's mobile SDK, and sets how much it logs. Other classes, such as NuvaLogin, call its functions.</summary>
public static class Nuva
{
    /// <summary>File name of the SDK's native module, without its extension.</summary>
    public const string LibName = "NuvaEngineAdapter";

    sealed class State
    {
        /// <summary>initialized: whether Init was called. isDebug: whether the SDK logs everything, not only errors.</summary>
        public bool initialized, isDebug = true;

        /// <summary>Holds the handlers of InitRetEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaBaseRet> init = new();
    }

    static State state => App.Current.Shared<State>();

    /// <summary>True (the default) if the SDK logs everything, false if only errors. Has an effect only before Init.</summary>
    public static bool isDebug { get => state.isDebug; set => state.isDebug = value; }

    /// <summary>Raised when the native module has started or failed to start.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> InitRetEvent
    {
        add => state.init.Received += value;
        remove => state.init.Received -= value;
    }

    /// <summary>
    /// Starts the SDK on the first call. Later calls do nothing, even if the start has failed. Don't also call
    /// UnionAdapterAPI.Init, which would start the SDK a second time.
    /// </summary>
    public static void Init()
    {
        if (state.initialized) return;
        state.initialized = true;
        Start();
    }

    /// <summary>Starts the SDK. The caller has to make sure that this happens only once.</summary>
    internal static void Start()
    {
        NuvaLog.SetLevel(isDebug ? NuvaLog.Level.Log : NuvaLog.Level.Error);
        NuvaMessageCenter.Instance.Init();
        NuvaCrash.InitCrash();
        NuvaLog.Log("Nuva initialed !");
    }

    /// <summary>Decodes the SDK's response to its start and raises InitRetEvent with it. Does nothing if the event has no handlers.</summary>
    public static void OnInitRet(string? json)
    {
        NuvaLog.LogResponse("OnInitRet json= ", json);
        if (!state.init.HasHandlers)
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
