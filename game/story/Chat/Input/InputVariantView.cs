namespace Kestrune.Views;

/// <summary>One answer button, coloured by the currency of its price.</summary>
public class InputVariantView : Container
{
    private const float ButtonHeight = 50;
    private const double ArrivalSeconds = 0.2;

    /// <summary>Nobody can read an answer and decide to buy it any quicker.</summary>
    private const double UnsoldSeconds = 0.5;

    private Button? _selectInputButton;
    private Tween? _arrival;
    private double _age;

    public InputVariantView()
    {
        Width = Length.Fill;
        Height = ButtonHeight;
        Active = false;
        Updating = false;
    }

    /// <summary>The answer that the button shows now.</summary>
    public MessageVariant? MessageData { get; private set; }

    /// <summary>The experience that a paid answer grants.</summary>
    public XpView XpView { get; } = new();

    /// <summary>The node that shows that experience, or null.</summary>
    public Node? ExperienceMark => (_selectInputButton as GameButton)?.ExperienceMark;

    public event Action<InputVariantView, MessageVariant>? SelectInputEvent;

    public virtual void SetInputData(MessageVariant variant)
    {
        MessageData = variant;
        XpView.Init(variant.ExpCount, variant.ExperienceSource);
        SetButtonState(variant.CurrencyPrice.State);
    }

    public void SetButtonState(InputButtonState state)
    {
        Active = true;
        _selectInputButton = state switch
        {
            InputButtonState.Disabled => ChatVariantResources.DisabledChatVariantButtonSprite(),
            InputButtonState.Free => ChatVariantResources.FreeChatVariantButtonSprite(),
            InputButtonState.PaidCoins => ChatVariantResources.PaidCoinsChatVariantButtonSprite(),
            InputButtonState.PaidGifts => ChatVariantResources.PaidGiftsChatVariantButtonSprite(),
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, "There is no such state of a button."),
        };
        _selectInputButton.Width = Length.Fill;
        _selectInputButton.Height = ButtonHeight;
        _selectInputButton.ClickEvent += OnSelectInputEvent;
        if (state != InputButtonState.Disabled && MessageData is { } variant)
            UpdateInputButton(variant.Message, ChatVariantResources.PriceText(variant.CurrencyPrice));
        (_selectInputButton as GameButton)?.Experience = ExperienceChip.TextOf(XpView.Experience);
        Children = [_selectInputButton];
    }

    /// <summary>Only a paid button shows the price.</summary>
    public void UpdateInputButton(string text, string price)
    {
        _selectInputButton?.Text = text;
        (_selectInputButton as GameButton)?.Price = price;
    }

    /// <summary>Enter gives this answer.</summary>
    public void MakeDefault() => _selectInputButton?.IsDefault = true;

    /// <summary>Pops in after the delay, in seconds.</summary>
    public void Arrive(double delay)
    {
        _arrival?.Stop();
        Alpha = 0;
        Scale = new(0.9f);
        _arrival = this.Sequence().Wait(delay).Then(this.ScaleTo(1, ArrivalSeconds).Ease(Easing.OutBack)).With(this.FadeTo(1, ArrivalSeconds)).Play();
        _age = -delay;
        TakesTaps = false;
        Updating = true;
    }

    public bool Contains(MessageVariant variant) => MessageData is not null && MessageData.UID == variant.UID;

    /// <summary>
    /// An answer takes taps once it has fully arrived. It may have come up anywhere near an impatient finger, so it also waits until the player rests.
    /// </summary>
    protected override void OnUpdate(float seconds)
    {
        _age += seconds;
        TakesTaps |= _age >= ArrivalSeconds && !Stage!.Input.IsTapping;
        Interactable = MessageData is not { CurrencyPrice.Price: > 0 } || _age >= UnsoldSeconds;
        Updating = !TakesTaps || !Interactable;
    }

    protected virtual void OnSelectInputEvent() => SelectInputEvent?.Invoke(this, MessageData!);
}
