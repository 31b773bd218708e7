namespace Ombrix.Tests;

/// <summary>The real files in the folder "files".</summary>
static class TestFiles
{
    public static string PathOf(string name) => IO.Path.Combine(AppContext.BaseDirectory, "files", name);
}
