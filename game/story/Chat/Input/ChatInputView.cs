/*
 * Keeps a fixed set of answer buttons, made once and reused for every choice. Each SetInputData
 * overload passes its answers to Show, which hides the old ones, fills and animates as many
 * buttons as needed, then publishes the list in Answers. A tap comes back through InputTapEvent
 * with the button's index.
 */
namespace Kestrune.Views;

/// <summary>The answers that the player can give now.</summary>
public sealed class ChatInputView : Column
{
    private const int MostAnswers = 3;
    private const int MostChatAnswers = 2;

    private readonly List<InputVariantView> _inputVariantList = [];

    public ChatInputView()
        : this(static () => new InputVariantView())
    {
    }

    /// <summary>
    /// The factory must return a new button at each call, because each gets its own index and
    /// place.
    /// </summary>
    public ChatInputView(Func<InputVariantView> createButton)
    {
        Name = nameof(ChatInputView);
        Width = Length.Fill;
        Spacing = 8;
        for (var i = 0; i < MostAnswers; i++)
        {
            // The handlers need a copy: they would all share the loop variable and report 3.
            var index = i;
            var button = createButton();
            button.SelectInputEvent += (_, variant) => InputVariantView_SelectInputEvent(index, variant);
            _inputVariantList.Add(button);
        }

        Children = [.. _inputVariantList];
    }

    /// <summary>The index of the tapped button, and its answer.</summary>
    public event Action<int, MessageVariant>? InputTapEvent;

    /// <summary>The answers on offer; empty while there is no choice.</summary>
    public IReadOnlyList<MessageVariant> Answers { get; private set; } = [];

    public void SetInputData(MessageVariant variant) => Show([variant]);

    /// <summary>
    /// Further answers are cut here, before Show can log them.
    /// </summary>
    public void SetInputData(MessageVariantsLists choice) => Show([.. choice.MessageVariantsList.Take(MostChatAnswers)]);

    public void SetInputData(DateMessageVariantsLists choice) => Show(choice.MessageVariantsList);

    /// <summary>
    /// Null when no button holds the answer; hidden buttons are searched too.
    /// </summary>
    public InputVariantView? GetInputView(MessageVariant variant) => _inputVariantList.Find(button => button.Contains(variant));

    /// <param name="keepPlace">Keeps the first button as a disabled placeholder.</param>
    public void HideAll(bool keepPlace)
    {
        Answers = [];
        foreach (var button in _inputVariantList)
            button.Active = false;
        // Comes after the loop, which deactivates the first button as well.
        if (keepPlace)
            _inputVariantList[0].SetButtonState(InputButtonState.Disabled);
    }

    public void InputVariantView_SelectInputEvent(int index, MessageVariant variant) => InputTapEvent?.Invoke(index, variant);

    private void Show(IReadOnlyList<MessageVariant> variants)
    {
        // Clears buttons left from a longer choice, which the loop below would not reach.
        HideAll(keepPlace: false);
        if (variants.Count > MostAnswers)
            Log.Error($"{variants.Count} answers do not fit: {variants[0].UID}");
        for (var i = 0; i < Math.Min(variants.Count, MostAnswers); i++)
        {
            _inputVariantList[i].SetInputData(variants[i]);
            _inputVariantList[i].Arrive(i * Motion.PrizesApart);
            if (variants.Count > 1)
                _inputVariantList[i].MakeChoice();
        }

        // Matches only a single free answer, so a paid one never becomes the default.
        if (variants is [{ CurrencyPrice.State: InputButtonState.Free }])
            _inputVariantList[0].MakeDefault();
        Answers = variants;
    }
}
