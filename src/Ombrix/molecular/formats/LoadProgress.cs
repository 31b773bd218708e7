namespace Ombrix.Molecular.Formats;

/// <summary>Hears, on the loading thread, how far a load has come: the fraction done (0 to 1) and the step that starts.</summary>
public delegate void LoadProgress(float fraction, string step);
