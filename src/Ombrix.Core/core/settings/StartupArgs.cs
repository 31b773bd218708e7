using System.Text;

namespace Ombrix.Core;

/// <summary>What the program was started with. Never log it: it may hold a password.</summary>
public static class StartupArgs
{
    private static readonly WorldLocal<string[]> s_Args = new(() => []);

    /// <summary>Takes the process's arguments over.</summary>
    public static void ParseArgs() => s_Args.Value = Environment.GetCommandLineArgs()[1..];

    public static string[] GetArgs() => s_Args.Value;

    /// <summary>
    /// Splits one text into arguments at blanks and tabs; quotes of either kind keep them. An unclosed quote gives no arguments at all.
    /// </summary>
    public static List<string> SplitArgs(string text)
    {
        var args = new List<string>();
        var argument = new StringBuilder();
        char quote = '\0';

        foreach (char c in text.Trim())
        {
            bool closes = quote != '\0' && c == quote;
            if (closes || (quote == '\0' && c is ' ' or '\t'))
            {
                quote = '\0';
                Finish();
            }
            else if (quote == '\0' && c is '"' or '\'') quote = c;
            else argument.Append(c);
        }
        Finish();
        return quote == '\0' ? args : [];

        void Finish()
        {
            if (argument.Length > 0) args.Add(argument.ToString());
            argument.Clear();
        }
    }
}
