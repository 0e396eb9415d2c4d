using System.Runtime.Serialization;

namespace Kestrune.Data.Enums;

/// <summary>
/// A slot of an authored deck: either a selection rule, or one character by book id. These names are used in deck tables, but not in saves.
/// </summary>
public enum ProfileType
{
    [EnumMember(Value = "male")] RandomMale = 0,
    [EnumMember(Value = "female")] RandomFemale = 1,

    [EnumMember(Value = "book_amelie")] Amelie = 2,
    [EnumMember(Value = "book_amelie_lgbt")] AmelieLgbt = 3,
    [EnumMember(Value = "book_yuna")] Yuna = 4,
    [EnumMember(Value = "book_yuna_lgbt")] YunaLgbt = 5,
    [EnumMember(Value = "book_ines")] Ines = 6,
    [EnumMember(Value = "book_ines_lgbt")] InesLgbt = 7,
    [EnumMember(Value = "book_freya")] Freya = 8,
    [EnumMember(Value = "book_freya_lgbt")] FreyaLgbt = 9,
    [EnumMember(Value = "book_priya")] Priya = 10,
    [EnumMember(Value = "book_priya_lgbt")] PriyaLgbt = 11,
    [EnumMember(Value = "book_zoe")] Zoe = 12,
    [EnumMember(Value = "book_zoe_lgbt")] ZoeLgbt = 13,
    [EnumMember(Value = "book_mateo")] Mateo = 14,
    [EnumMember(Value = "book_mateo_lgbt")] MateoLgbt = 15,
    [EnumMember(Value = "book_kwame")] Kwame = 16,
    [EnumMember(Value = "book_kwame_lgbt")] KwameLgbt = 17,
    [EnumMember(Value = "book_leon")] Leon = 18,
    [EnumMember(Value = "book_leon_lgbt")] LeonLgbt = 19,
    [EnumMember(Value = "book_dmitri")] Dmitri = 20,
    [EnumMember(Value = "book_dmitri_lgbt")] DmitriLgbt = 21,
    [EnumMember(Value = "book_oskar")] Oskar = 22,
    [EnumMember(Value = "book_oskar_lgbt")] OskarLgbt = 23,
    [EnumMember(Value = "book_jamal")] Jamal = 24,
    [EnumMember(Value = "book_jamal_lgbt")] JamalLgbt = 25,

    // These characters have no book yet, so their deck slots stay empty.
    [EnumMember(Value = "book_amber")] Stewardess = 26,
    [EnumMember(Value = "book_amber_lgbt")] StewardessLgbt = 27,

    [EnumMember(Value = "single")] RandomSingle = 46,
    [EnumMember(Value = "story")] RandomStory = 47,
    [EnumMember(Value = "lgbt_story")] RandomLgbtStory = 48,
    [EnumMember(Value = "paid_story")] RandomPaidStory = 51,

    [EnumMember(Value = "book_psychologist")] PsychologistWoman = 54,
}
