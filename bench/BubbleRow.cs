namespace Kestrune.Bench;

internal sealed class BubbleRow : Container, IRow<Bubble>
{
    private readonly Box _bubble;
    private readonly Label _text;
    private readonly Image _picture;

    public BubbleRow()
    {
        Children =
        [
            _bubble = new Box
            {
                Corners = Workload.Units(18),
                Children = [_text = new Label { Margin = new(Workload.Units(14), Workload.Units(10)), MaxSize = new(Workload.Units(340), float.PositiveInfinity) }],
            },
            _picture = new Image { Width = Workload.Units(320), Height = Workload.Units(240), Fit = Fit.Stretch },
        ];
    }

    public void Show(Bubble message)
    {
        Anchor = message.FromPlayer ? Anchor.TopRight : Anchor.TopLeft;
        _bubble.Active = message.Picture is null;
        _bubble.Color = message.FromPlayer ? Workload.Pink : SKColors.White;
        _text.Style = message.FromPlayer ? Workload.Bold : Workload.Text;
        _text.Text = message.Text;
        _picture.Active = message.Picture is not null;
        _picture.Sprite = message.Picture;
    }
}
