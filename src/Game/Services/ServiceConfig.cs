namespace Vorlane;

/// <summary>The publisher's services: ids, keys and addresses from tables/ServiceConfig.json. Services with empty values aren't used.</summary>
public sealed class ServiceConfig : DataAsset
{
    /// <summary>The configuration from tables/ServiceConfig.json, or an empty one if that is missing.</summary>
    public static ServiceConfig Current => App.Current.Content.FindTable("tables/ServiceConfig") as ServiceConfig ?? new();

    /// <summary>Id of the game at the game service.</summary>
    public long GameID;

    /// <summary>
    /// GameKey and KorraUrl: the game's secret key and the address at the game service; never log the key. NuvaGameID: the game's
    /// id at the mobile SDK.
    /// </summary>
    public string GameKey = "", KorraUrl = "", NuvaGameID = "";

    /// <summary>The game's ids at the sign-in channels Zuvo (ZuvoAppID) and Talvera (TaviAppID).</summary>
    public string ZuvoAppID = "", TaviAppID = "";

    /// <summary>Name of the Java class through which the SDK of the messaging app Zuvo is called.</summary>
    public string ZuvoEntry = "ZuvoEntry";

    /// <summary>Package names of the apps Zuvo and Talvera, by which the game checks whether they are installed.</summary>
    public string ZuvoPackage = "", TalveraPackage = "";

    /// <summary>
    /// Web pages behind the links in agreements. The key is the link's id; the value is the name of a file in content/pages/ or a
    /// web address.
    /// </summary>
    public Dictionary<string, string> Pages = [];

    /// <summary>Server for testers' accounts, with the user name and the password that its login panel suggests. The password is secret.</summary>
    public string BackendUrl = "", BackendUID = "", BackendPassword = "";

    /// <summary>The mail server and account through which log files are sent to the developers.</summary>
    public MailSettings Mail = new();

    /// <summary>An SMTP server, the account on it and the recipient of the mails. Code is the account's password and must not be logged.</summary>
    public sealed class MailSettings
    {
        /// <summary>
        /// Host is the address of the server, Account the account there, Code the account's password (which must not be logged),
        /// Recipient the address to which the mails go.
        /// </summary>
        public string Host = "", Account = "", Code = "", Recipient = "";

        /// <summary>Address that the mails name as their sender. If empty, Account is used.</summary>
        public string Sender = "";

        /// <summary>Port of the mail server.</summary>
        public int Port = 587;
    }
}
