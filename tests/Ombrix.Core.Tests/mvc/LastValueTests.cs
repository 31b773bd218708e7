/*
 * Pins down when a last-value detector reports a change, for each supported type and for keyed
 * values. Change compares and stores, Compare only compares, Is asks for equality with a known
 * value, and Forget makes the next value count as new. The limits for rounding differ by type, so
 * the cases lie close to either side of them.
 */
using Ombrix.Core.Collections;

namespace Ombrix.Core.Tests;

public class LastValueTests
{
    [Fact]
    public void A_detector_tells_changes_until_it_forgets()
    {
        var last = new LastValueInt();
        // Compare reports a change because nothing is known yet, but it doesn't store the 0. That
        // is why Is(0) is still false and the first Change(0) true.
        Assert.True(last.Compare(0));
        Assert.False(last.Is(0));
        Assert.True(last.Change(0));
        Assert.False(last.Change(0));
        Assert.True(last.Change(6));
        last.Forget();
        // Forgetting leaves the old 6 readable; only the mark that it is known goes.
        Assert.Equal((6, false), (last.Get(), last.Known()));
        Assert.True(last.Change(6));
    }

    [Fact]
    public void Each_type_has_its_own_idea_of_a_change()
    {
        Check(0f, same: -0f, other: float.Epsilon);
        // 7e-6 on both axes gives a length of about 9.9e-6, just under the 1e-5 that counts. The
        // three-part vector is stricter: there 1e-7 is a change already.
        Check(new Vector2(), same: new(7e-6f, 7e-6f), other: new(1e-5f, 0));
        Check(new Vector3(), same: new(5e-8f, 0, 0), other: new(0, 0, 1e-7f));
        Check(Vector3.One, same: Vector3.One, other: new(MathF.BitIncrement(1), 1, 1));
        Check(new Vector4(), same: new(0, 0, 0, 9e-6f), other: new(0, 0, 0, 1e-5f));
        Check(Color.Black, same: new(9e-6f, 0, 0), other: Color.Clear);
        Check(new Color32(1, 2, 3), same: new(1, 2, 3), other: new(1, 2, 3, 4));
        Check(Quaternion.Identity, same: Quaternion.Identity, other: new(0, 0, 0, -1));
        Check(new Bounds(default, Vector3.One), same: new(new(5e-6f), Vector3.One), other: new(default, new(1, 1, 2)));
        Check(Matrix4x4.Identity, same: Matrix4x4.Identity, other: Matrix4x4.Identity with { M44 = MathF.BitIncrement(1) });
        Check<string?>("text", same: new string("text"), other: "");
        Check<string?>(null, same: null, other: "");
        byte[] bytes = [1];
        // Arrays are compared by reference, so equal contents in another array are a change,
        // unlike text, which is compared by content.
        Check(bytes, same: bytes, other: [1]);
        Assert.Contains("use LastValueInt", Assert.Throws<NotSupportedException>(LastValue<DayOfWeek>.CreateSlow).Message);

        static void Check<T>(T value, T same, T other)
        {
            var last = LastValue<T>.CreateSlow();
            last.Set(value);
            Assert.False(last.Change(same), $"{typeof(T).Name} {same}");
            Assert.True(last.Change(other), $"{typeof(T).Name} {other}");
        }
    }

    [Fact]
    public void What_is_no_number_is_always_a_change()
    {
        var number = new LastValueFloat();
        var rotation = new LastValueQuaternion();
        // The second round matters: NaN is then the stored value, and the same NaN must still
        // count as a change.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(number.Change(float.NaN));
            Assert.True(rotation.Change(new(float.NaN, 0, 0, 1)));
        }
    }

    [Fact]
    public void A_reactive_object_changes_with_its_version()
    {
        var last = new LastValueReactive<ReactiveList<int>>();
        ReactiveList<int> list = [1], other = [1];
        Assert.True(last.Change(list));
        Assert.False(last.Change(list));
        list.Add(2);
        Assert.True(last.Change(list));
        other.Add(2);
        // Both lists went through the same additions, so only their identity can tell them apart.
        Assert.True(last.Change(other));
    }

    [Fact]
    public void Each_key_has_a_last_value()
    {
        var layers = new LastValues<string, string>();
        Assert.False(layers.Is("head", "front"));
        layers.Set("head", "front");
        Assert.True(layers.Is("head", "front"));
        // A key without a stored value matches nothing, even if another key holds the same value.
        Assert.False(layers.Is("hand", "front"));
        layers.Set("head", "back");
        Assert.False(layers.Is("head", "front"));
    }
}
