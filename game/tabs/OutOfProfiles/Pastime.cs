namespace Kestrune.Data;

/// <summary>Something to do while no story goes on.</summary>
public enum Pastime
{
    NewFaces,
    Chats,
    Photos,
    RoomDate,
    InterruptedDate,
    JuiceBar,
}
