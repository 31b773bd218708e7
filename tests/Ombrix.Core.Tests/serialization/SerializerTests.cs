/*
 * Tests messages, which are a 32-bit hash and a value, and the versions at which values are
 * written. Serializer finds the type serializer by the hash; the version comes from a table that
 * is agreed with a peer, current, or saved with the message. VersionSerializer makes that version
 * visible by writing it in place of the value. Making a serializer registers its ID beyond the
 * test at hand, so IDs must not clash between tests.
 */
using Ombrix.Serialization.CrossSerializer;
using Ombrix.Serialization.CrossSerializer.TypeSerializers;
using static Ombrix.Serialization.CrossSerializer.TypeSerializerBase;

namespace Ombrix.Core.Tests.Serialization;

public class SerializerTests
{
    /// <summary>Writes the version it is told to write.</summary>
    private class VersionSerializer(string id, byte version) : TypeSerializer<int>(id, version)
    {
        public override void Serialize(byte version, int value, IContextSerialization context) => context.WriteByte(version);

        /// <summary>
        /// Thousands give the version written, units the version read at: 6006 means that both were
        /// 6.
        /// </summary>
        public override int Deserialize(byte version, IContextDeserialization context) => context.ReadByte() * 1000 + version;
    }

    private const uint Hash = 0x11223344;

    private static Serializer With(TypeSerializerBase serializer)
    {
        var messages = new Serializer();
        messages.AddSerializer(Hash, serializer);
        return messages;
    }

    [Fact]
    public void A_message_is_its_hash_and_its_value()
    {
        var messages = With(Create<IntSerializer>());
        var data = messages.SerializeCurrentVersion(Hash, 7);
        Assert.Equal("44332211" + "07000000", Convert.ToHexString(data!));
        Assert.Equal(7, messages.DeserializeCurrentVersion<int>(data!));
        Assert.Throws<InvalidCastException>(() => messages.DeserializeCurrentVersion<string>(data!));
    }

    [Fact]
    public void Unknown_messages_are_not_sent_and_not_read()
    {
        var messages = new Serializer();
        Assert.Null(messages.SerializeCurrentVersion(5, 1));
        var failure = Assert.Throws<ArgumentException>(() => messages.DeserializeCurrentVersion<int>([5, 0, 0, 0, 1]));
        Assert.Equal("Received an unknown command type: 5", failure.Message);
    }

    [Fact]
    public void Of_two_messages_with_one_hash_the_first_stays()
    {
        var messages = With(Create<IntSerializer>());
        // Ignored without an exception: the int serializer keeps the hash, or 7 could not be
        // written and read below.
        messages.AddSerializer(Hash, Create<StringSerializer>());
        Assert.Equal(7, messages.DeserializeCurrentVersion<int>(messages.SerializeCurrentVersion(Hash, 7)!));
    }

    [Theory]
    [InlineData(2, 2)] // an older peer
    [InlineData(9, 4)] // a newer one
    public void Two_builds_meet_at_the_lower_version(byte theirs, byte agreed)
    {
        var serializer = new VersionSerializer("TestNegotiated", 4);
        var table = Serializer.GetBestVersionTable(new() { ["TestNegotiated"] = theirs, ["TestUnknownHere"] = 1 });
        Assert.Equal(agreed, new ContextSerialization(table).VersionOf(serializer));
        // Just the shared ID has a slot that isn't 0: the one unknown here is dropped, and so are
        // those that the peer didn't name.
        Assert.Equal(1, table.Count(version => version != 0));
        Assert.Equal(0, new ContextSerialization(null).VersionOf(serializer));
    }

    [Fact]
    public void Peers_agree_on_parts_of_a_protocol_too()
    {
        Serializer.RegisterSerializationVersion("TestProtocol", 1);
        // The table is indexed by a 16-bit hash of the ID, and a name needs no serializer to have
        // a slot.
        int slot = new CachedString("TestProtocol").GetHash16();
        Assert.Equal(1, Serializer.GetBestVersionTable(new() { ["TestProtocol"] = 1 })[slot]);
        Assert.Equal(0, Serializer.GetBestVersionTable([])[slot]);
    }

    [Fact]
    public void A_serializer_made_after_the_first_message_is_in_the_next()
    {
        var messages = With(new VersionSerializer("TestFirst", 3));
        // Sends once before the next serializer exists. Were the versions of this first message
        // kept for good, the later one would not be written at its 5.
        messages.SerializeCurrentVersion(Hash, 0);
        messages.AddSerializer(8, new VersionSerializer("TestLater", 5));
        Assert.Equal([8, 0, 0, 0, 5], messages.SerializeCurrentVersion(8, 0)!);
    }

    [Fact]
    public void A_saved_message_is_read_at_the_versions_saved_with_it()
    {
        var messages = With(new VersionSerializer("TestSaved", 6));
        var saved = messages.SerializeWithVersionTable(Hash, 0)!;
        Assert.Equal(6006, messages.DeserializeWithEmbeddedVersionTable<int>(saved));

        // The same message from a build whose "TestSaved" was at 2 and that knew a type since dropped.
        using var older = new ContextSerialization(null);
        var registry = new DictionarySerializer<string, byte>(Create<StringSerializer>(), Create<ByteSerializer>());
        // The versions come before the hash, since the value can't be read without them. Reading
        // at the current version 6 would give 2006 instead of 2002, and the dropped ID is passed
        // over.
        older.WriteUsingSerializer(registry, new() { ["TestSaved"] = 2, ["TestDropped"] = 1 });
        older.WriteUnsignedInt(Hash);
        older.WriteByte(2);
        Assert.Equal(2002, messages.DeserializeWithEmbeddedVersionTable<int>(older.ToArray()));
    }

    [Fact]
    public void IDs_that_share_a_hash_must_share_their_version()
    {
        // "Aa" and "BB" hash alike.
        _ = new VersionSerializer("TestAa", 1);
        _ = new VersionSerializer("TestBB", 1);
        // IDs with one hash share a slot of the version table, which holds a single version. Equal
        // versions can share it, but this one brings 2 where 1 is registered, and the constructor
        // throws.
        Assert.Throws<InvalidOperationException>(() => new VersionSerializer("TestBB", 2));
    }
}
