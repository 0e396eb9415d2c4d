namespace Kestrune.Views.Tabs;

/// <summary>
/// The spinner: a flacon on a turning table, and above it a strip of faces that stops on the next character.
/// It shows the characters that it is given and reports taps.
/// </summary>
public sealed class VorrinTabView : MatchPageView
{
    /// <summary>All durations and distances of a spin are derived from it.</summary>
    private const float SpinSeconds = 3;
    private const double PulseStepSeconds = 0.25;
    private const float StripTop = 91;

    private readonly ResourcesManager _resources;
    private readonly IFrames _frames;
    private readonly SpinnerScenery _scenery;
    private readonly FaceStrip _strip;
    private readonly SpinnerPointer _pointer;
    private readonly Particles _hearts;
    private readonly RoseButton _spinButton;
    private readonly SpinHint _tutorial;
    private readonly Container _spareFaces = new() { Active = false };
    private readonly FromToVFX _spentEnergy;
    private List<ProfileData> _profiles = [];
    private int _fills;

    public event Action? SpinButtonTapEvent;

    /// <summary>Raised in place of <see cref="SpinButtonTapEvent"/> while the tutorial's hand lies on the button.</summary>
    public event Action? TutorialButtonTapEvent;

    /// <summary>The strip has come to rest.</summary>
    public event Action? SpinFinishedEvent;

    public VorrinTabView(ResourcesManager resources, IFrames frames)
        : base("loc_everybody_met_text")
    {
        _resources = resources;
        _frames = frames;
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
                    // Behind the faces, so that no heart covers the chosen one.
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
            OutOfProfilesView,
            EverybodyMet,
            _spareFaces,
            flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];

        // Accelerates into the flacon, so that its impact seems to start the spin.
        _spentEnergy = new() { From = energy, To = _scenery.Flacon, Parent = flights, Ease = Easing.InQuad };
        frames.Run(() => _scenery.Load(resources));
        _strip.MoveEvent += _pointer.Deflect;
        _spinButton.ClickEvent += () =>
        {
            if (_tutorial.Active)
                OnTutorialButtonTapEvent();
            else
                OnSpinButtonTapEvent();
        };
    }

    public OutOfProfilesView OutOfEnergyView => OutOfProfilesView;

    public override Node MainButton => _spinButton;

    public void UpdateEnergyCount(int energy, bool isUnlimited) =>
        _spinButton.Price = $"{RichText.Sprite("Energy")} {(isUnlimited ? "<size=22><voffset=0.5>∞</voffset></size>" : $"x{energy}")}";

    /// <summary>Puts the faces on the strip, in this order.</summary>
    /// <param name="profiles">The characters on which a spin can stop.</param>
    /// <param name="met">Matched characters, who fill the remaining places, so that the strip has no gaps.</param>
    public async Task InitCards(IReadOnlyList<ProfileData> profiles, IEnumerable<ProfileData> met)
    {
        var fill = ++_fills;
        while (_strip.Children.Count < FaceStrip.Places)
            _strip.Add(GetCharView());

        _profiles = [.. profiles.Take(FaceStrip.Places)];
        var faces = await Task.WhenAll(profiles.Concat(met).Take(FaceStrip.Places).Select(profile => _resources.GetSprite(profile.ChatPic)));

        // A later call may have started while the sprites loaded.
        if (fill == _fills && !Disposed)
            _strip.SetFaces(faces, _profiles.Count);
    }

    /// <summary>Uncovers the spinner if there is a card to spin for.</summary>
    public void InitProfilesRewards(IReadOnlyList<ProfileData> profiles)
    {
        if (profiles.Count > 0)
            ShowSheets(outOfProfiles: false, everybodyMet: false);
    }

    /// <summary>Takes all faces off the strip. The next <see cref="InitCards"/> reuses them.</summary>
    public void SendToCache()
    {
        _fills++;
        foreach (var face in _strip.Children.ToList())
            _spareFaces.Add(face);
    }

    public void ShowTutorial() => _tutorial.Show();

    public void HideTutorial() => _tutorial.Hide();

    public async Task PlaySpentEnergyAnimation()
    {
        _spinButton.Enabled = false;
        PartyBackground.Prepare(Stage!, PartyBackground.RosyRays);
        _frames.Run(() => _strip.PrepareSpin(_frames));
        await Task.WhenAll(_strip.WindUp(Motion.Fly).Task, _spentEnergy.PlayTween().Task);
    }

    /// <summary>Ends when the character's face has come to rest under the pointer. False if the screen has closed.</summary>
    public async Task<bool> Spin(ProfileData profile) => Stage is not null && await Spin(await FindPlace(profile));

    /// <param name="index">The place on the strip.</param>
    public async Task<bool> Spin(int index)
    {
        if (Stage is null)
            return false;

        _scenery.Spin(SpinSeconds, Stage.Random);
        _ = _strip.ScrollRewards(index, SpinSeconds);
        if (!await this.Sequence().Wait(SpinSeconds + 0.1).Play())
            return false;

        OnSpinFinishedEvent();
        return true;
    }

    /// <summary>Pulses the face under the pointer.</summary>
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

    protected override void ShowSheets(bool outOfProfiles, bool everybodyMet)
    {
        base.ShowSheets(outOfProfiles, everybodyMet);
        _spinButton.Active = _pointer.Active = _scenery.HasTable = !outOfProfiles && !everybodyMet;
        _strip.SetLook(outOfProfiles ? FaceLook.Veiled : FaceLook.Clear);
    }

    private VorrinCharView GetCharView() => _spareFaces.Children.OfType<VorrinCharView>().FirstOrDefault() ?? new VorrinCharView();

    /// <summary>A character who is not on the strip replaces a face outside the screen.</summary>
    private async Task<int> FindPlace(ProfileData profile)
    {
        var place = _profiles.FindIndex(shown => shown.BundleId == profile.BundleId);
        if (place >= 0)
            return place;

        place = (_strip.CurrentIndex + (FaceStrip.Places / 2)) % FaceStrip.Places;
        var face = await _resources.GetSprite(profile.ChatPic);

        // The session may have restarted while the picture loaded, and the strip then has no faces left.
        if (!Disposed)
            _strip.SetFace(place, face);
        return place;
    }

    private void OnSpinButtonTapEvent() => SpinButtonTapEvent?.Invoke();

    private void OnTutorialButtonTapEvent() => TutorialButtonTapEvent?.Invoke();

    private void OnSpinFinishedEvent() => SpinFinishedEvent?.Invoke();
}
