/*
 * Carries one to four values through an event without a dedicated class. The classes share a name
 * and differ in their number of type parameters, so the type arguments pick the class:
 * EventArgsGeneric<int, string> is the one with two values.
 */
namespace Kestrune.Extensions;

/// <summary>Generic event arguments, for payloads that do not need a class of their own.</summary>
public sealed class EventArgsGeneric<T>(T someObject) : EventArgs
{
    /// <summary>
    /// Holds the reference itself, not a copy, so a change that one handler makes to a mutable
    /// payload is seen by the next.
    /// </summary>
    public T SomeObject { get; } = someObject;
}

/// <inheritdoc cref="EventArgsGeneric{T}"/>
public sealed class EventArgsGeneric<T, U>(T someFirstObject, U someSecondObject) : EventArgs
{
    public T SomeFirstObject { get; } = someFirstObject;

    public U SomeSecondObject { get; } = someSecondObject;
}

/// <inheritdoc cref="EventArgsGeneric{T}"/>
public sealed class EventArgsGeneric<T1, T2, T3>(T1 object1, T2 object2, T3 object3) : EventArgs
{
    public T1 Object1 { get; } = object1;

    public T2 Object2 { get; } = object2;

    public T3 Object3 { get; } = object3;
}

/// <inheritdoc cref="EventArgsGeneric{T}"/>
public sealed class EventArgsGeneric<T1, T2, T3, T4>(T1 object1, T2 object2, T3 object3, T4 object4) : EventArgs
{
    public T1 Object1 { get; } = object1;

    public T2 Object2 { get; } = object2;

    public T3 Object3 { get; } = object3;

    public T4 Object4 { get; } = object4;
}
