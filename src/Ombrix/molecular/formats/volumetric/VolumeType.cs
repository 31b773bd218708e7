namespace Ombrix.Molecular.Volumetric;

/// <summary>What a map shows. <see cref="DensityDiff"/> is a difference density.</summary>
public enum VolumeType { Default, Density, DensityDiff, CryoEm, Electrostatic }
