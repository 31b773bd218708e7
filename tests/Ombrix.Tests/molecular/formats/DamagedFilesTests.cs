/*
 * Damages a stretch of a real file in 100 random ways and loads each result with TestFiles.Load.
 * Each load must give atoms or an error that names the failed stage and a reason, within a memory
 * limit and without a message in the log channel "Computations". The constructor enters a World
 * for this, and Dispose leaves it before disposing of it.
 */
using System.Text;
using Ombrix.Molecular.Structure.Extension;

namespace Ombrix.Tests;

/// <summary>Files as broken downloads, careless editors and other programs leave them.</summary>
public sealed class DamagedFilesTests : IDisposable
{
    const int Files = 100, LongestFile = 20_000;
    /// <summary>
    /// 52,428,800 bytes for each load, counting all that is allocated, even if it is freed again.
    /// </summary>
    const long MostMemory = 50 << 20;

    static readonly string[] s_Strange =
    [
        "99999999999999999999999", "-1e39", "1e-400", "NaN", "-", ".", "?", "\t", "\0", "'", "\"", "\n;", "\n;\n", "#", "\r", "\n\n",
        "\nloop_\n", "\ndata_\n", "\nsave_x\n", "\n_atom_site.Cartn_x 1\n", "\nMODEL 7\n", "\nENDMDL\n", "\nTER\n", "\nEND\n", "é",
    ];

    readonly World _world = new();
    readonly IDisposable _entered;
    readonly string _path = IO.Path.GetTempFileName();
    readonly List<string> _failures = [];

    public DamagedFilesTests()
    {
        _entered = _world.Enter();
        Logs.OnLogDebug += (message, _, channel) =>
        {
            if (channel == "Computations") _failures.Add(message);
        };
    }

    public void Dispose()
    {
        IO.File.Delete(_path);
        _entered.Dispose();
        _world.Dispose();
    }

    [Theory]
    [InlineData("4BNA.pdb")]
    [InlineData("3pqr.cif")]
    [InlineData("1v5a-3models.cif")]
    [InlineData("1544173.cif")]
    [InlineData("example.pqr")]
    public void A_damaged_file_gives_a_structure_or_the_reason_why_not(string file)
    {
        string whole = IO.File.ReadAllText(TestFiles.PathOf(file));
        // Starts at the atoms, so that the damage hits them and not a long header. IndexOf gives
        // -1 if the text is missing, and then the file is taken from its beginning.
        int start = Math.Max(0, whole.IndexOf(file.EndsWith("cif") ? "loop_\n_atom_site" : "ATOM "));
        string text = whole.Substring(start, Math.Min(LongestFile, whole.Length - start));
        // The fixed seed repeats the same files in each run. They share one generator, so file i
        // depends on those before it.
        var random = new System.Random(5);
        for (int i = 0; i < Files; i++)
        {
            IO.File.WriteAllBytes(_path, Encoding.Latin1.GetBytes(Damage(text, random)));
            long before = GC.GetAllocatedBytesForCurrentThread();
            var complex = TestFiles.Load(_path, IO.Path.GetExtension(file), out var error);

            bool hasAtoms = complex != null && Reading.GetAtoms(complex).Any();
            Assert.True(hasAtoms || error?.Message.Split(": ", 2) is ["Parsing failed" or "Structuring failed", { Length: > 0 }], $"file {i}: no atoms, {error}");
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, MostMemory);
            Assert.Empty(_failures);
        }
    }

    static string Damage(string text, System.Random random)
    {
        // One to four changes, each made to the result of the last.
        for (int i = random.Next(1, 5); i > 0; i--)
        {
            // The limit on the length is a random power of two from 1 to 4096, so short pieces are
            // common. The + 1 keeps the calls valid when the text has become empty.
            int start = random.Next(text.Length + 1), length = random.Next(Math.Min(text.Length - start, 1 << random.Next(13)) + 1);
            string piece = text.Substring(start, length), rest = text.Remove(start, length);
            int elsewhere = random.Next(rest.Length + 1);
            // With "ABCDEF", start 1 and length 2, the piece is "BC" and the rest "ADEF". Case 0
            // leaves "A", case 1 "ADEF", and case 2 puts "BC" back at a random place.
            text = random.Next(7) switch
            {
                0 => text[..start],
                1 => rest,
                2 => rest.Insert(elsewhere, piece),
                3 => text.Insert(start, string.Concat(Enumerable.Repeat(piece, random.Next(1, 20)))),
                4 => rest.Insert(start, s_Strange[random.Next(s_Strange.Length)]),
                5 => text.Insert(start, string.Concat(Enumerable.Repeat(s_Strange[random.Next(s_Strange.Length)], random.Next(1, 1000)))),
                _ => rest.Insert(start, Encoding.Latin1.GetString(Noise(length, random))),
            };
        }
        return text;
    }

    static byte[] Noise(int length, System.Random random)
    {
        // As long as the piece it replaces, since Latin-1 turns each byte into one character.
        byte[] noise = new byte[length];
        random.NextBytes(noise);
        return noise;
    }
}
