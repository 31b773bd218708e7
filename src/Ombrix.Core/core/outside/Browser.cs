using System.Diagnostics;

namespace Ombrix.Core;

/// <summary>The user's web browser.</summary>
public static class Browser
{
    /// <summary>Shows a page, http or https. False, with a line in the logs, for any other address and where there is no browser.</summary>
    public static bool Open(string address)
    {
        try
        {
            var page = new Uri(address);
            if (page.Scheme is not ("http" or "https")) throw new ArgumentException($"'{page.Scheme}' addresses aren't opened.");

            // The system's opener gets the address as its only argument.
            using var _ = System.Diagnostics.Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception error)
        {
            Logs.errorOnChannelNoReport("Ombrix.Core", "Could not open a web page", error.Message);
            return false;
        }
    }
}
