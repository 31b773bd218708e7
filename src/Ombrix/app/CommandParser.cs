using System.Text;
using Ombrix.Maths.Serializers.JsonSerializer;

namespace Ombrix.Product;

/// <summary>
/// What a launcher can tell the running program: a JSON array with a command and its arguments, with paths of files to open,
/// or with a link, "ombrix://" and a list of commands in Base64.
/// </summary>
public static class CommandParser
{
    private const string Channel = "Commands";
    private const string LinkStart = "ombrix://";

    private const string Usage =
        "Usage: ombrix-launcher [command] \n" +
        " help - display this help\n" +
        " open file_to_open - open a file in Ombrix\n" +
        " join room_name - join a room";

    private static readonly Dictionary<string, Delegates.Function<string, List<string>>> s_Commands = new()
    {
        ["help"] = Help,
        ["open"] = Open,
        ["join"] = Join,
    };

    /// <summary>Runs the message's commands and returns the answer.</summary>
    public static string Parse(string text)
    {
        try
        {
            var items = Serializer.Instance.DeserializeFromString<List<object?>>(text)!.ConvertAll(static item => (string)item!);
            if (LinkToCommandJson(items[0], out var commands)) return RunAll((List<object?>)commands["commands"]!);
            if (s_Commands.TryGetValue(items[0].ToLowerInvariant(), out var command)) return command(items[1..]);
            return File.exists(items[0]) ? Open(items) : Help(items);
        }
        catch (Exception error)
        {
            Logs.errorOnChannelNoReport(Channel, "error on parsing arguments", error);
            return "Error while parsing arguments";
        }
    }

    /// <summary>Reads what a link holds. False when the text is no link, or one that can't be read.</summary>
    public static bool LinkToCommandJson(string link, out Dictionary<string, object?> commands)
    {
        commands = [];
        if (!link.StartsWith(LinkStart, StringComparison.Ordinal)) return false;

        // Base64 comes in fours. On its way a link may have gained one character, such as a slash at the end.
        string body = link[LinkStart.Length..];
        body = body[..((body.Length + 2) / 4 * 4)];
        try
        {
            string json = Encoding.UTF8.GetString(Convert.FromBase64String(body));
            commands = Serializer.Instance.DeserializeFromString<Dictionary<string, object?>>(json)!;
            return true;
        }
        catch (Exception error)
        {
            Logs.error(error);
            return false;
        }
    }

    // Each command is an object with one member: its name and its argument.
    private static string RunAll(List<object?> commands)
    {
        var answers = new List<string>();
        foreach (var member in commands.Cast<Dictionary<string, object?>>().Where(static command => command.Count > 0).Select(static command => command.First()))
        {
            if (s_Commands.TryGetValue(member.Key.ToLowerInvariant(), out var command)) answers.Add(command([(string)member.Value!]));
            else Logs.errorOnChannel(Channel, "Command", member.Key, "does not exist.");
        }
        return string.Join('\n', answers);
    }

    private static string Help(List<string> arguments) => Usage;

    private static string Open(List<string> paths) =>
        paths.Count == 0 ? "A file to open is expected as parameter" : "Ombrix can't open files yet";

    private static string Join(List<string> rooms) =>
        rooms.Count == 0 ? "A room to join is expected as parameter" : "Ombrix can't join rooms yet";
}
