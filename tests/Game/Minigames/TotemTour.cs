namespace Kestrune.Tests.Minigames;

public sealed class TotemTour : FeatureTour
{
    protected override string[] Texts => ["totem.json"];

    /// <summary>Only within other texts.</summary>
    protected override string[] NeverShown => ["loc_totem_hours"];

    protected override void Walk(TourGuide guide)
    {
        guide.Progress.OpenTotem();
        guide.Fire(new ShowTotemPopupSignal());
        guide.Look(after: 1);
        guide.Tap("loc_totem_ok");
        guide.Tap("loc_tab_Profile");
        guide.Look(after: 1.5);
        guide.Game.Tap("Totem tutorial");
        guide.Look(after: 11);
        guide.Game.Tap("Totem info");
        guide.Look();

        // The first upgrade shortens the wait, the second raises the reward.
        guide.See(new ShowTotemPopupSignal());
        guide.See(new ShowTotemPopupSignal());

        // Beyond the last stage there is nothing left to improve.
        guide.Progress.StageTotem = int.MaxValue;
        guide.See(new ShowTotemPopupSignal());
    }
}
