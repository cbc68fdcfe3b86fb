/*
 * Forwards a popup's Showing and Hiding events to the SimpleAnimation on its own object. The popup
 * has to be injected before OnWake, which subscribes to it.
 */
#include "core/blocks/popups/SimplePopupAnimation.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/popups/Popup.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SimplePopupAnimation);

void SimplePopupAnimation::InjectDependencies(DependencyContainer& container) { _popup = container.Resolve<Popup>(); }

void SimplePopupAnimation::OnWake()
{
    _popup->Showing.Add(this, &SimplePopupAnimation::OnShowing);
    _popup->Hiding.Add(this, &SimplePopupAnimation::OnHiding);
}

void SimplePopupAnimation::OnShowing() { Play(SimpleAnimationType::Show); }

void SimplePopupAnimation::OnHiding() { Play(SimpleAnimationType::Hide); }

// The object needs a SimpleAnimation by the time either event arrives, because it is looked up
// only then.
void SimplePopupAnimation::Play(SimpleAnimationType type) const { GetObject().Get<SimpleAnimation>()->Play(type); }

}
