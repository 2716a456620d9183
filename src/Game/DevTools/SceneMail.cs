using System.Net;
using System.Net.Mail;

namespace Vorlane;

/// <summary>
/// Mails a file to the developers, from the account in ServiceConfig.Mail. The game stands still until the mail is sent, for up
/// to 20 seconds.
/// </summary>
public static class SceneMail
{
    const int MaxMilliseconds = 20_000;

    /// <summary>Mails the file with this path as an attachment. Throws if that fails. If no mail server is configured, only logs a warning.</summary>
    public static void SendEmail(string path)
    {
        var settings = ServiceConfig.Current.Mail;
        if (settings.Host.Length == 0)
        {
            App.Current.Journal.Warn("No mail server is configured.");
            return;
        }
        using var mail = new MailMessage(settings.Sender.Length > 0 ? settings.Sender : settings.Account, settings.Recipient,
            "iOS Log Mail", "iOS日志");
        mail.Attachments.Add(new Attachment(path));
        using var client = new SmtpClient(settings.Host, settings.Port)
        {
            EnableSsl = true, Timeout = MaxMilliseconds, Credentials = new NetworkCredential(settings.Account, settings.Code),
        };
        client.Send(mail);
        App.Current.Journal.Info("success");
    }
}
