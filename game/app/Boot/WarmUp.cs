using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Autofac;
using Kestrune.AR;

namespace Kestrune;

/// <summary>Does on a background thread what would otherwise hold up the first frame of each screen. It creates no view and no service.</summary>
internal static class WarmUp
{
    private const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>The runtime's wrapper of a suspended async method. It is generic over the method, and cannot be compiled ahead of time.</summary>
    private static readonly Type? AsyncBox = typeof(AsyncTaskMethodBuilder<>).GetNestedType("AsyncStateMachineBox`1", Declared);

    private static readonly Type? NoResult = Type.GetType("System.Threading.Tasks.VoidTaskResult");

    /// <summary>Prepares the project scope while the window opens.</summary>
    public static void StartWithProject(Action<Bindings> install) => Task.Run(() => PrepareScope(install));

    public static void Start(FeatureSet features) => new Thread(() => Run(features)) { Name = nameof(WarmUp), IsBackground = true }.Start();

    internal static void Run(FeatureSet features)
    {
        try
        {
            AnalyticsLog.WarmUp();
            PrepareScenes(features);
            foreach (var name in (string[])[.. Enum.GetNames<Currency>(), .. PhotoGiftKinds.Single.Select(static kind => kind.ToString()), "Ads", "pepper", "pepper_hot"])
                InlineSprites.Find(name);
            Type[] types = [.. typeof(Node).Assembly.GetTypes(), .. typeof(WarmUp).Assembly.GetTypes()];
            foreach (var type in types.Concat(types.SelectMany(GenericBases).Distinct()))
                Prepare(type);
            foreach (var type in types.Where(IsCompared))
                PrepareComparison(type);
            RuntimeHelpers.RunClassConstructor(typeof(Rays).TypeHandle);
            _ = LivingRoom.Model;
            ReadEnumNames();
            Typesetter.WarmUpEditing();
        }
        catch (Exception error)
        {
            // The rest is prepared when it is first used.
            Log.Warning($"The warm-up stopped early: {error.Message}");
        }
    }

    private static void PrepareScenes(FeatureSet features)
    {
        foreach (var scene in (GameScenes[])[GameScenes.Menu, GameScenes.Chat, GameScenes.AR, GameScenes.LoveGame])
            PrepareScope(bindings => SceneLoader.Install(scene, bindings, features, book: null));
    }

    /// <summary>Building a container compiles a call to each registered constructor, and Autofac caches those for the process.</summary>
    private static void PrepareScope(Action<Bindings> install)
    {
        var builder = new ContainerBuilder();
        install(new(builder));
        builder.Build().Dispose();
    }

    /// <summary>The constructed generic classes among the type's bases, with the state machines of their async methods.</summary>
    private static IEnumerable<Type> GenericBases(Type type)
    {
        for (var parent = type.BaseType; parent is { IsConstructedGenericType: true, ContainsGenericParameters: false }; parent = parent.BaseType)
        {
            yield return parent;
            var arguments = parent.GenericTypeArguments;
            foreach (var nested in parent.GetGenericTypeDefinition().GetNestedTypes(BindingFlags.NonPublic))
            {
                if (nested.GetGenericArguments().Length == arguments.Length)
                    yield return nested.MakeGenericType(arguments);
            }
        }
    }

    /// <summary>Reading the names of an enum's members by reflection takes a millisecond the first time.</summary>
    private static void ReadEnumNames()
    {
        _ = new ProfileData().PhotoGiftsTypes;
        foreach (var kind in Enum.GetValues<ProfileType>())
            kind.GetEnumMemberValue();
    }

    /// <summary>Loads the type and binds or compiles its methods.</summary>
    private static void Prepare(Type type)
    {
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate)))
            return;

        var arguments = Array.ConvertAll(type.GenericTypeArguments, static argument => argument.TypeHandle);
        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
        {
            if (method.IsAbstract || method.ContainsGenericParameters || method.Attributes.HasFlag(MethodAttributes.PinvokeImpl))
                continue;

            // PrepareMethod skips a virtual method that has no entry point yet. Requesting the pointer creates one.
            if (method.IsVirtual)
                method.MethodHandle.GetFunctionPointer();
            RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
        }

        if (type.GetField("<>t__builder")?.FieldType is { } builder && AsyncBox is not null && NoResult is not null)
        {
            var result = builder.GenericTypeArguments.FirstOrDefault(NoResult);
            Prepare(AsyncBox.MakeGenericType(result, type));
            foreach (var awaiter in type.GetFields(Declared).Where(static field => field.Name.StartsWith("<>u__", StringComparison.Ordinal)))
                PrepareAwait(result, awaiter.FieldType);
        }
    }

    /// <summary>What an async method calls to wait for this kind of awaiter.</summary>
    private static void PrepareAwait(Type result, Type awaiter)
    {
        var methods = typeof(AsyncTaskMethodBuilder<>).MakeGenericType(result).GetMethods(Declared);
        if (Array.Find(methods, static method => method.Name == "AwaitUnsafeOnCompleted" && method.GetGenericArguments().Length == 1) is { } method)
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [result.TypeHandle, awaiter.TypeHandle]);
    }

    private static bool IsCompared(Type type) => type is { IsValueType: true, IsByRefLike: false, ContainsGenericParameters: false }
        && (type.IsEnum || type.IsAssignableTo(typeof(IEquatable<>).MakeGenericType(type)));

    /// <summary>Dictionaries and records compare enums and structs through a generic class that cannot be compiled ahead of time.</summary>
    private static void PrepareComparison(Type type)
    {
        var comparer = (IEqualityComparer)typeof(EqualityComparer<>).MakeGenericType(type).GetProperty(nameof(EqualityComparer<>.Default))!.GetValue(null)!;
        var (one, other) = (RuntimeHelpers.GetUninitializedObject(type), RuntimeHelpers.GetUninitializedObject(type));
        comparer.Equals(one, other);
        comparer.GetHashCode(one);
        if (type.IsEnum)
            _ = one.ToString();
    }
}
