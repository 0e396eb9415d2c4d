namespace Kestrune.Data.Enums;

/// <summary>The prizes of special weeks. Remote config and saves hold these names, case-sensitively.</summary>
public enum ExclusiveCharacterKey
{
    ExclusiveCharacter1,
    ExclusiveCharacter3,
    ExclusiveCharacter4,
    ExclusiveCharacter5,
    exclusivecharacter7,
}
