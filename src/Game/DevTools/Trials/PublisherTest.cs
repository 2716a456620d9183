using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using Korra;
using Pello;
using Pello.Nuva;
using Skarn;
using Wenro;

namespace Vorlane;

/// <summary>Lets developers call any method of the publisher's services, and shows the log with the responses, which may come later.</summary>
public sealed class PublisherTest : Trial, IQuilletObserver
{
    const BindingFlags Offered = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
    const int MaxLines = 14;
    const float X = 520, Y = 560, Width = 1340, Room = 420, Size = 18;

    static readonly Type[] services =
    [
        typeof(NuvaTools), typeof(NuvaAccount), typeof(NuvaCrash), typeof(NuvaExtend), typeof(NuvaFriend), typeof(NuvaGame), typeof(NuvaGroup),
        typeof(NuvaLBS), typeof(NuvaLogin), typeof(NuvaNotice), typeof(NuvaPush), typeof(NuvaPxView), typeof(NuvaReport), typeof(NuvaSensitive),
        typeof(NuvaWebView), typeof(SkarnCore), typeof(RemoteConfig), typeof(OneTraceService), typeof(SkarnGameLog),
            typeof(SkarnSDKLog), typeof(FizzetAgent),
        typeof(KorraController), typeof(ProfileService), typeof(ExtendService), typeof(IQuillet),
        typeof(SDKService), typeof(NuvaAccountService), typeof(NuvaCrashService), typeof(NuvaExtendService), typeof(NuvaFriendService),
        typeof(NuvaNoticeService), typeof(NuvaPushService), typeof(NuvaReportService), typeof(NuvaToolsService), typeof(NuvaWebViewService),
    ];

    static readonly string[] names = [.. services.Select(static service => service.Name)];

    /// <summary>Receives the entries of the log from the crash SDK.</summary>
    sealed class Listener(ConcurrentQueue<string> lines) : FizzetCallback
    {
        /// <summary>Adds the text of the entry to the lines that are shown.</summary>
        public override void OnApplicationLogCallbackHandler(string condition, string stackTrace, Severity type) => lines.Enqueue(condition);
    }

    readonly ConcurrentQueue<string> lines = []; // any thread may add lines
    readonly TextEdit arguments = new("");
    readonly FizzetCallback listener;
    MethodInfo[] operations = [];
    string[] signatures = [];
    int service, operation;

    public PublisherTest()
    {
        listener = new Listener(lines);
        offer();
    }

    /// <summary>Says how arguments are written: with semicolons between them.</summary>
    public override string StatusText => "Write the arguments with ; between them";

    /// <summary>Subscribes to the log and to the events of the chosen service.</summary>
    protected override void OnEnabled()
    {
        NuvaLog.SetLevel(NuvaLog.Level.Log);
        FizzetAgent.RegisterLogCallback(listener.OnApplicationLogCallbackHandler);
        hear(true);
    }

    /// <summary>Ends the subscriptions.</summary>
    protected override void OnDisabled()
    {
        hear(false);
        FizzetAgent.UnregisterLogCallback(listener.OnApplicationLogCallbackHandler);
        NuvaLog.SetLevel(NuvaLog.Level.Error);
    }

    // Subscribes to all events of the service, since an answer without a listener is logged as an error.
    void hear(bool isOn)
    {
        foreach (var info in services[service].GetEvents())
        {
            if (Delegate.CreateDelegate(info.EventHandlerType!, this, ((Action<object>)tell).Method, throwOnBindFailure: false) is not { } handler)
                continue;
            if (isOn) info.AddEventHandler(instanceOf(services[service]), handler);
            else info.RemoveEventHandler(instanceOf(services[service]), handler);
        }
    }

    static object? instanceOf(Type type) =>
        type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?.GetValue(null);

    // Records of the SDK hide private values themselves.
    void tell(object? result)
    {
        string text = result is null or string or JsonSerializable or PelloRecord ? $"{result}" : SaveJson.Write(result);
        App.Current.Journal.Info($"{NuvaJson.RemoveSecrets(text)}".ReplaceLineEndings(" "));
    }

    void IQuilletObserver.OnFileNotify(int srcID, string eventName, string fileName, int result) => tell($"{eventName} {fileName}: {result}");

    /// <summary>Draws the lists of services and methods, the field for the arguments, and the button that calls the method.</summary>
    public override void Buttons(ImmediateGui gui)
    {
        int next = service;
        if (gui.Choice(ref next, names, Room)) choose(next);
        gui.Choice(ref operation, signatures, Room);
        gui.Field(arguments, Room);
        if (gui.Button("call", Room)) call(operations[operation]);
    }

    void choose(int newService)
    {
        hear(false);
        service = newService;
        hear(true);
        offer();
    }

    void offer()
    {
        operations = [.. services[service].GetMethods(Offered).Where(static offered => !offered.IsSpecialName && !offered.IsGenericMethod
            && !offered.GetParameters().Any(static parameter => parameter.ParameterType.IsByRef)).OrderBy(static offered => offered.Name)];
        signatures = [.. operations.Select(static offered =>
            $"{offered.Name} ({string.Join(", ", offered.GetParameters().Select(static parameter => parameter.Name))})")];
        operation = 0;
    }

    void call(MethodInfo called)
    {
        try
        {
            var parameters = called.GetParameters();
            string[] texts = arguments.Text.Split(';', parameters.Length, StringSplitOptions.TrimEntries);
            object?[] values = [.. parameters.Select((value, i) => read(texts.ElementAtOrDefault(i) ?? "", value.ParameterType))];
            object? result = called.Invoke(instanceOf(services[service]), BindingFlags.DoNotWrapExceptions, null, values, null);
            if (result is IEnumerator<Wait> routine) StartRoutine(routine);
            else if (called.ReturnType != typeof(void)) tell(result);
        }
        catch (Exception fault)
        {
            App.Current.Journal.Warn(fault.Message);
        }
    }

    // Parameters that are left out get an empty object or their default value.
    object? read(string text, Type kind)
    {
        if (kind == typeof(string)) return text;
        if (kind == typeof(byte[])) return Encoding.UTF8.GetBytes(text);
        if (kind == typeof(IQuilletObserver)) return this;
        if (text == "") return kind.IsValueType || kind.GetConstructor([]) is not null ? Activator.CreateInstance(kind) : null;
        return kind.IsAssignableTo(typeof(JsonSerializable)) ? Activator.CreateInstance(kind, text) : SaveJson.Read(text, kind);
    }

    /// <summary>Shows the latest lines of the log.</summary>
    protected override void Update()
    {
        while (lines.Count > MaxLines) lines.TryDequeue(out _);
        if (lines.IsEmpty) return;
        var gui = App.Current.Tools;
        float size = gui.Size;
        gui.Size = Size;
        using (gui.Area(X, Y, Width))
            foreach (string line in lines) gui.Label(line.AsSpan(0, gui.CountFitting(line, Width)));
        gui.Size = size;
    }
}
