/*
 * Passes the bar's value on to the slider of the spawned panel; while there is none, SetValue does
 * nothing.
 */
#include "game/care/CareBar.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Slider.h"

namespace Morvane::Game {

float CareBar::GetValue() const { return GetPanel() ? GetPanel()->Get<Engine::Slider>()->GetNormalizedValue() : 0; }

void CareBar::SetValue(float value)
{
    if (GetPanel())
        GetPanel()->Get<Engine::Slider>()->SetNormalizedValue(value);
}

}
