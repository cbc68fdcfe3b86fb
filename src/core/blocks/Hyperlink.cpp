/*
 * Makes the label touchable on waking, then turns each click into a lookup of the link under it
 * and opens that link, if there is one.
 */
#include "core/blocks/Hyperlink.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/platform/Browser.h"
#include "engine/ui/Canvas.h"

namespace Morvane::Core {

REGISTER_TYPE(Hyperlink);

void Hyperlink::OnWake()
{
    if (const auto label = GetObject().Get<Engine::TextLabel>())
        label->SetTouchable(true);
}

void Hyperlink::OnPointerClicked(const Engine::PointerEvent& event)
{
    const auto canvas = GetObject().GetInParents<Engine::Canvas>();
    // Without a canvas above, the event's position is used unchanged.
    const auto place = canvas ? canvas->ScreenToWorld(event.Position) : event.Position;
    if (const auto link = GetObject().Get<Engine::TextLabel>()->FindLink(place); !link.empty())
        Engine::Browser::Open(link);
}

}
