/*
 * Checks the File helpers on real files in the stage's temporary folder, and the reading of tables
 * by Csv. The tests cover how paths are resolved, what a replaced file and its folder look like
 * afterwards, which failures throw and which are just logged, and how names are escaped.
 */
namespace Ombrix.Core.Tests;

public sealed class FileTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Paths_mix_slashes_and_macros_and_come_back_full()
    {
        string storage = IO.Path.Combine(_stage.Folder, "storage");
        // Both kinds of slash separate, a single dot is dropped and x is cancelled by the two dots
        // after it, which leaves a/b under storage.
        Assert.Equal(IO.Path.Combine(storage, "a", "b"), File.Path.inStorage(@"./x\../a\b"));
        Assert.Equal(IO.Path.Combine(_stage.Folder, "app", "tool"), File.Path.inProject("tool"));
        // Blanks around the path are trimmed. Macros match in capitals, so the lower-case one
        // further down stays as plain text.
        Assert.Equal(IO.Path.Combine(storage, "x.pdb"), File.Path.easyPathing("  {{STORE}}/x.pdb "));
        Assert.Equal(IO.Path.Combine(File.Path.specialFolder("DOWNLOADS"), "x"), File.Path.easyPathing("{{DOWNLOADS}}/x"));
        Assert.EndsWith("{{store}}", File.Path.easyPathing("{{store}}"));
        Assert.Equal("", File.Path.specialFolder("Docs"));
        // The last dot splits name from extension, and a dot in a folder's name doesn't count.
        Assert.Equal(("name.tar", "gz", ""), (File.Path.extractFilename("d/name.tar.gz"), File.Path.extractExtension("d/name.tar.gz"), File.Path.extractExtension("d.x/name")));
        Assert.Throws<ArgumentException>(() => File.Path.absolute(""));
    }

    [Fact]
    public void Overwriting_replaces_a_file_whole_or_leaves_it_as_it_was()
    {
        string path = IO.Path.Combine(_stage.Folder, "file.txt"), link = IO.Path.Combine(_stage.Folder, "link.txt");
        File.writeFileLines(path, ["x", "y", "z"], ",");
        IO.File.CreateSymbolicLink(link, path);
        // Writing through the link must change the file it points to and leave the link a link.
        // The bytes show UTF-8 without a byte order mark.
        File.writeFileOverride(link, "ü\n");
        Assert.Equal([0xC3, 0xBC, 0x0A], File.readFileBytes(path));
        Assert.NotNull(IO.File.ResolveLinkTarget(link, false));

        Assert.ThrowsAny<Exception>(() => File.writeFileOverride(path, (byte[])null!));
        Assert.Equal("ü\n", File.readFileContent(path));
        // Just the file and its link are left, so neither the finished write nor the failed one
        // leaves a helper file behind.
        Assert.Equal([link, path], File.Path.listFilesInDirectory(_stage.Folder).Order().Reverse());
    }

    [Fact]
    public void A_write_protected_file_is_not_replaced()
    {
        Assert.SkipWhen(Environment.IsPrivilegedProcess, "nothing is protected from this user");
        string path = IO.Path.Combine(_stage.Folder, "file.txt");
        File.writeFileOverride(path, "mine");
        IO.File.SetAttributes(path, IO.FileAttributes.ReadOnly);
        // On Unix a file can be renamed over a read-only one if the folder is writable, so a write
        // that swaps files has to check the target itself.
        Assert.Throws<UnauthorizedAccessException>(() => File.writeFileOverride(path, "other"));
        Assert.Equal("mine", File.readFileContent(path));
    }

    [Fact]
    public void Failures_that_are_only_logged()
    {
        string file = IO.Path.Combine(_stage.Folder, "file");
        File.writeFileAppend(file, "x");
        // The name is already taken by a file, so no folder can be made there. Deleting a missing
        // file, further down, logs nothing.
        Assert.False(File.ensureFolderExists(file));
        File.tryDelete(_stage.Folder);
        File.delete(IO.Path.Combine(_stage.Folder, "missing"));
        Assert.Collection(_stage.Logged,
            entry => Assert.StartsWith("Error|Ombrix.Core|Could not create directory " + file, entry),
            entry => Assert.StartsWith("Debug|Default|Ombrix.Core Could not delete " + _stage.Folder, entry));
    }

    /// <summary>
    /// The quote is written as %93, and reading back relies on the same code. A lower-case %2f
    /// isn't taken for a slash and passes unchanged both ways.
    /// </summary>
    [Theory]
    [InlineData("a/b:c", "a%2Fb%3Ac")]
    [InlineData("\\*?\"<>|", "%5C%2A%3F%93%3C%3E%7C")]
    [InlineData("%2f", "%2f")]
    public void Any_name_becomes_a_file_name_and_back(string name, string fileName)
    {
        Assert.Equal(fileName, File.SanitizeFileName(name));
        Assert.Equal(name, File.DesanitizeFileName(fileName));
    }

    /// <summary>
    /// Quotes are dropped wherever they stand, and commas between them don't split. The last text
    /// gives three rows, "a" and two that print as nothing, so the Replace turns the expected cells
    /// into "a//".
    /// </summary>
    [Theory]
    [InlineData("a,\"b,c\",d", "a|b,c|d")]
    [InlineData("x\"\"y,\"ab\"cd,,e", "xy|abcd||e")]
    [InlineData("a\r\n\n", "a/|/")]
    public void Tables_split_at_commas_outside_quotes(string csv, string cells) =>
        Assert.Equal(cells.Replace("/|/", "//"), string.Join('/', Csv.importString(csv).rows.Select(row => string.Join('|', row))));
}
