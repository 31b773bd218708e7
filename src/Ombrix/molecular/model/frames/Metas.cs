using System.Globalization;

namespace Ombrix.Molecular.Structure.Extension;

public static class Metas
{
    /// <summary>
    /// Numbers the frames and makes each key of their data a remark of the complex: menus list the remarks and look up the frame's values.
    /// </summary>
    public static Data.Complex Uniformize(Data.Complex complex)
    {
        for (int i = 0; i < complex.molecules.Count; i++)
        {
            if (complex.molecules[i].conformer is not { } conformer) Uniformize(complex, complex.molecules[i].associated, i);
            else
                for (int c = 0; c < conformer.GetMax(); c++) Uniformize(complex, conformer.GetAssociateds()[c], c);
        }
        complex.remarks["Index"] = "";
        complex.remarks["Ranking"] = "0/5";
        complex.remarks["Notes"] = "";
        return complex;
    }

    public static List<Data.Complex> Uniformize(List<Data.Complex> complexes)
    {
        foreach (var complex in complexes) Uniformize(complex);
        return complexes;
    }

    static void Uniformize(Data.Complex complex, Dictionary<string, string> associated, int index)
    {
        foreach (string key in associated.Keys) complex.remarks.TryAdd(key, "");
        associated["Index"] = index.ToString(CultureInfo.InvariantCulture);
    }
}
