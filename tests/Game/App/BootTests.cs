using Kestrune.Manager;
using Kestrune.Testing;
using Xunit;

namespace Kestrune.Tests.App;

public sealed class BootTests
{
    [Fact]
    public void A_first_start_asks_for_consent_offers_the_sign_in_and_leads_to_the_menu()
    {
        using var game = GameDriver.Start();
        Assert.Equal("Boot", game.Scene);
        game.Tap("Privacy policy");
        Assert.Single(game.OpenedLinks);

        game.Tap("Agree and continue");
        game.Advance(seconds: 1);
        game.Tap("Play");
        game.Advance(seconds: 2);

        Assert.Equal("Menu", game.Scene);
        Assert.Empty(game.Errors);
    }
}
