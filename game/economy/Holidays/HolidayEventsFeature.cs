/*
 * Registers the controllers for the start and the end of a holiday event.
 */
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class HolidayEventsFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<HolidayEventsUnLockController>();
        bindings.Add<HolidayEventsExchangeController>();
    }
}
