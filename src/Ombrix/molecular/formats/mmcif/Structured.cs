/*
 * Builds complexes from parsed data blocks, one for each, in the order of the blocks. The atoms of
 * a block are handed out by model number to one MoleculeBuilder per model. When all atoms are
 * placed, each builder is finished, gets the block's secondary structures and joins the complex as
 * a frame. An impossible unit cell throws InvalidDataException, which ends the whole run and which
 * Load turns into a failed result.
 */
using System.Runtime.InteropServices;
using System.Text;
using Ombrix.Molecular.Crystal;

namespace Ombrix.Molecular.Formats.MMCIF;

public static class Structured
{
    /// <summary>A complex for each data block, with a frame for each model.</summary>
    public static List<Data.Complex> structure(List<Content> contents)
    {
        bool loadsAllEntries = Config.getBool("pdb-mmcif-load-all-entries", "true");
        bool loadsAllFrames = Config.getBool("pdb-mmcif-load-all-frames", "true");
        // The order must stay, because Load pairs complexes and contents by index. The list is
        // filled here and not lazily, so exceptions come out of this call.
        return [.. contents.Take(loadsAllEntries ? contents.Count : 1).Select(content => StructureComplex(content, loadsAllFrames))];
    }

    static Data.Complex StructureComplex(Content content, bool loadsAllFrames)
    {
        var complex = new Data.Complex(StructureRemarks(content.remarks)) { name = content.complex };
        var cell = StructureCell(content.cell);

        var models = new Dictionary<int, MoleculeBuilder>();
        // The span looks straight into the list and spares copying each large struct; the list
        // must not grow or shrink during the loop.
        foreach (ref readonly var atom in CollectionsMarshal.AsSpan(content.atoms))
        {
            if (!models.TryGetValue(atom.model, out var model))
            {
                // Skips rather than stops, because rows of the first model may still follow: with
                // models 1, 2, 1 the first and third atoms are kept.
                if (!loadsAllFrames && models.Count > 0) continue;
                models[atom.model] = model = new MoleculeBuilder();
            }
            // Hetero residues are numbered apart from the chain's own.
            model.Add(StructureAtom(atom, cell, model), atom.chain, atom.residueName, atom.residueSerial, atom.isHet ? "H" : "");
        }

        foreach (var (number, model) in models)
        {
            var molecule = model.Finish()!;
            molecule.name = $"Model: {number}";
            // The ranges name chains and residues but no model, so the same ones go to every
            // frame.
            content.secondaryStructures.ApplyTo(molecule);
            complex.Add(molecule);
        }
        return complex;
    }

    static UnitCell? StructureCell(Content.UnitCell? content)
    {
        // Null when the block's first atom isn't fractional or the file gives no cell; coordinates
        // are then taken as they stand.
        if (content is not { length_a: var a, length_b: var b, length_c: var c, angle_alpha: var alpha, angle_beta: var beta, angle_gamma: var gamma }) return null;
        var cell = new UnitCell(a, b, c, alpha, beta, gamma);
        // NaN when the angles don't meet in space, 0 when an edge has no length.
        return cell.OrthogonalTransform.GetDeterminant() > 0 ? cell
            : throw new IO.InvalidDataException($"No unit cell has edges of {a}, {b} and {c} Å and angles of {alpha}, {beta} and {gamma}°");
    }

    static Data.Atom StructureAtom(in Content.Atom content, UnitCell? cell, MoleculeBuilder model)
    {
        var atom = new Data.Atom(model.Element(content.symbol))
        {
            serial = content.atomSerial,
            name = content.atomName,
            alts = content.atomAlt,
            occupancy = content.occupancy,
            bfactor = content.bfactor,
            formalCharge = content.formalCharge,
            isHet = content.isHet,
        };
        var position = new Vector3(content.x, content.y, content.z);
        // In a cell with right angles and edges of 10, 20 and 30 Å, the fractions (0.5, 0.5, 0.5)
        // become (5, 10, 15).
        atom.SetSciencePosition(cell != null && content.fract ? cell.Orthogonalize(position) : position);
        return atom;
    }

    /// <summary>One remark for each row, under the category's name and the row's number.</summary>
    public static Dictionary<string, string> StructureRemarks(Dictionary<string, List<Dictionary<string, string>>> categories)
    {
        var remarks = new Dictionary<string, string>();
        foreach (var (category, rows) in categories)
            for (int i = 0; i < rows.Count; i++)
            {
                // Single items arrive as rows of one key each, so a first item length_a of 10
                // gives "length_a: 10" under "_cell 1", and the next item goes under "_cell 2".
                var text = new StringBuilder();
                foreach (var (key, value) in rows[i]) text.Append(key).Append(": ").Append(value).Append('\n');
                remarks[$"{category} {i + 1}"] = text.ToString();
            }
        return remarks;
    }
}
