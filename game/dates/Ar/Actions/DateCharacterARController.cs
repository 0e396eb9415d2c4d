namespace Kestrune.Controllers.ChatControllers;

/// <summary>The guest comes, goes or changes face.</summary>
public sealed class DateCharacterARController(
    ChatAction chatAction,
    ARController arController,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    SignalBus signalBus,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private const double SettleSeconds = 0.1;
    private const double PauseSeconds = 0.5;

    private readonly DateARCharacter _character = (DateARCharacter)chatAction;

    public override Task PreloadView() => LoadPerson();

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
    {
        await LoadPerson();
        await frames.Delay(PauseSeconds, advance);
        return [];
    }

    private async Task LoadPerson()
    {
        if (arController.IsLoadPerson)
        {
            arController.ShowHidePerson(_character.CharacterAction);
        }
        else
        {
            var template = await assetBundleManager.GetResource<SkeletonData>($"figure_{_character.TemplateId}");
            if (arController.IsDestroyed)
                return;

            // Fired even if the figure did not load, so that the tutorial can go on.
            signalBus.Fire<LoadPersonAR>();
            if (template is not null)
                arController.SetPerson(template, _character.CharacterAction);
        }

        if (arController.Person is { } person)
        {
            person.SetMood(_character.EmojiId);

            // The resume record holds only the latest action, so that one names the look, too.
            _character.Look = person.Look = _character.Look ?? person.Look;
        }

        progressManager.SaveDateARCharacterAction(_character);
        await frames.Delay(SettleSeconds);
    }
}
