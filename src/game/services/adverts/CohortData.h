#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/DateTime.h"
#include "match3/levels/LevelReference.h"

#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

/// Which adverts one group of players meets, where, and from which level on.
class CohortData final : public Core::BaseScriptableObject {
public:
    struct PlacementData {
        static void Describe(Engine::TypeBuilder<PlacementData>& type);

        std::string Placement;
        bool IsAvailable = false;
        Engine::TimeSpan TimeoutDuration; ///< how long the place rests after a rewarded video
    };

    static void Describe(Engine::TypeBuilder<CohortData>& type);

    /// As the advert service calls the group.
    const std::string& GetCohortName() const { return _cohortName; }
    /// An unknown place has no adverts.
    PlacementData GetPlacement(std::string_view placement) const;

    // Each must have been won before such adverts begin.
    const Match3::LevelReference& GetMinLevelRefForSessionAdLaunch() const { return _minLevelRefForSessionAdLaunch; }
    const Match3::LevelReference& GetMinLevelRefForMissionCompleteAdLaunch() const
    {
        return _minLevelRefForMissionCompleteAdLaunch;
    }
    const Match3::LevelReference& GetMinLevelRedForMissionCompleteRewardAdLaunch() const
    {
        return _minLevelRedForMissionCompleteRewardAdLaunch;
    }

private:
    std::string _cohortName;
    std::vector<PlacementData> _placementsData;
    Match3::LevelReference _minLevelRefForSessionAdLaunch;
    Match3::LevelReference _minLevelRefForMissionCompleteAdLaunch;
    Match3::LevelReference _minLevelRedForMissionCompleteRewardAdLaunch;
};

}
