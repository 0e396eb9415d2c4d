/*
 * Lets an action's kind be read and set as text.
 */
namespace Kestrune.Data;

public interface IChatAction
{
    string Type { get; set; }
}
