namespace Kestrune.Views;

/// <summary>One answer to tap, in the colour of what it costs.</summary>
public class InputVariantView : Container
{
    private const float ButtonHeight = 50;

    private Button? _selectInputButton;
    private Tween? _arrival;

    public InputVariantView()
    {
        Width = Length.Fill;
        Height = ButtonHeight;
        Active = false;
    }

    /// <summary>The answer that the button shows now.</summary>
    public MessageVariant? MessageData { get; private set; }

    /// <summary>What a tap earns, if it is shown.</summary>
    public Node? ExperienceMark => (_selectInputButton as GameButton)?.ExperienceMark;

    public event Action<MessageVariant>? SelectInputEvent;

    public virtual void SetInputData(MessageVariant variant)
    {
        MessageData = variant;
        SetButtonState(variant.CurrencyPrice.State);
    }

    public void SetButtonState(InputButtonState state)
    {
        Active = true;
        _selectInputButton = state switch
        {
            InputButtonState.Disabled => new FreeAnswerButton { Enabled = false },
            InputButtonState.Free => new FreeAnswerButton { Text = MessageData!.Message },
            InputButtonState.PaidCoins => Paid(new GoldButton()),
            InputButtonState.PaidGifts => Paid(new VioletButton()),
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, "There is no such state of a button."),
        };
        _selectInputButton.Width = Length.Fill;
        _selectInputButton.Height = ButtonHeight;
        _selectInputButton.ClickEvent += () => SelectInputEvent?.Invoke(MessageData!);
        Children = [_selectInputButton];
    }

    /// <summary>It comes a little later than the one above it.</summary>
    public void Arrive(double delay)
    {
        _arrival?.Stop();
        Alpha = 0;
        Scale = new(0.9f);
        _arrival = this.Sequence().Wait(delay).Then(this.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack)).With(this.FadeTo(1, Motion.PopIn / 2)).Play();
    }

    public bool Contains(MessageVariant variant) => MessageData is not null && MessageData.UID == variant.UID;

    private GameButton Paid(GameButton button)
    {
        var price = MessageData!.CurrencyPrice;
        button.ButtonSize = ButtonSize.Medium;
        button.Text = MessageData.Message;
        button.Price = $"{RichText.Sprite(price.CurrentCurrency.ToString())} {price.Price}";
        button.Experience = ExperienceChip.TextOf(MessageData.ExpCount);
        return button;
    }
}
