/*
 * Gives a pattern atom its element as a number: Match_Internal casts the value to int and compares
 * it with the atomicNumber of the atom at hand. No member has an explicit value, so its position
 * in the list is its number, and inserting, dropping or moving one would shift those after it to
 * other elements.
 */
namespace Ombrix.Molecular.PatternMatching;

partial class Atom
{
    /// <summary>The elements by atomic number, one period after another; Any stands for all of them.</summary>
    public enum EType
    {
        /// <summary>
        /// Being first makes this 0 and hydrogen 1; Match_Internal skips the element comparison for
        /// it.
        /// </summary>
        Any,
        Hydrogen, Helium,
        Lithium, Beryllium, Boron, Carbon, Nitrogen, Oxygen, Fluorine, Neon,
        Sodium, Magnesium, Aluminium, Silicon, Phosphorus, Sulfur, Chlorine, Argon,
        Potassium, Calcium, Scandium, Titanium, Vanadium, Chromium, Manganese, Iron, Cobalt, Nickel, Copper, Zinc,
        /// <summary>
        /// Counted from Any at 0, Gallium is 31 and Selenium 34.
        /// </summary>
        Gallium, Germanium, Arsenic, Selenium, Bromine, Krypton,
        Rubidium, Strontium, Yttrium, Zirconium, Niobium, Molybdenum, Technetium, Ruthenium, Rhodium, Palladium,
        Silver, Cadmium, Indium, Tin, Antimony, Tellurium, Iodine, Xenon,
        Caesium, Barium, Lanthanum, Cerium, Praseodymium, Neodymium, Promethium, Samarium, Europium, Gadolinium,
        Terbium, Dysprosium, Holmium, Erbium, Thulium, Ytterbium, Lutetium, Hafnium, Tantalum, Tungsten, Rhenium,
        Osmium, Iridium, Platinum, Gold, Mercury, Thallium, Lead, Bismuth, Polonium, Astatine, Radon,
        Francium, Radium, Actinium, Thorium, Protactinium, Uranium, Neptunium, Plutonium, Americium, Curium,
        Berkelium, Californium, Einsteinium, Fermium, Mendelevium, Nobelium, Lawrencium, Rutherfordium, Dubnium,
        Seaborgium, Bohrium, Hassium, Meitnerium, Darmstadtium, Roentgenium, Copernicium, Ununtrium, Flerovium,
        Ununpentium, Livermorium, Ununseptium, Ununoctium,
    }
}
