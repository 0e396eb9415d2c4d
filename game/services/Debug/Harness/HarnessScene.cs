/*
 * Takes the chat scene's place while a harness runs. Initialize sends the back and matches taps to
 * one handler, registers this controller and fills the header from the player's progress and a
 * drawn face. Going back unloads the scene, and LateDispose undoes the header link and closes the
 * debug book.
 */
using Kestrune.Controllers;
using Kestrune.Views;

namespace Kestrune.DebugTools;

/// <summary>Runs the chat's scene for a harness, in place of the chat manager: the header and the way back.</summary>
internal sealed class HarnessScene(
    ChatView chatView,
    DateView dateView,
    ProgressManager progressManager,
    GameSceneManager gameSceneManager,
    CurrencyHeaderManager currencyHeaderManager,
    IFrames frames) : BaseSceneController
{
    public override GameScenes SceneType => GameScenes.Chat;

    public Sprite Face { get; } = BugBadge.DrawFace();

    public override void Initialize()
    {
        chatView.BackButtonTapEvent += OnBackPressed;
        dateView.BackTapEvent += OnBackPressed;
        chatView.MatchesTapEvent += OnBackPressed;
        currencyHeaderManager.ScreenPlayerView = chatView.PlayerAvatarView;
        gameSceneManager.AddSceneController(this);

        chatView.SetAvatarSprite(Face);
        chatView.SetName(Localization.Get(progressManager.CurrentProfile?.ProfileName ?? ""));
        chatView.SetProfileStatus(online: true);
        chatView.SetLanguage(progressManager.LanguageCode.ToUpperInvariant());
        chatView.AllowProfile(false);
        chatView.PlayerAvatarView.SetPlayerAvatar(progressManager.PlayerAvatarSprite);
        chatView.PlayerAvatarView.SetPlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        chatView.InputView.HideAll(keepPlace: true);
    }

    public override void OnBackPressed() => frames.Run(() => gameSceneManager.UnloadScene(GameScenes.Chat));

    public override void LateDispose()
    {
        // Drops the view that Initialize handed over, so the header manager does not hold on to a
        // screen that is going away.
        currencyHeaderManager.ScreenPlayerView = null;
        progressManager.SessionFinish(chapterFinished: false);
        // Comes last, because it leaves no book open, while SessionFinish still runs with one. It
        // does nothing if the open book is not the debug book.
        progressManager.CloseDebugProgress();
    }
}
