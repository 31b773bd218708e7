/*
 * Compares the project's PDB and mmCIF readers with gemmi on large files made for the run. Run
 * writes each file into a temporary folder by repeating a sample structure, and passes it to
 * Compare with the matching reader. Compare times that reader, measures the memory its tree keeps,
 * has Gemmi time the same file in a Python process, and prints one line. The folder is deleted at
 * the end, also when a step throws.
 */
using System.Diagnostics;
using System.Globalization;
using Complex = Ombrix.Molecular.Structure.Data.Complex;

namespace Benchmarks;

/// <summary>
/// Reads files of 250,000 atoms into the parse-side tree beside gemmi, in one run: `dotnet run -c Release -- files`.
/// The files are copies of a real structure, set beside each other.
/// </summary>
static class LargeFiles
{
    const int Atoms = 250_000, Rounds = 7;

    public static void Run()
    {
        string folder = IO.Directory.CreateTempSubdirectory("ombrix-benchmark-").FullName;
        try
        {
            // The reader parses the file and builds the tree, so both are in the measured time, as
            // is reading from disk.
            Compare(WritePdb(folder), path => Ombrix.Molecular.Formats.PDB.Structured.Structure(Ombrix.Molecular.Formats.PDB.Parse.parseFile(path)!));
            Compare(WriteCif(folder), path => Ombrix.Molecular.Formats.MMCIF.Structured.structure(Ombrix.Molecular.Formats.MMCIF.Parse.parseFile(path, "")!)[0]);
        }
        finally
        {
            IO.Directory.Delete(folder, recursive: true);
        }
    }

    static void Compare(string path, Func<string, Complex> read)
    {
        double ours = double.MaxValue;
        for (int i = 0; i < Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            read(path);
            // Keeping the fastest round leaves out the cost of just-in-time compilation in the
            // first ones and chance delays in others. Gemmi does the same, so the ratio compares
            // like with like.
            ours = Math.Min(ours, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }

        // This read is apart from the timed ones. With a full collection on either side of it, the
        // difference counts what the tree keeps and not the parser's garbage.
        long before = GC.GetTotalMemory(forceFullCollection: true);
        var complex = read(path);
        long after = GC.GetTotalMemory(forceFullCollection: true);
        // Counted from the tree, so the printed number shows what was really read.
        int atoms = complex.molecules.Sum(molecule => molecule.chains.Sum(chain => chain.residues.Sum(residue => residue.atoms.Count)));

        double gemmi = Gemmi(path);
        Console.WriteLine($"{IO.Path.GetFileName(path)}: {atoms:N0} atoms, {new IO.FileInfo(path).Length / 1e6:0.0} MB; "
            + $"ours {ours * 1000:0} ms, gemmi {gemmi * 1000:0} ms, ratio {ours / gemmi:0.00}; {(after - before) / (double)atoms:0} bytes an atom");
        GC.KeepAlive(complex);
    }

    /// <summary>
    /// Returns gemmi's best time in seconds. The script takes the times itself, so starting Python
    /// and importing the module are not counted.
    /// </summary>
    static double Gemmi(string path)
    {
        string script = $"""
            import gemmi, time, sys
            times = []
            for i in range({Rounds}):
                start = time.perf_counter()
                gemmi.read_structure(sys.argv[1])
                times.append(time.perf_counter() - start)
            print(min(times))
            """;
        // After "-c" and the script, the path arrives as sys.argv[1].
        using var python = Process.Start(new ProcessStartInfo("/usr/bin/python3", ["-c", script, path]) { RedirectStandardOutput = true })!;
        // ReadToEnd waits until the script's output closes. A script that fails prints no number,
        // and the parse then throws.
        return double.Parse(python.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }

    static string WritePdb(string folder)
    {
        // Headers and closing records are dropped, so the written file holds nothing but atom
        // lines.
        string[] lines = [.. IO.File.ReadLines(Sample("3pqr.pdb")).Where(line => line.StartsWith("ATOM") || line.StartsWith("HETATM"))];

        string path = IO.Path.Combine(folder, "large.pdb");
        // Disposed as the method returns, so the text is flushed and the file closed before
        // Compare reads it.
        using var file = new IO.StreamWriter(path);
        // Take shortens the last copy so that exactly Atoms lines are written. Serials wrap to
        // stay within five columns: atom 100,000 gets 0.
        for (int serial = 1, copy = 0; serial <= Atoms; copy++)
            foreach (string line in lines.Take(Atoms - serial + 1))
            {
                // Each copy is a chain under a character of its own.
                file.Write($"{line[..6]}{serial++ % 100_000,5}{line[11..21]}{(char)('!' + copy)}{line[22..30]}");
                // Copies stand in rows of ten: copy 13 moves 3 steps in x and 1 in y. Padding to 8
                // keeps the columns in place, and z is copied with the rest of the line.
                file.WriteLine($"{Moved(line[30..38], copy % 10),8}{Moved(line[38..46], copy / 10),8}{line[46..]}");
            }
        return path;
    }

    static string WriteCif(string folder)
    {
        string[] lines = IO.File.ReadAllLines(Sample("3pqr.cif"));
        // The atom table runs from its first row to the next line that starts with '#'. What
        // follows it in the sample is not copied.
        int first = Array.FindIndex(lines, line => line.StartsWith("ATOM ")), end = Array.FindIndex(lines, first, line => line.StartsWith('#'));

        string path = IO.Path.Combine(folder, "large.cif");
        using var file = new IO.StreamWriter(path);
        // The lines before the first row include the column names, which the rows need to be read.
        foreach (string line in lines[..first]) file.WriteLine(line);
        for (int serial = 1, copy = 0; serial <= Atoms; copy++)
            foreach (string line in lines[first..end].Take(Atoms - serial + 1))
            {
                // Columns as the file names them: 1 id, 6 and 23 chain, 10 to 12 coordinates.
                string[] cells = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                // The row was split at spaces, so a quoted value with a space inside would shift
                // the later cells. Rows are joined again by single spaces, which mmCIF allows.
                cells[1] = $"{serial++,-6}";
                // The copy's number keeps chains apart: chain A of copy 3 becomes A3 in both chain
                // columns.
                cells[6] += copy;
                cells[23] += copy;
                cells[10] = Moved(cells[10], copy % 10);
                cells[11] = Moved(cells[11], copy / 10);
                file.WriteLine(string.Join(' ', cells));
            }
        file.WriteLine("#");
        return path;
    }

    /// <summary>
    /// Shifts by 120 a step and keeps three decimals: "-11.104" moved 2 steps gives "228.896". The
    /// invariant culture keeps the decimal point whatever the machine's settings.
    /// </summary>
    static string Moved(string coordinate, int steps) =>
        (double.Parse(coordinate, CultureInfo.InvariantCulture) + steps * 120).ToString("0.000", CultureInfo.InvariantCulture);

    /// <summary>
    /// Climbs from the program's folder until a parent holds shared/samples, so it works from any
    /// build output below it. At the root GetDirectoryName gives null, which ends the loop and
    /// leads to the exception.
    /// </summary>
    static string Sample(string name)
    {
        string? folder = AppContext.BaseDirectory;
        while (folder != null && !IO.Directory.Exists(IO.Path.Combine(folder, "shared", "samples"))) folder = IO.Path.GetDirectoryName(folder);
        return IO.Path.Combine(folder ?? throw new IO.DirectoryNotFoundException("No folder shared/samples above the program"), "shared", "samples", name);
    }
}
