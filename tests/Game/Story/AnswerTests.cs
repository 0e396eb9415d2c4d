/*
 * Checks when an answer of the player counts: it has to be affordable, and a tap must not hit an
 * answer that has only just appeared. The first test runs the whole way from AnswerPrompt through
 * AnswerPayment to the shop signal and the balance. The others put a ChatInputView on the stage,
 * hand it answers and watch InputTapEvent. Two of them use ShowAnswers, which returns the step
 * that makes the answers appear, so that taps can come before it.
 */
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
        // The price is 10 coins above the balance, so the first tap can't pay; the 15 coins added
        // later leave 5.
        kiss.SetPrice(new(Currency.Coins, progress.CoinsCount + 10), ExperienceSource.DatePaidAnswer, game.Get<GameDataManager>());
        // Worked out before the payment: one reward of experience on top of the present total.
        var experience = progress.PlayerProgressData.TotalExperience + progress.GetXpCount(ExperienceSource.DatePaidAnswer);

        var panel = new ChatInputView { Anchor = Anchor.Center };
        game.Get<Stage>().Scenes.Add(panel);
        var prompt = new AnswerPrompt(panel, game.Get<IFrames>(), keepPlace: false);
        prompt.Open(new DateMessageVariantsLists { MessageVariantsList = [kiss] }, (_, answer) =>
        {
            // Without enough coins the prompt stays open, so the same answer can be tapped again
            // after the shop.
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
        // The second tap must not pay again: with 5 coins left it would fall short, and the shop
        // would be asked for a second time.
        game.DoubleTap("Kiss her");

        Assert.True(answered.IsCompleted);
        Assert.Equal((5, experience), (progress.CoinsCount, progress.PlayerProgressData.TotalExperience));
        Assert.Equal([shop], shops);
    }

    [Theory]
    [InlineData("chat", 0)]
    [InlineData("date", 0)]
    [InlineData("date", 90)]
    public void Impatient_taps_buy_no_answer_that_came_up_meanwhile_but_a_tap_after_a_rest_does(string place, float wander)
    {
        using var game = MenuPlayer.Start();
        var isSold = false;
        var open = ShowAnswers(game, place, price: 5, () => isSold = true);
        var random = new Random(1);
        // Taps come 0.1 to 0.45 seconds apart. The answers appear before the fifth, so 16 taps
        // come while they are on the screen, and none may buy.
        for (var tap = 0; tap < 20; tap++)
        {
            if (tap == 4)
                open();
            game.TapAt(188 + ((random.NextSingle() - 0.5f) * 2 * wander), 362);
            game.Advance(0.1 + (random.NextDouble() * 0.35));
        }

        Assert.False(isSold);
        // With the pause after the last tap this makes at least 0.6 seconds of rest.
        game.Advance(0.5);
        game.TapAt(188, 362);
        Assert.True(isSold);
    }

    /// <summary>
    /// The wait needed under a resting pointer ends between 0.8 and 1.1 seconds for a free chat
    /// answer, and between 1.3 and 1.6 for a paid one or a free one on a date. In the last row the
    /// pointer rests elsewhere, at 500, and 0.2 seconds are enough.
    /// </summary>
    [Theory]
    [InlineData("chat", 0, 362, 0.8, false)]
    [InlineData("chat", 0, 362, 1.1, true)]
    [InlineData("chat", 5, 362, 1.3, false)]
    [InlineData("chat", 5, 362, 1.6, true)]
    [InlineData("date", 0, 362, 1.3, false)]
    [InlineData("date", 0, 362, 1.6, true)]
    [InlineData("date", 5, 500, 0.2, true)]
    public void An_answer_under_a_resting_pointer_waits_until_it_can_have_been_read(string place, int price, float pointerAt, double seconds, bool isGiven)
    {
        using var game = MenuPlayer.Start();
        var isAnswered = false;
        var open = ShowAnswers(game, place, price, () => isAnswered = true);
        game.TapAt(188, pointerAt);
        game.Advance(1);
        open();
        game.Advance(seconds);
        game.TapAt(188, 362);
        Assert.Equal(isGiven, isAnswered);
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(1, 5, false)]
    [InlineData(2, 0, false)]
    public void Enter_gives_an_answer_that_is_free_and_stands_alone(int count, int price, bool isGiven)
    {
        using var game = MenuPlayer.Start();
        var panel = new ChatInputView();
        game.Get<Stage>().Popups.Add(new Container { Width = Length.Fill, Height = Length.Fill, Solid = true, Children = [panel] });
        List<MessageVariant> answers = [.. Enumerable.Range(0, count).Select(static number => new MessageVariant { UID = $"{number}", Message = $"{number}" })];
        // Only the first answer gets a price. In the row with two answers it is free, so their
        // number alone is what stops Enter.
        answers[0].SetPrice(new(Currency.Coins, price), ExperienceSource.ChatPaidAnswer, game.Get<GameDataManager>());
        var isAnswered = false;
        panel.InputTapEvent += (_, _) => isAnswered = true;

        panel.SetInputData(new MessageVariantsLists { MessageVariantsList = answers });
        game.Advance(1);
        game.Confirm();
        Assert.Equal(isGiven, isAnswered);
    }

    /// <summary>Prepares a free answer, and below it, in the middle of the screen, another one.</summary>
    private static Action ShowAnswers(GameDriver game, string place, int price, Action onLower)
    {
        var panel = place == "date" ? new ChatInputView(static () => new DateInputVariantView()) : new ChatInputView();
        panel.Anchor = Anchor.Center;
        var goOn = new Button { Width = Length.Fill, Height = Length.Fill };
        var screen = new Container { Width = Length.Fill, Height = Length.Fill, Solid = true, Children = place == "date" ? [goOn, panel] : [panel] };
        game.Get<Stage>().Scenes.Add(screen);
        List<DateMessageVariant> answers = [new() { UID = "wait", Message = "Wait" }, new() { UID = "kiss", Message = "Kiss her" }];
        answers[1].SetPrice(new(Currency.Coins, price), ExperienceSource.DatePaidAnswer, game.Get<GameDataManager>());
        panel.InputTapEvent += (index, _) =>
        {
            // The upper answer would come with index 0 and fail the test.
            Assert.Equal(1, index);
            onLower();
        };
        return () => panel.SetInputData(new DateMessageVariantsLists { MessageVariantsList = answers });
    }
}
