namespace Kestrune.Views.Tabs;

/// <summary>
/// The spinner: a flacon on a turning table, and above it a strip of faces that stops on whoever is next.
/// It knows nothing of decks: it shows whom it is given and reports taps.
/// </summary>
public sealed class VorrinTabView : BaseTabView, IOutOfProfilesPage
{
    /// <summary>Everything in a spin follows from it.</summary>
    private const float SpinSeconds = 3;
    private const double PulseStepSeconds = 0.25;
    private const float StripTop = 91;

    private readonly ResourcesManager _resources;
    private readonly SpinnerScenery _scenery;
    private readonly FaceStrip _strip;
    private readonly SpinnerPointer _pointer;
    private readonly Particles _hearts;
    private readonly RoseButton _spinButton;
    private readonly SpinHint _tutorial;
    private readonly EverybodyMetView _everybodyMet;
    private readonly FromToVFX _spentEnergy;
    private List<ProfileData> _profiles = [];
    private int _fills;

    public event Action? SpinButtonTapEvent;

    /// <summary>The strip has come to rest.</summary>
    public event Action? SpinFinishedEvent;

    /// <summary>Everybody has been met: the player goes to those who wait.</summary>
    public event Action? MessagesButtonTapEvent;

    public VorrinTabView(ResourcesManager resources, IFrames frames)
    {
        _resources = resources;
        Image energy;
        Container flights;
        var button = new Edges(0, 0, 0, Sizes.TabBar + 20);
        Children =
        [
            _scenery = new SpinnerScenery(),
            new SafeArea
            {
                Children =
                [
                    // Behind the faces: nothing covers the eyes of whoever is met.
                    _hearts = new Particles(ParticleStyle.Hearts) { Width = 110, Height = 50, Anchor = Anchor.Top, Margin = new(0, StripTop + 30, 0, 0) },
                    _strip = new FaceStrip { Margin = new(0, StripTop, 0, 0) },
                    _pointer = new SpinnerPointer { Anchor = Anchor.Top, Margin = new(0, StripTop - 27, 0, 0) },
                ],
            },
            _spinButton = new RoseButton
            {
                Name = "Spin", Text = Localization.Get("loc_spin"), Width = 247, Anchor = Anchor.Bottom, Margin = button, CentersWords = true,
                IsDefault = true,
            },
            energy = new Image { Sprite = InlineSprites.Find("Energy"), Width = 20, Height = 20, Anchor = Anchor.Bottom, Margin = new(150, 0, 0, button.Bottom + 18), Alpha = 0 },
            _tutorial = new SpinHint { Width = 247, Height = 56, Anchor = Anchor.Bottom, Margin = button },
            OutOfEnergyView = new OutOfProfilesView { Active = false },
            _everybodyMet = new EverybodyMetView("loc_everybody_met_text") { Active = false },
            flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];

        // Fastest when it hits the flacon: that is what sets the room going.
        _spentEnergy = new() { From = energy, To = _scenery.Flacon, Parent = flights, Ease = Easing.InQuad };
        frames.Run(() => _scenery.Load(resources));
        _strip.MoveEvent += () => _pointer.Feel(_strip.Phase);
        _spinButton.ClickEvent += () => SpinButtonTapEvent?.Invoke();
        _everybodyMet.MessagesButtonTapEvent += () => MessagesButtonTapEvent?.Invoke();
    }

    public OutOfProfilesView OutOfEnergyView { get; }

    OutOfProfilesView IOutOfProfilesPage.OutOfProfilesView => OutOfEnergyView;

    public override Node MainButton => _spinButton;

    public void UpdateEnergyCount(int energy, bool isUnlimited) =>
        _spinButton.Price = $"{RichText.Sprite("Energy")} {(isUnlimited ? "<size=22><voffset=0.5>∞</voffset></size>" : $"x{energy}")}";

    /// <summary>Puts the faces on the strip, in this order.</summary>
    /// <param name="profiles">Whom a spin can stop on.</param>
    /// <param name="met">They take the places that are left, so that the strip has no gaps.</param>
    public async Task InitCards(IReadOnlyList<ProfileData> profiles, IEnumerable<ProfileData> met)
    {
        var fill = ++_fills;
        _profiles = [.. profiles.Take(FaceStrip.Places)];
        var faces = await Task.WhenAll(profiles.Concat(met).Take(FaceStrip.Places).Select(profile => _resources.GetSprite(profile.ChatPic)));

        // While they were read, others may have been asked for.
        if (fill == _fills && !Disposed)
            _strip.SetFaces(faces, _profiles.Count);
    }

    /// <summary>Nobody can be met for a while.</summary>
    public void ShowOutOfProfiles(bool isOut)
    {
        OutOfEnergyView.Active = isOut;
        UncoverSpinner();
    }

    public void ShowEverybodyMet(bool isMet)
    {
        _everybodyMet.Active = isMet;
        UncoverSpinner();
    }

    public void ShowTutorial() => _tutorial.Show();

    public void HideTutorial() => _tutorial.Hide();

    public async Task PlaySpentEnergyAnimation()
    {
        _spinButton.Enabled = false;
        PartyBackground.Prepare(Stage!, PartyBackground.RosyRays);
        await Task.WhenAll(_strip.WindUp(Motion.Fly).Task, _spentEnergy.PlayTween().Task);
    }

    /// <summary>Ends when the character's face has come to rest under the pointer; false when the screen has closed.</summary>
    public async Task<bool> Spin(ProfileData profile)
    {
        if (Stage is null)
            return false;

        _scenery.Spin(SpinSeconds, Stage.Random);
        _ = _strip.ScrollRewards(await FindPlace(profile), SpinSeconds);
        if (!await this.Sequence().Wait(SpinSeconds + 0.1).Play())
            return false;

        SpinFinishedEvent?.Invoke();
        return true;
    }

    /// <summary>The chosen face beats like a heart.</summary>
    public async Task<bool> PlayWinkAnimation()
    {
        _hearts.Play();
        var face = _strip.CurrentFace;
        var pulse = face.Sequence();
        foreach (var scale in new[] { 1.1f, 0.9f, 1.1f, 0.95f, 1 })
            pulse.Then(face.ScaleTo(scale, PulseStepSeconds));
        return await pulse.Play();
    }

    public void SpinButtonUnlock() => _spinButton.Enabled = true;

    private void UncoverSpinner()
    {
        _spinButton.Active = _pointer.Active = _scenery.HasTable = !OutOfEnergyView.Active && !_everybodyMet.Active;

        // Those who cannot be met yet are only guessed at.
        _strip.SetLook(OutOfEnergyView.Active ? FaceLook.Veiled : FaceLook.Clear);
    }

    /// <summary>Whoever is next is on the strip; if not, they take a place that nobody sees.</summary>
    private async Task<int> FindPlace(ProfileData profile)
    {
        var place = _profiles.FindIndex(shown => shown.BundleId == profile.BundleId);
        if (place >= 0)
            return place;

        place = (_strip.CurrentIndex + (FaceStrip.Places / 2)) % FaceStrip.Places;
        _strip.SetFace(place, await _resources.GetSprite(profile.ChatPic));
        return place;
    }
}
