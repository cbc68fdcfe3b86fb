#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/instances/IInstanceFactory.h"
#include "core/util/ComparisonType.h"
#include "engine/DateTime.h"
#include "match3/levels/LevelReference.h"

#include <vector>

namespace Morvane::Core {
class CountedItem;
class DataVariableAssetEvent;
}

namespace Morvane::Game {

class OfferFamily;
class OfferInstance;
class ProgressionEpisodeId;

/// Something that is offered for a time, to players who are far enough and have, or lack, certain things. Saves name it
/// by its GUID.
class Offer : public Core::BaseScriptableObject, public Core::IInstanceFactory<OfferInstance> {
public:
    struct CountedItemCondition {
        static void Describe(Engine::TypeBuilder<CountedItemCondition>& type);

        Engine::AssetRef<Core::CountedItem> Item;
        Core::ComparisonType CompareType = Core::ComparisonType::Equals;
        int CompareWith = 0;
    };

    static void Describe(Engine::TypeBuilder<Offer>& type);

    const Engine::AssetRef<OfferFamily>& GetFamily() const { return _family; }
    int GetPriority() const { return _priority; }
    /// The least time between two presentations.
    Engine::TimeSpan GetDisplayInterval() const { return _offerDisplayInterval; }
    Engine::TimeSpan GetActivityDuration() const { return _offerActivityDuration; }
    /// Must have been won.
    const Match3::LevelReference& GetRequiredLevel() const { return _requiredLevel; }
    /// Must have been reached.
    const Engine::AssetRef<ProgressionEpisodeId>& GetRequiredEpisodeId() const { return _requiredEpisodeId; }
    const std::vector<CountedItemCondition>& GetCountedItemConditions() const { return _countedItemConditions; }
    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetActivityChanged() const { return _offerActivityChanged; }

private:
    Engine::AssetRef<OfferFamily> _family;
    int _priority = 0;
    Engine::TimeSpan _offerDisplayInterval;
    Engine::TimeSpan _offerActivityDuration;
    Match3::LevelReference _requiredLevel;
    Engine::AssetRef<ProgressionEpisodeId> _requiredEpisodeId;
    std::vector<CountedItemCondition> _countedItemConditions;
    Engine::AssetRef<Core::DataVariableAssetEvent> _offerActivityChanged;
};

}
