/*
 * Writes the title records in a fixed order, then the numbered remarks. The texts come from
 * LinesOf, which prefers the first molecule's own data to the complex's remarks, so the complex
 * must have a molecule. A key that is missing gives no lines, and its record is left out.
 */
using System.Globalization;
using System.Text;

namespace Ombrix.Molecular.Formats.PDB;

/// <summary>Writes the records that describe a structure, from its remarks and the data of its first frame.</summary>
static class TitleSection
{
    /// <summary>
    /// Ends at EXPDTA because NUMMDL, which is counted and not looked up, comes next.
    /// </summary>
    static readonly string[] s_BeforeModelCount = ["HEADER", "OBSLTE", "TITLE", "SPLIT", "CAVEAT", "COMPND", "SOURCE", "KEYWDS", "EXPDTA"];

    public static void Append(StringBuilder lines, Data.Complex complex, int modelCount)
    {
        foreach (string name in s_BeforeModelCount) AppendField(name);
        lines.AppendPadRight(10, "NUMMDL").AppendPadRight(70, modelCount.ToString(CultureInfo.InvariantCulture)).AppendLine();
        AppendField("MDLTYP");
        AppendField("AUTHOR");
        var revisions = LinesOf("REVDAT");
        // Revisions count down: three lines get the numbers 3, 2 and 1.
        for (int i = 0; i < revisions.Length; i++) AppendLine("REVDAT", revisions.Length - i, revisions[i]);
        AppendField("SPRSDE");
        AppendField("JRNL");

        for (int number = 0; number <= 999; number++)
            foreach (string text in LinesOf(number.ToString(CultureInfo.InvariantCulture)))
                lines.AppendPadRight(7, "REMARK").AppendPadLeftInt(3, number).Append(' ').AppendPadRight(69, text).AppendLine();

        string[] LinesOf(string key) =>
            complex.molecules[0].associated.TryGetValue(key, out string? text) || complex.remarks.TryGetValue(key, out text) ? text.Split('\n') : [];

        void AppendField(string name)
        {
            var texts = LinesOf(name);
            // The first line has no number, the next ones have 2, 3 and so on.
            for (int i = 0; i < texts.Length; i++) AppendLine(name, i > 0 && name is not ("HEADER" or "JRNL") ? i + 1 : null, texts[i]);
        }

        void AppendLine(string name, int? number, string text) =>
            lines.AppendPadRight(7, name).AppendPadLeft(3, number?.ToString(CultureInfo.InvariantCulture)).AppendPadRight(70, text).AppendLine();
    }
}
