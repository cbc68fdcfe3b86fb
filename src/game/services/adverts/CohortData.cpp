/*
 * Holds the advert settings of one player group: its name, the settings per placement and the
 * levels from which certain adverts start. AdsManager finds a cohort by its name and then asks it
 * for placements.
 */
#include "game/services/adverts/CohortData.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(CohortData);

void CohortData::PlacementData::Describe(Engine::TypeBuilder<PlacementData>& type)
{
    type.Field("_placement", &PlacementData::Placement)
        .Field("_isAvailable", &PlacementData::IsAvailable)
        .Field("_timeoutDuration", &PlacementData::TimeoutDuration);
}

void CohortData::Describe(Engine::TypeBuilder<CohortData>& type)
{
    type.Field("_cohortName", &CohortData::_cohortName)
        .Field("_placementsData", &CohortData::_placementsData)
        .Field("_minLevelRefForSessionAdLaunch", &CohortData::_minLevelRefForSessionAdLaunch)
        .Field("_minLevelRefForMissionCompleteAdLaunch", &CohortData::_minLevelRefForMissionCompleteAdLaunch)
        .Field(
            "_minLevelRedForMissionCompleteRewardAdLaunch", &CohortData::_minLevelRedForMissionCompleteRewardAdLaunch);
}

CohortData::PlacementData CohortData::GetPlacement(std::string_view placement) const
{
    const auto found = std::ranges::find(_placementsData, placement, &PlacementData::Placement);
    // An unlisted placement gets default settings, so callers need no check for a missing one. If
    // a placement is listed twice, the first entry counts. The caller receives a copy and cannot
    // change the cohort through it.
    return found == _placementsData.end() ? PlacementData() : *found;
}

}
