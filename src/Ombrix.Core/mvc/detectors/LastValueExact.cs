namespace Ombrix.Core;

// Detectors that go by the type's own equality.

public sealed class LastValueBool : LastValue<bool>;
public sealed class LastValueByte : LastValue<byte>;

/// <summary>For enumerations too, as their number.</summary>
public sealed class LastValueInt : LastValue<int>;

public sealed class LastValueLong : LastValue<long>;
public sealed class LastValueString : LastValue<string?>;
public sealed class LastValueColor32 : LastValue<Color32>;
public sealed class LastValueStruct<T> : LastValue<T>;

/// <summary>Another object is a change unless its type says it is equal. What changes within an object is none.</summary>
public sealed class LastValueClass<T> : LastValue<T>;
