namespace Kestrune.Views;

/// <summary>A price or a prize in one line: its picture and how many.</summary>
public class PriceView : Row
{
    private readonly Label _currencyImage;
    private readonly Label _currencyCount;

    public PriceView()
    {
        Align = Align.Center;
        Spacing = 4;
        Children = [_currencyImage = new Label { Style = TextStyle.Number, MaxLines = 1 }, _currencyCount = new Label { Style = TextStyle.Number, MaxLines = 1 }];
    }

    /// <param name="icon">An inline picture, as &lt;sprite name=Coins&gt;.</param>
    public void Init(string icon, string count, SKColor colorText)
    {
        _currencyImage.Text = icon;
        _currencyCount.Text = count;
        _currencyCount.Color = colorText;
    }
}
