using Kestrune.Controllers.ChatControllers;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Story;

public sealed class AnswerTests
{
    [Theory]
    [InlineData(AnalyticsChapterType.date, ShopPlacements.date_message_purchase)]
    [InlineData(AnalyticsChapterType.date_ar, ShopPlacements.ar_message_purchase)]
    public void A_paid_answer_opens_the_shop_when_short_and_is_charged_once(AnalyticsChapterType place, ShopPlacements shop)
    {
        using var game = MenuPlayer.Start();
        var (progress, payment) = (game.Get<ProgressManager>(), game.Get<AnswerPayment>());
        var shops = new List<ShopPlacements>();
        game.Get<SignalBus>().Subscribe<ShowShopPopupSignal>(signal => shops.Add(signal.Placement));
        var kiss = new DateMessageVariant { UID = "kiss", Message = "Kiss her" };
        kiss.SetPrice(new(Currency.Coins, progress.CoinsCount + 10), ExperienceSource.DatePaidAnswer, game.Get<GameDataManager>());
        var experience = progress.PlayerProgressData.TotalExperience + progress.GetXpCount(ExperienceSource.DatePaidAnswer);

        var panel = new ChatInputView { Anchor = Anchor.Center };
        game.Get<Stage>().Scenes.Add(panel);
        var prompt = new AnswerPrompt(panel, game.Get<IFrames>(), keepPlace: false);
        prompt.Open(new DateMessageVariantsLists { MessageVariantsList = [kiss] }, (_, answer) =>
        {
            if (!payment.CheckBalance(answer, place))
                return;

            payment.Pay(answer, place);
            prompt.Close();
        });
        var answered = prompt.WaitUntilClosed(TestContext.Current.CancellationToken);

        game.Tap("Kiss her");
        game.Advance(seconds: 1);
        Assert.Equal([shop], shops);
        Assert.False(answered.IsCompleted);

        game.Back();
        progress.AddCurrency(Currency.Coins, 15, ResourceTargetPlacement.relation_level_up);
        game.DoubleTap("Kiss her");

        Assert.True(answered.IsCompleted);
        Assert.Equal((5, experience), (progress.CoinsCount, progress.PlayerProgressData.TotalExperience));
        Assert.Equal([shop], shops);
    }
}
