using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Shows the answer buttons of one action in a chat's or a date's answer panel and reports taps until it is closed.</summary>
/// <param name="keepPlace">After closing, the panel shows an empty button where the next answer will come.</param>
public sealed class AnswerPrompt(ChatInputView panel, IFrames frames, bool keepPlace)
{
    private Action<int, MessageVariant>? _onTap;

    public bool IsOpen => _onTap is not null;

    /// <param name="action">A single answer, or a choice of a chat or a date.</param>
    /// <param name="onTap">Gets the answer's position and the answer. It calls <see cref="Close"/> when it accepts the answer.</param>
    public void Open(ChatAction action, Action<int, MessageVariant> onTap)
    {
        switch (action)
        {
            case MessageVariant answer:
                panel.SetInputData(answer);
                break;
            case MessageVariantsLists choice:
                panel.SetInputData(choice);
                break;
            case DateMessageVariantsLists choice:
                panel.SetInputData(choice);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(action), action.GetType().Name, "This action has no answers.");
        }

        panel.InputTapEvent += _onTap = onTap;
    }

    /// <summary>False when cancelled.</summary>
    public async Task<bool> WaitUntilClosed(CancellationToken stop) => !IsOpen || await frames.Until(() => !IsOpen, stop);

    /// <summary>Hides the buttons. Does nothing when they are not shown.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;

        panel.InputTapEvent -= _onTap;
        _onTap = null;
        panel.HideAll(keepPlace);
    }
}
