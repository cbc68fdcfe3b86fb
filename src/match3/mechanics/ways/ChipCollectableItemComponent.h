#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

namespace Morvane::Match3 {

class CellComponent;
class ChipCollectableItemsSystem;
class ChipCollectablePresenter;
class ChipComponent;

/// Something to collect that rides on a chip and lends it the tag of a goal. It goes when the chip is consumed, and
/// moves on when another chip takes the place of its own.
class ChipCollectableItemComponent final : public Core::BaseBehaviour,
                                           public ILevelComponentSynchronizable,
                                           public Core::IInjectable,
                                           public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipCollectableItemComponent>& type);

    const Engine::AssetRef<ChipTag>& GetChipTag() const { return _chipTag; }

    const Engine::Ref<ChipComponent>& GetChip() const { return _chip; }
    void SetChip(Engine::Ref<ChipComponent> chip);

    std::string GetUniqueName() const override { return "ChipCollectableItemComponent"; }
    LevelPartOrder GetOrder() const override { return LevelPartOrder::AfterOthers; }
    /// Also tells the system where the layout wants an item.
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override { }
    void OnLevelBuilt() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void OnWake() override;

    void OnChipImpacting(ChipComponent& chip, const ImpactTypeRef& type);
    void OnChipReplaced(CellComponent& cell, Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now);

    Engine::Ref<ChipCollectablePresenter> _view;
    Engine::AssetRef<ChipTag> _chipTag;

    ImpactTypeRef _replaceImpactType;
    Engine::Ref<ChipCollectableItemsSystem> _collectableItemsSystem;
    Engine::Ref<ChipComponent> _chip;
};

}
