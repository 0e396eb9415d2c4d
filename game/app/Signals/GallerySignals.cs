namespace Kestrune.Signals;

public sealed record ShowProfileGalleryPopupSignal
{
    public ProfileData? ProfileData { get; set; }

    /// <summary>The scene from which it was opened.</summary>
    public GameScenes GameScene { get; set; }
}

public sealed record ShowGiftsGalleryPopupSignal
{
    public ProfileData? ProfileData { get; set; }

    /// <summary>The ordinary gifts (true) or those of the holiday event (false).</summary>
    public bool IsNormal { get; set; } = true;

    public Action? CloseCallback { get; set; }
}

public sealed record ShowFullScreenImagePopupSignal
{
    public ProfileData? ProfileData { get; set; }

    /// <summary>The thumbnail that was tapped: the photo grows out of it and goes back into it.</summary>
    public Image? TargetImage { get; set; }

    /// <summary>Thumbnails to show until the full picture has loaded.</summary>
    public Sprite? NormalSpriteMini { get; set; }

    public Sprite? BlurredSpriteMini { get; set; }
    public Photo? PhotoData { get; set; }
    public FullScreenImageMode ImageMode { get; set; }

    /// <summary>Repeat blurs a revealed photo again for another scratch.</summary>
    public ScratchModeType ScratchModeType { get; set; }

    /// <summary>Also shows the photo's caption.</summary>
    public bool IsShowPhase { get; set; }

    public bool IsGiftsPhoto { get; set; }
}

public sealed record ShowSympathyRequiredPopupSignal
{
    public ContentUnlockType ContentType { get; set; }
}

public sealed record ShowSympathyRequiredGiftPopupSignal;

public sealed record ShowLootBoxInfoSignal
{
    public ShopPhotoGifts? PhotoGifts { get; set; }
}
