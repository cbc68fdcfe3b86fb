#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/CountedItem.h"
#include "match3/specials/boosters/BoosterGroup.h"

namespace Morvane::Game {

/// Shows its object beside boosters of one group only. Other items leave it as it is.
class ActivatorByBoosterGroup final : public Core::BaseBehaviour, public Core::IPresenter<Core::CountedItem> {
public:
    static void Describe(Engine::TypeBuilder<ActivatorByBoosterGroup>& type);

    void Initialize(Core::CountedItem& item) override;

private:
    Engine::AssetRef<Match3::BoosterGroup> _boosterGroup;
};

}
