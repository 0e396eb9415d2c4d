/*
 * Turns an object into a fixed sequence of numbers and objects, which the detector compares by
 * position with those of the previous walk. Walk looks up or compiles a delegate for the runtime
 * type; the Visit methods only build its expression tree, and the values are read when the
 * delegate runs. Structs are inlined into that code, while other objects call back into Walk. The
 * detector does not compare counts, so whatever varies in length or may be null must show this in
 * the sequence itself.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Text.Json.Serialization.Metadata;
using static System.Linq.Expressions.Expression;

namespace Kestrune.Manager;

/// <summary>
/// Feeds every saved value of a record to a <see cref="ChangeDetector"/>. The code for each type is compiled once from the
/// serializer's own contract, so a new field is watched exactly when it is saved.
/// </summary>
internal static class RecordWalker
{
    private static readonly ConcurrentDictionary<Type, Action<object, ChangeDetector>> Walkers = new();

    /// <summary>By the runtime type, as a list of photos holds several kinds.</summary>
    public static void Walk(object? value, ChangeDetector detector)
    {
        var type = value?.GetType();
        // Recorded for null too, so that a change between null and an object, or to another type
        // with equal values, is noticed.
        detector.CompareObject(type);
        if (type is not null)
            Walkers.GetOrAdd(type, Compile)(value!, detector);
    }

    private static Action<object, ChangeDetector> Compile(Type type)
    {
        var (boxed, detector, value) = (Parameter(typeof(object)), Parameter(typeof(ChangeDetector)), Variable(type));
        var body = Block([value], Assign(value, Expression.Convert(boxed, type)), VisitContent(value, detector));
        return Lambda<Action<object, ChangeDetector>>(body, boxed, detector).Compile();
    }

    private static Expression Visit(Expression value, Expression detector)
    {
        var type = value.Type;
        // Must precede the other cases: a string is also a sequence and would be walked character
        // by character.
        if (type == typeof(string))
            return CompareObject(value, detector);
        // The call is made at run time, so a type that contains itself does not make compilation
        // endless. The data itself must have no cycles.
        if (!type.IsValueType)
            return Call(typeof(RecordWalker), nameof(Walk), null, value, detector);
        // Null gives 0, while a present 0 gives 1, 0, so the two differ.
        if (Nullable.GetUnderlyingType(type) is not null)
            return Block(Visit(Property(value, "HasValue"), detector), IfThen(Property(value, "HasValue"), Visit(Property(value, "Value"), detector)));
        if (type == typeof(bool))
            return CompareNumber(Condition(value, Constant(1L), Constant(0L)), detector);
        // Compares bits, since NaN is unequal to itself and would count as a change at every call.
        if (type == typeof(float) || type == typeof(double))
            return CompareNumber(Call(typeof(BitConverter), nameof(BitConverter.DoubleToInt64Bits), null, Expression.Convert(value, typeof(double))), detector);
        // Equality of DateTime ignores Kind, so it is compared separately.
        if (type == typeof(DateTime))
            return Block(Visit(Property(value, nameof(DateTime.Ticks)), detector), Visit(Property(value, nameof(DateTime.Kind)), detector));
        if (type.IsEnum || type.IsPrimitive)
            return CompareNumber(Expression.Convert(value, typeof(long)), detector);

        return VisitContent(value, detector);
    }

    private static Expression VisitContent(Expression value, Expression detector)
    {
        if (value.Type.IsAssignableTo(typeof(IEnumerable)))
            return VisitItems(value, detector);
        if (value.Type.IsGenericType && value.Type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>))
            return Block(Visit(Property(value, "Key"), detector), Visit(Property(value, "Value"), detector));

        var contract = SaveFormat.ContractOf(value.Type);
        // What the serializer does not write as an object with members is compared by Equals. A
        // mutable instance would be compared with itself, and its changes would go unnoticed.
        if (contract.Kind != JsonTypeInfoKind.Object)
            return CompareObject(value, detector);

        // A member with [JsonIgnore] has no getter in the contract.
        var members = contract.Properties.Where(static member => member.Get is not null);
        // Empty gives the block an expression even if no member is left.
        return Block(members.Select(member => Visit(MakeMemberAccess(value, (MemberInfo)member.AttributeProvider!), detector)).Append(Empty()));
    }

    /// <summary>A foreach loop. A marker before each item and one at the end stand for the length.</summary>
    private static BlockExpression VisitItems(Expression items, Expression detector)
    {
        // The struct enumerator of a list or dictionary does not allocate.
        var getEnumerator = items.Type.GetMethod("GetEnumerator") is { ReturnType.IsValueType: true } own
            ? own
            : items.Type.GetInterface(typeof(IEnumerable<>).Name)!.GetMethod("GetEnumerator")!;
        var enumerator = Variable(getEnumerator.ReturnType);
        // Reflection on an interface does not find inherited methods, and IEnumerator<T> inherits
        // MoveNext.
        var moveNext = enumerator.Type.GetMethod("MoveNext") ?? typeof(IEnumerator).GetMethod("MoveNext")!;
        var end = Expression.Label();
        // The items 5, 7 give 1, 5, 1, 7, 0. Without markers, the neighbouring lists [1], [2, 3]
        // and [1, 2], [3] would look the same.
        return Block(
            [enumerator],
            Assign(enumerator, Call(items, getEnumerator)),
            Loop(
                IfThenElse(
                    Call(enumerator, moveNext),
                    Block(CompareNumber(Constant(1L), detector), Visit(Property(enumerator, "Current"), detector)),
                    Break(end)),
                end),
            CompareNumber(Constant(0L), detector));
    }

    private static MethodCallExpression CompareNumber(Expression value, Expression detector) =>
        Call(detector, nameof(ChangeDetector.CompareNumber), null, value);

    /// <summary>
    /// For a string the conversion only changes the static type; a struct is boxed at each walk.
    /// </summary>
    private static MethodCallExpression CompareObject(Expression value, Expression detector) =>
        Call(detector, nameof(ChangeDetector.CompareObject), null, Expression.Convert(value, typeof(object)));
}
