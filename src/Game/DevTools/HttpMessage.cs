using System.Text.Json;

namespace Vorlane;

/// <summary>
/// Connects to the developers' own server, which stores the progress of testers. It has nothing to do with players' accounts and
/// saves. Sends nothing if ServiceConfig.BackendUrl is empty.
/// </summary>
public sealed class HttpMessage : ApplicationSingleton<HttpMessage>
{
    /// <summary>Kinds of requests to the server. The name in lower case is the end of the request's URL, for example "login".</summary>
    public enum RouteType { Login, Logout, GetData, SetData, ModifyData }

    /// <summary>Result codes of the server.</summary>
    public enum RetCode { SUCCESS, FAILED }

    const string Record = "LevelProgressData";

    readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(15) };

    /// <summary>The latest message for testers: usually the last response of the server, or an error.</summary>
    public string LastMessage { get; private set; } = "";

    void log(string text)
    {
        LastMessage = text;
        App.Current.Journal.Info(text);
    }

    /// <summary>Closes the connection to the server.</summary>
    protected override void OnDestroyed()
    {
        client.Dispose();
        base.OnDestroyed();
    }

    /// <summary>
    /// Signs a tester in. The response arrives later in <see cref="LastMessage"/>. Sends nothing if ServiceConfig.BackendUrl is
    /// empty.
    /// </summary>
    public void SendUserLogin(string uid, string pwd) => send(RouteType.Login, null, ("UID", uid), ("Password", pwd));

    /// <summary>Signs the tester out. Sends nothing if ServiceConfig.BackendUrl is empty.</summary>
    public void SendUserLogout() => send(RouteType.Logout);

    /// <summary>Stores the tester's progress, which is JSON, on the server. Sends nothing if ServiceConfig.BackendUrl is empty.</summary>
    public void SendSaveLevelData(string record) => send(RouteType.SetData, null, ("DataName", Record), ("Data", record));

    /// <summary>
    /// Requests the tester's progress from the server. When it arrives, it replaces the one in UserManager. Sends nothing if
    /// ServiceConfig.BackendUrl is empty.
    /// </summary>
    public void SendLoadLevelData() => send(RouteType.GetData, UserManager.Instance.SetLevelProgressDataFromServer, ("DataName", Record));

    void send(RouteType route, Action<string>? callback = null, params (string Key, string Value)[] form) =>
        StartRoutine(Post(route, callback, form));

    IEnumerator<Wait> Post(RouteType route, Action<string>? callback, (string Key, string Value)[] form)
    {
        string server = ServiceConfig.Current.BackendUrl;
        if (server.Length == 0)
        {
            LastMessage = "No development server is configured.";
            App.Current.Journal.Warn(LastMessage);
            yield break;
        }
        string url = server + route.ToString().ToLowerInvariant();
        log("url:" + url);
        var response = ask(url, new FormUrlEncodedContent(form.Select(static field => KeyValuePair.Create(field.Key, field.Value))));
        yield return Wait.Until(() => response.IsCompleted);
        if (response.IsCompletedSuccessfully) take(response.Result, callback);
        else log(response.Exception?.InnerException?.Message ?? "The server hasn't responded.");
    }

    async Task<string> ask(string url, FormUrlEncodedContent form)
    {
        using var response = await client.PostAsync(url, form);
        return await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }

    void take(string text, Action<string>? callback)
    {
        log(text);
        using var response = JsonDocument.Parse(text);
        log("RetCode : " + (RetCode)response.RootElement.GetProperty("resCode").GetInt32());
        if (response.RootElement.GetProperty("data").GetString() is not { } data) return;
        log("Response data: " + data);
        callback?.Invoke(data);
    }
}
