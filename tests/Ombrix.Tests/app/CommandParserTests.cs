using System.Text;
using Ombrix.Product;

namespace Ombrix.Tests.App;

public sealed class CommandParserTests
{
    private const string Usage = "Usage: ombrix-launcher [command] \n help - display this help\n open file_to_open - open a file in Ombrix\n join room_name - join a room";
    private const string Failure = "Error while parsing arguments";
    private const string NoFile = "A file to open is expected as parameter";
    private const string Opening = "Ombrix can't open files yet";

    [Theory]
    [InlineData("""["help"]""", Usage)]
    [InlineData("""["no such command, nor file"]""", Usage)]
    [InlineData("""["OPEN", "1abc.pdb"]""", Opening)]
    [InlineData("""["/"]""", Usage)]
    [InlineData("""["/proc/self/exe"]""", Opening)]
    [InlineData("""["open"]""", NoFile)]
    [InlineData("""["join"]""", "A room to join is expected as parameter")]
    [InlineData("""[]""", Failure)]
    [InlineData("""[7]""", Failure)]
    [InlineData("POST / HTTP/1.1", Failure)]
    public void A_message_is_answered(string message, string answer) => Assert.Equal(answer, CommandParser.Parse(message));

    /// <summary>
    /// The text in "added" follows the Base64 directly. With its two trailing spaces the second
    /// JSON has 36 bytes and so no padding, which puts the "/" right behind real digits, though it
    /// is a Base64 digit itself. Without them it has 34 bytes and ends in "==", so "xx" behind it
    /// makes the message fail.
    /// </summary>
    [Theory]
    [InlineData("""{"commands":[{"open":"Größe.pdb"}]}""", "", Opening)]
    [InlineData("""{"commands":[{"open":"1abc.pdb"}]}  """, "/", Opening)]
    [InlineData("""{"commands":[{"Open":"1abc.pdb", "join":"x"},{},{"fly":"x"},{"help":""}]}""", "", Opening + "\n" + Usage)]
    [InlineData("""{"commands":[{"fly":"x"}]}""", "", "")]
    [InlineData("""{"comands":[]}""", "", Failure)]
    [InlineData("""no json""", "", Usage)]
    [InlineData("""{"commands":[{"open":"1abc.pdb"}]}""", "xx", Failure)]
    public void A_link_runs_its_commands(string json, string added, string answer) =>
        Assert.Equal(answer, CommandParser.Parse($"[\"ombrix://{Convert.ToBase64String(Encoding.UTF8.GetBytes(json))}{added}\"]"));
}
