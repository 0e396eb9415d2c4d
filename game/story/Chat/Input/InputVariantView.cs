namespace Kestrune.Views;

/// <summary>One answer button, coloured by the currency of its price.</summary>
public class InputVariantView : ArrivingView
{
    private const float ButtonHeight = 50;

    private Button? _selectInputButton;

    public InputVariantView()
    {
        Height = ButtonHeight;
        Active = false;
    }

    /// <summary>The answer that the button shows now.</summary>
    public MessageVariant? MessageData { get; private set; }

    /// <summary>The experience that a paid answer grants.</summary>
    public XpView XpView { get; } = new();

    /// <summary>The node that shows that experience, or null.</summary>
    public Node? ExperienceMark => (_selectInputButton as GameButton)?.ExperienceMark;

    public event Action<InputVariantView, MessageVariant>? SelectInputEvent;

    /// <summary>How long the player needs to read a question's answers.</summary>
    protected virtual double QuestionSeconds => 1;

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

    /// <summary>The answer is one of several, which take longer to read.</summary>
    public void MakeChoice()
    {
        if (_selectInputButton is { } button)
            button.ReadingSeconds = Math.Max(button.ReadingSeconds, QuestionSeconds);
    }

    public bool Contains(MessageVariant variant) => MessageData is not null && MessageData.UID == variant.UID;

    protected virtual void OnSelectInputEvent() => SelectInputEvent?.Invoke(this, MessageData!);
}
