namespace Scenic;

public enum MessageKind { Log, Warning, Error, Exception }

/// <summary>Something the engine, or a component it called, has to tell.</summary>
public readonly record struct EngineMessage(MessageKind Kind, string Text, Exception? Exception = null);
