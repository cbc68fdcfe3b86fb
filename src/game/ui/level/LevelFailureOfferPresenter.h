#pragma once

#include "engine/graphics/Margins.h"
#include "game/ui/items/RewardsCollectionPresenter.h"

namespace Morvane::Core {
class PresenterHub;
}

namespace Morvane::Engine {
class HorizontalLayoutGroup;
}

namespace Morvane::Game {

/// Shows what would save the level: the first reward of the pack in a view of its own, the others behind a plus.
class LevelFailureOfferPresenter final : public RewardsCollectionPresenter {
public:
    static void Describe(Engine::TypeBuilder<LevelFailureOfferPresenter>& type);

    void Initialize(Core::ProductPackInstance& model) override;

private:
    Engine::Ref<Core::PresenterHub> _mainRewardPresenter;
    Engine::Ref<Engine::SceneObject> _plusGraphic;
    Engine::Ref<Engine::HorizontalLayoutGroup> _horizontalLayoutGroup; ///< of the others
    Engine::Margins _layoutPadding; ///< around them, when there are any
};

}
