/*
 * Shows one step of the free energy as a disc with its amount and a line of text beneath. The
 * constructor builds the parts once; SetNormal, SetNext and SetReady only restyle them through
 * Show. The constructor picks no state, so the owner has to call one of the three, and until then
 * the disc has been given no gradient.
 */
namespace Kestrune.Views.Popups;

/// <summary>One step of the free energy: paid steps fade, the next is blue and larger.</summary>
public sealed class WheelAdsFreeEnergyButton : Column
{
    private static readonly Gradient Green = Gradient.Down(new(0x6F, 0xE0, 0xA8), new(0x1E, 0x9E, 0x6E));
    private static readonly Gradient Blue = Gradient.Down(new(0x7F, 0xB8, 0xF8), new(0x3C, 0x74, 0xD8));

    private readonly Box _ring;
    private readonly Box _backImage;
    private readonly Label _mainText;
    private readonly Row _readyText;

    public WheelAdsFreeEnergyButton(int count)
    {
        Count = count;
        Width = Length.Fill;
        Align = Align.Center;
        Spacing = 2;
        Children =
        [
            _ring = new Box
            {
                Width = 86, Height = 86, Corners = Corners.Round, Color = SKColors.Transparent,
                Children =
                [
                    _backImage = new Box
                    {
                        Width = 62, Height = 62, Anchor = Anchor.Center, Corners = Corners.Round, Shadow = Shadows.Small,

                        // The bolt is narrower than its sprite, so the centred text would look shifted to the right.
                        Children = [new Label { Text = $"{RichText.Sprite("Energy")}{count}", Style = TextStyle.Title.In(SKColors.White), Anchor = Anchor.Center, Position = new(-4, 0) }],
                    },
                ],
            },
            _mainText = new Label { Text = Localization.Get("loc_wheel_power", count), Style = TextStyle.Small, MaxLines = 1 },
            _readyText = new Row
            {
                Align = Align.Center, Spacing = 4,
                Children =
                [
                    new Icon(Icons.Check) { Color = Colors.MintText, Width = 14, Height = 14 },
                    new Label { Text = Localization.Get("loc_done"), Style = TextStyle.Small.In(Colors.MintText), MaxLines = 1 },
                ],
            },
        ];
    }

    /// <summary>The energy that this step pays.</summary>
    public int Count { get; }

    public void SetNormal() => Show(isNext: false, isPaid: false);

    public void SetNext() => Show(isNext: true, isPaid: false);

    public void SetReady() => Show(isNext: false, isPaid: true);

    /// <summary>
    /// Writes each property that differs between the states, so they can follow one another in any
    /// order without leftovers. The three callers never pass both flags as true.
    /// </summary>
    private void Show(bool isNext, bool isPaid)
    {
        _ring.Border = isNext ? new(Colors.Gold, 3) : null;
        // The ring turns transparent instead of inactive, because it holds the disc and keeps the
        // space around it.
        _ring.Color = isNext ? Colors.Paper : SKColors.Transparent;
        _backImage.Gradient = isNext ? Blue : Green;
        // The disc grows inside the fixed 86 of the ring, leaving 7 on each side instead of 12, so
        // the text below does not move when the step becomes the next one.
        _backImage.Width = _backImage.Height = isNext ? 72 : 62;
        // A paid step keeps the green disc but fades it, and the check mark's row takes the place
        // of the amount's text.
        _backImage.Alpha = isPaid ? 0.4f : 1;
        _mainText.Color = isNext ? Colors.Ink : Colors.InkSoft;
        (_mainText.Active, _readyText.Active) = (!isPaid, isPaid);
    }
}
