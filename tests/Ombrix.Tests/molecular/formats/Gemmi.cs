using System.Diagnostics;

namespace Ombrix.Tests;

/// <summary>Reads structure files with gemmi, a program that many others are built on.</summary>
static class Gemmi
{
    const string Script = """
        import gemmi, sys
        for m in gemmi.read_structure(sys.argv[1]):
            for c in m:
                for r in c:
                    for a in r:
                        print(m.name, c.name, r.name, r.seqid.num, a.name, a.element.name, a.altloc.strip('\0') or '.', '%.3f %.3f %.3f %.2f %.2f' % (*a.pos.tolist(), a.occ, a.b_iso))
        """;

    /// <summary>A line for each atom: model, chain, residue, number, atom, element, alternate location, position, occupancy and B-factor.</summary>
    public static string[] Read(string path)
    {
        var (isFine, output, error) = Run("-c", Script, path);
        Assert.True(isFine, error);
        return output.Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>Leaves the test out where gemmi isn't installed.</summary>
    public static void Require() => Assert.SkipUnless(Run("-c", "import gemmi").isFine, "python3-gemmi is not installed");

    static (bool isFine, string output, string error) Run(params string[] arguments)
    {
        try
        {
            using var python = System.Diagnostics.Process.Start(new ProcessStartInfo("/usr/bin/python3", arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            var error = python.StandardError.ReadToEndAsync();
            string output = python.StandardOutput.ReadToEnd();
            python.WaitForExit();
            return (python.ExitCode == 0, output, error.Result);
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            return (false, "", error.Message);
        }
    }
}
