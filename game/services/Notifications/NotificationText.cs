namespace Kestrune.Data.Enums;

/// <summary>The reminders. A member's name is the key of its text; the members of one kind are consecutive.</summary>
public enum NotificationText
{
    loc_notification_1,
    loc_notification_2,
    loc_notification_3,
    loc_notification_4,
    loc_notification_5,
    loc_notification_6,
    loc_notification_7,
    loc_notification_8,
    loc_notification_9,
    loc_notification_10,
    loc_notification_11,
    loc_notification_12,
    loc_notification_13,
    loc_notification_14,
    loc_notification_15,
    loc_notification_16,
    loc_notification_17,
    loc_notification_18,
    loc_notification_19,
    loc_notification_20,
}
