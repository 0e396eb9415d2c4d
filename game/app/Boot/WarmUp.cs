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

    public static void Start(FeatureSet features) => new Thread(() => Run(features)) { Name = nameof(WarmUp), IsBackground = true }.Start();

    private static void Run(FeatureSet features)
    {
        try
        {
            AnalyticsLog.Practise();
            PrepareScenes(features);
            foreach (var name in Enum.GetNames<Currency>().Append("Ads"))
                InlineSprites.Find(name);
            foreach (var type in typeof(Node).Assembly.GetTypes().Concat(typeof(WarmUp).Assembly.GetTypes()))
                Prepare(type);
            RuntimeHelpers.RunClassConstructor(typeof(Rays).TypeHandle);
            _ = LivingRoom.Model;
        }
        catch (Exception error)
        {
            // The rest is prepared when it is first used.
            Log.Warning($"The warm-up stopped early: {error.Message}");
        }
    }

    /// <summary>Building a container compiles a call to each registered constructor, and Autofac caches those for the process.</summary>
    private static void PrepareScenes(FeatureSet features)
    {
        foreach (var scene in (GameScenes[])[GameScenes.Menu, GameScenes.Chat, GameScenes.AR, GameScenes.LoveGame])
        {
            var builder = new ContainerBuilder();
            SceneLoader.Install(scene, new(builder), features, book: null);
            builder.Build().Dispose();
        }
    }

    /// <summary>Loads the type and binds or compiles its methods.</summary>
    private static void Prepare(Type type)
    {
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate)))
            return;

        var arguments = Array.ConvertAll(type.GenericTypeArguments, static argument => argument.TypeHandle);
        foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
        {
            if (!method.IsAbstract && !method.ContainsGenericParameters && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl))
                RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
        }

        if (type.GetField("<>t__builder")?.FieldType is { } builder && AsyncBox is not null && NoResult is not null)
            Prepare(AsyncBox.MakeGenericType(builder.GenericTypeArguments.FirstOrDefault(NoResult), type));
    }
}
