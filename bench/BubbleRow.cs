/*
 * Shows one chat message as a row that holds both a text bubble and a picture. The children are
 * built once; Show then sets all that depends on the message, so a reused row keeps nothing of its
 * last one.
 */
namespace Kestrune.Bench;

internal sealed class BubbleRow : Container, IRow<Bubble>
{
    private readonly BubblePaper _bubble;
    private readonly Label _text;
    private readonly Image _picture;

    public BubbleRow()
    {
        Children =
        [
            _bubble = new BubblePaper
            {
                Children = [_text = new Label { Margin = new(Workload.Units(14), Workload.Units(10)), MaxSize = new(maxWidth: Workload.Units(340)) }],
            },
            _picture = new Image { Width = Workload.Units(320), Height = Workload.Units(240), Fit = Fit.Stretch },
        ];
    }

    public void Show(Bubble message)
    {
        Anchor = message.FromPlayer ? Anchor.TopRight : Anchor.TopLeft;
        // Just one child is active: a message with a picture hides its bubble, even if it has
        // text.
        _bubble.Active = message.Picture is null;
        _bubble.Kind = message.FromPlayer ? BubbleKind.Yours : BubbleKind.Theirs;
        _text.Style = message.FromPlayer ? Workload.Bold : Workload.Text;
        _text.Text = message.Text;
        _picture.Active = message.Picture is not null;
        _picture.Sprite = message.Picture;
    }
}
