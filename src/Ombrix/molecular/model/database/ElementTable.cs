using System.Collections.Frozen;

namespace Ombrix.Molecular.Database;

/// <summary>
/// The periodic table, read on first use. Number 0 is the dummy atom "Xx"; deuterium "D" has a record of its own under number 1.
/// </summary>
// Masses: IUPAC. Radii: Cordero 2008 (covalent), Pyykkö and Atsumi 2009 (single bonds), Bondi 1964 and Alvarez 2013 (van der Waals).
public static class ElementTable
{
    const int Picometres = 100;

    /// <summary>Records by symbol, in any letter case.</summary>
    public static readonly FrozenDictionary<string, ElementData> elementsByName;
    /// <summary>Records by atomic number.</summary>
    public static readonly IReadOnlyList<ElementData> elementsByIndex;

    static ElementTable()
    {
        var records = PackagedTable.Read("OmbrixAtomTable").Select(Record).ToList();
        elementsByName = records.ToFrozenDictionary(record => record.symbol, StringComparer.OrdinalIgnoreCase);

        // Of isotopes under one number, the last line's stands for the element.
        var byIndex = new ElementData[records.Max(record => record.atomicNumber) + 1];
        foreach (var record in records) byIndex[record.atomicNumber] = record;
        elementsByIndex = byIndex;
    }

    /// <summary>The element of a symbol in any letter case; a blank record and a warning when there is none.</summary>
    public static ElementData get(string symbol)
    {
        if (elementsByName.TryGetValue(symbol, out var element)) return element;
        Logs.warning("Unknown element symbol " + symbol);
        return ElementData.Unknown;
    }

    public static ElementData get(int number)
    {
        if (number >= 0 && number < elementsByIndex.Count) return elementsByIndex[number];
        Logs.warning($"Unknown element number {number}");
        return ElementData.Unknown;
    }

    static ElementData Record(PackagedTable.Row row) => new()
    {
        known = true,
        atomicNumber = row.Int(0),
        symbol = row.Text(1),
        name = row.Text(2),
        cpkColor = row.Color(3),
        openBabelColor = new Scenic.Color(row.Float(4), row.Float(5), row.Float(6)),
        covalentRadius = row.Float(7) * Picometres,
        vanDerWaalsRadius = row.Float(8) * Picometres,
        maxBondValence = row.Int(9),
        mass = row.Float(10),
        allredAndRochowElectronegativity = row.Text(11),
        paulingElectronegativity = row.Text(12),
        idatmCovalentRadius = row.Float(13) * Picometres,
        group = row.Int(14),
    };
}
