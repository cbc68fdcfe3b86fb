/*
 * Connects a popup's events to handlers that raise the matching wired events. The popup is
 * resolved by injection and must be there before waking, when the handlers are added.
 */
#include "core/blocks/popups/PopupEventHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/Popup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PopupEventHandler);

// A further event needs an entry here as well as its field, its handler and its subscription in
// OnWake.
void PopupEventHandler::Describe(Engine::TypeBuilder<PopupEventHandler>& type)
{
    type.Field("_onShowingEvent", &PopupEventHandler::_onShowingEvent)
        .Field("_onShownEvent", &PopupEventHandler::_onShownEvent)
        .Field("_onHidingEvent", &PopupEventHandler::_onHidingEvent)
        .Field("_onHiddenEvent", &PopupEventHandler::_onHiddenEvent)
        .Field("_onDestroyingEvent", &PopupEventHandler::_onDestroyingEvent);
}

void PopupEventHandler::InjectDependencies(DependencyContainer& container) { _popup = container.Resolve<Popup>(); }

void PopupEventHandler::OnWake()
{
    // Added on waking and not on enabling, so switching the handler off and on does not raise an
    // event twice.
    _popup->Showing.Add(this, &PopupEventHandler::OnShowing);
    _popup->Shown.Add(this, &PopupEventHandler::OnShown);
    _popup->Hiding.Add(this, &PopupEventHandler::OnHiding);
    _popup->Hidden.Add(this, &PopupEventHandler::OnHidden);
    _popup->Destroying.Add(this, &PopupEventHandler::OnDestroying);
}

}
