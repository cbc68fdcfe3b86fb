#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/levels/completion/LevelReceivingOrders.h"
#include "match3/rules/GenerationSource.h"

namespace Morvane::Match3 {
class ChipComponent;
class GenerationSystem;
class ImpactSystem;
}

namespace Morvane::Game {

/// Counts by tag what the player collects and which special chips he makes, and reports it when the level is won.
/// Made by the level's instantiator.
class ChipMatchAgent final : public Engine::Object,
                             public Core::IInjectable,
                             public Core::IInitable,
                             public Core::IDisposable {
public:
    using Counts = Engine::OrderedMap<Engine::AssetRef<Match3::ChipTag>, int>;

    /// Without a bonus tag no special chips are counted.
    ChipMatchAgent(Match3::ChipGenerationHandlerOrder chipGenerationHandlerOrder,
        Match3::LevelSucceededEventReceivingOrder order, Engine::AssetRef<Match3::ChipTag> bonusTag = {});

    /// The counts are only there during the call.
    Engine::Event<const Counts&> ChipsMatched;
    Engine::Event<const Counts&> BonusChipsCreated;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void OnChipGenerated(Match3::ChipComponent& chip);
    void OnChipConsumed(Match3::ChipComponent& chip);
    void OnLevelSucceeded();

    const Match3::ChipGenerationHandlerOrder _chipGenerationHandlerOrder;
    const Match3::LevelSucceededEventReceivingOrder _order;
    const Engine::AssetRef<Match3::ChipTag> _bonusTag;

    Engine::Ref<Match3::GenerationSystem> _generationSystem;
    Engine::Ref<Match3::ImpactSystem> _impactSystem;

    Counts _collectedChips;
    Counts _createdBonusChips;
};

}
