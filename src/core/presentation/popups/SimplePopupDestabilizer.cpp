/*
 * Registers with the popup on construction, and stays registered until it is disposed.
 */
#include "core/presentation/popups/SimplePopupDestabilizer.h"

#include "core/presentation/popups/Popup.h"

namespace Morvane::Core {

SimplePopupDestabilizer::SimplePopupDestabilizer(Popup& popup)
    : _popup(popup)
{
    popup.AddDestabilizer(*this);
}

void SimplePopupDestabilizer::SetStable(bool isStable)
{
    if (isStable == _isStable)
        return;
    // Changed before the event, so that listeners asking `IsStable` get the new value.
    _isStable = isStable;
    (isStable ? Stabilized : Destabilized).Raise();
}

void SimplePopupDestabilizer::Dispose()
{
    if (_popup)
        _popup->RemoveDestabilizer(*this);
}

}
