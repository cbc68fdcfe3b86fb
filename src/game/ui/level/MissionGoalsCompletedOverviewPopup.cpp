/*
 * Hides the popup as soon as its tap gesture reports a tap. The gesture is a described field, and
 * the popup subscribes to it once, on waking.
 */
#include "game/ui/level/MissionGoalsCompletedOverviewPopup.h"

#include "engine/TypeBuilder.h"
#include "engine/input/TapGesture.h"

namespace Morvane::Game {

REGISTER_TYPE(MissionGoalsCompletedOverviewPopup);

void MissionGoalsCompletedOverviewPopup::Describe(Engine::TypeBuilder<MissionGoalsCompletedOverviewPopup>& type)
{
    type.Base<Popup>().Field("_tapSkip", &MissionGoalsCompletedOverviewPopup::_tapSkip);
}

void MissionGoalsCompletedOverviewPopup::OnWake()
{
    _tapSkip->Tapped.Add(this, &MissionGoalsCompletedOverviewPopup::Skip);
}

void MissionGoalsCompletedOverviewPopup::Skip() { Hide(); }

}
