namespace Kestrune.Data.Enums;

/// <summary>The player's own gender, and the gender the player wants to meet.</summary>
public enum Genders
{
    None = 0,
    Male = 1,
    Female = 2,
    Both = 3,
}
