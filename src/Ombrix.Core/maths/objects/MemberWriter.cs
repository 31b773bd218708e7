using System.Collections;
using System.Runtime.CompilerServices;

namespace Ombrix.Maths.Serializers.BinarySerializer;

/// <summary>
/// Writes a value as the name of its type and what it holds: a number or text itself, the items of a collection behind
/// their count, and of an engine value its <see cref="Surrogate"/>'s members, each behind its name.
/// </summary>
internal static class MemberWriter
{
    public static void Write(IO.BinaryWriter writer, object? value)
    {
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw new InvalidOperationException("Values are nested too deep to be written");
        writer.Write(value?.GetType().FullName ?? "");
        switch (value)
        {
            case null: break;
            case string text: writer.Write(text); break;
            case bool flag: writer.Write(flag); break;
            case byte number: writer.Write(number); break;
            case short number: writer.Write(number); break;
            case ushort number: writer.Write(number); break;
            case int number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case IDictionary map:
                writer.Write(map.Count);
                foreach (DictionaryEntry entry in map)
                {
                    Write(writer, entry.Key);
                    Write(writer, entry.Value);
                }
                break;
            case IList items:
                writer.Write(items.Count);
                foreach (object? item in items) Write(writer, item);
                break;
            default:
                foreach (var (name, member) in Surrogate.For(value.GetType()).Take(value))
                {
                    writer.Write(name);
                    Write(writer, member);
                }
                break;
        }
    }
}
