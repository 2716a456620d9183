namespace Vorlane;

/// What a publisher fills in for his own services: the single record of tables/ServiceConfig.json. What is empty is not in use.
public sealed class ServiceConfig : DataAsset
{
    public static ServiceConfig Current => App.Current.Content.Table("tables/ServiceConfig") as ServiceConfig ?? new();

    /// At the game service. The key is a secret: it stands in no log.
    public long GameID;
    public string GameKey = "", KorraUrl = "", NuvaGameID = "";

    public string ZuvoAppID = "", TaviAppID = "";
    public string ZuvoEntry = "ZuvoEntry"; // the Java class by which the messaging service's SDK is reached
    public string ZuvoPackage = "", TalveraPackage = ""; // how the two apps are known to the system

    /// By the links in agreements: files of content/pages/, or addresses.
    public Dictionary<string, string> Pages = [];

    /// The developers' own: a server for testers' accounts, and a mailbox for logs. Password and code are secrets.
    public string BackendUrl = "", BackendUID = "", BackendPassword = "";
    public MailSettings Mail = new();

    public sealed class MailSettings
    {
        public string Host = "", Account = "", Code = "", Recipient = "";
        public string Sender = ""; // else the account
        public int Port = 587;
    }
}
