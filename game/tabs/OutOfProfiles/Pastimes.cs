namespace Kestrune.Manager;

/// <summary>Finds something to do for a player who has nothing to read where they are. Each page names it on its button and then leads there.</summary>
public sealed class Pastimes(ProgressManager progressManager, JuiceBarOffer juiceBar, SignalBus signalBus, IClock clock)
{
    public static string TextKey(Pastime pastime) => pastime switch
    {
        Pastime.NewFaces => "loc_user_offline_cards",
        Pastime.Chats => "loc_everybody_met_button",
        Pastime.Photos => "loc_pastime_photos",
        Pastime.RoomDate => "loc_pastime_room_date",
        Pastime.InterruptedDate => "loc_ar_continue_button",
        Pastime.JuiceBar => "loc_pastime_juice_bar",
        _ => throw new ArgumentOutOfRangeException(nameof(pastime), pastime, "This pastime has no text."),
    };

    /// <param name="chat">The character whose chat waits or has ended; null for the Match page, once everybody has been met.</param>
    public Pastime Find(ProfileData? chat = null)
    {
        var roomDate = chat is null ? default : progressManager.FindRoomDate(chat);
        if (roomDate.Way == RoomDateWay.Return)
            return Pastime.InterruptedDate;
        if (chat is not null && !progressManager.IsEverybodyMet)
            return Pastime.NewFaces;
        if (progressManager.GetActiveChatsCount() > 0)
            return Pastime.Chats;

        List<ProfileData> characters = chat is null ? progressManager.GetMatchedProfiles() : [chat];
        if (characters.Exists(character => progressManager.GetLockedPhotosCount(character) > 0))
            return Pastime.Photos;
        if (roomDate.IsOpen && roomDate.From <= clock.Local())
            return Pastime.RoomDate;

        return juiceBar.IsUnlocked && signalBus.IsAnswered<ShowJuiceBarPopupSignal>() ? Pastime.JuiceBar : Pastime.Photos;
    }
}
