namespace Kestrune;

/// <summary>What balances, rewards and the shop add to the run.</summary>
internal static class EconomyBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<CurrencyHeaderManager>();
    }
}
