namespace Kestrune.Manager;

/// <summary>The player's name, gender, preference and avatar.</summary>
public sealed partial class ProgressManager
{
    /// <summary>The tutorial step by which gender and preference are both chosen.</summary>
    private const int OnboardingSteps = 3;

    /// <summary>The player has chosen neither man nor woman.</summary>
    private const string OtherGender = "v";

    private static readonly string[] GenderCodes = ["m", "f", OtherGender, "x"];
    private static readonly string[] MatchGenderCodes = ["f", "m", "fm", "x"];

    private int _avatarLoad;

    public Genders PlayerGender => _playerProgressData.Gender;

    /// <summary>The position of the player's answer to the question for their gender; -1 before it.</summary>
    public int GenderOption => Array.IndexOf(GenderCodes, _playerProgressData.GenderString);

    public string PlayerName => _playerProgressData.PlayerName;

    /// <summary>"f" or "m". The record's field of this name holds what analytics calls the gender.</summary>
    public string GenderString => PlayerGender == Genders.Female ? "f" : "m";

    public string ReverseGenderString => PlayerGender == Genders.Female ? "m" : "f";

    /// <summary>The audience code of the characters that the player is dealt. With the suffix "a" it selects those of the player's own gender.</summary>
    public string MatchGenderString => _playerProgressData.MatchGender ?? "";

    public bool IsLgbt => _playerProgressData.Gender == _playerProgressData.PreferMatchGender;

    public bool PlayerIsMaleAndStraight => _playerProgressData is { Gender: Genders.Male, PreferMatchGender: Genders.Female };

    public string? PlayerAvatarId => _playerProgressData.AvatarId;

    public Sprite? PlayerAvatarSprite { get; set; }

    public string? LastOpenedProfile
    {
        get => _playerProgressData.LastOpenedProfile;
        set => _playerProgressData.LastOpenedProfile = value;
    }

    public string? GetUserId() => _playerProgressData.UserId;

    public void SetUserId(string? userId) => _playerProgressData.UserId = userId;

    public void SetUserUid(string? userUid) => _playerProgressData.UserUid = userUid;

    /// <summary>The option is the answer's position on the screen. Analytics distinguishes more options than the game does.</summary>
    public void SetGender(Genders gender, int option)
    {
        _playerProgressData.Gender = gender;
        _playerProgressData.GenderString = GenderCodes.ElementAtOrDefault(option) ?? _playerProgressData.GenderString;
    }

    public void SetMatchGender(Genders gender, int option)
    {
        _playerProgressData.PreferMatchGender = gender;
        if (gender == Genders.Female)
            _playerProgressData.MatchGender = PlayerGender == Genders.Female ? "m" : "f";
        else if (gender == Genders.Male)
            _playerProgressData.MatchGender = PlayerGender == Genders.Male ? "f" : "m";

        _playerProgressData.MatchGenderString = MatchGenderCodes.ElementAtOrDefault(option) ?? _playerProgressData.MatchGenderString;
    }

    /// <summary>Saves of earlier versions have no codes for analytics. They follow from the choices, once those are made.</summary>
    public void CompleteGenderCodes()
    {
        if (_playerProgressData.FirstTutorialStepFinishedList.Count < OnboardingSteps)
            return;

        if (_playerProgressData.GenderString.Length == 0)
            _playerProgressData.GenderString = GenderString;
        if (_playerProgressData.MatchGenderString.Length == 0)
            _playerProgressData.MatchGenderString = MatchGenderString;
    }

    /// <summary>Call after gender and preference are chosen: updates the characters and the avatar.</summary>
    public void SelectGender()
    {
        LoadProfilesCards();
        LoadPlayerAvatar();
        AnalyticsManager.SelectGenderEvent(GenderString);
        OnSelectGenderEvent(PlayerGender);
    }

    public void SetPlayerName(string name)
    {
        _playerProgressData.PlayerName = name;
        OnSelectPlayerNameEvent(name);
    }

    public void SetInterests(List<string> interests)
    {
        // Copied, because the caller keeps using its list.
        List<string> chosen = [.. interests];
        _playerProgressData.Interests = chosen;
        AnalyticsManager.SelectInterestsEvent(chosen);
        OnSelectPlayerInterestsEvent(chosen);
    }

    /// <summary>For a custom avatar, pass <paramref name="ownPicture"/>, which is saved as a file.</summary>
    public void SetAvatar(string avatarId, Sprite avatar, SKImage? ownPicture = null)
    {
        // Invalidates a running load, which would restore the old picture.
        _avatarLoad++;
        _playerProgressData.AvatarId = avatarId;
        PlayerAvatarSprite = avatar;
        if (ownPicture is not null)
        {
            using var png = ownPicture.Encode(SKEncodedImageFormat.Png, 100);
            StorageManager.SaveFileData(avatarId, png.ToArray());
        }

        OnUpdateAvatarEvent(avatar);
    }

    public void LoadPlayerAvatar() => _frames.Run(LoadAvatarSprite);

    private async Task LoadAvatarSprite()
    {
        var load = ++_avatarLoad;

        // A photo may be missing: it stays on the device where it was chosen.
        var avatar = PlayerAvatarId is { } id && !string.IsNullOrWhiteSpace(id)
            ? await LoadOwnAvatar(id) ?? (AvatarPhotos.IsPhoto(id) ? null : await _assetBundleManager.GetSprite(id, ignoreCase: false))
            : null;
        avatar ??= await LoadDefaultAvatar();

        if (load != _avatarLoad || avatar is null)
            return;

        // The Profile tab may be open: it is where a cloud save is loaded, and the picture arrives after everything else.
        PlayerAvatarSprite = avatar;
        OnUpdateAvatarEvent(avatar);
    }

    /// <summary>The portrait beside the player's answer to the question for their gender.</summary>
    private Task<Sprite?> LoadDefaultAvatar() => PlayerGender switch
    {
        _ when _playerProgressData.GenderString == OtherGender => _assetBundleManager.GetSprite("avatar_11", ignoreCase: true),
        Genders.Male => _assetBundleManager.GetSprite("boyBig", ignoreCase: true),
        Genders.Female => _assetBundleManager.GetSprite("girlBig", ignoreCase: true),
        _ => Task.FromResult<Sprite?>(null),
    };

    private async Task<Sprite?> LoadOwnAvatar(string avatarId)
    {
        using var file = await AvatarPhotos.Read(avatarId, _frames) is { } bytes ? SKImage.FromEncodedData(bytes) : null;
        // Decoded at once: a damaged picture would otherwise fail only when it is drawn.
        return file?.ToRasterImage(ensurePixelData: true)?.AsSprite();
    }
}
