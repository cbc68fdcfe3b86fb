/*
 * Declares a presenter that takes the rewards of a pack instance, narrows them by a configured
 * selection and keeps the views it makes. Initialize passes the rewards on to Present, which
 * derived classes can also call with a list from elsewhere.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/instances/BaseModelFactory.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/Vector.h"

#include <span>

namespace Morvane::Game {

/// Lays out a view for each reward of a pack that the player has room for.
class RewardsCollectionPresenter : public Core::BaseBehaviour,
                                   public Core::IInjectable,
                                   public Core::IPresenter<Core::ProductPackInstance> {
public:
    static void Describe(Engine::TypeBuilder<RewardsCollectionPresenter>& type);

    void Initialize(Core::ProductPackInstance& model) override { Present(model.GetRewards()); }

protected:
    using Rewards = std::span<const Engine::Ref<Core::RewardInstance>>;

    // Replaces whatever was shown before. The span is only read during the call and isn't kept.
    void Present(Rewards rewards);

private:
    enum class SelectionType { All = 0, Indexes = 1, Range = 2 };

    void InjectDependencies(Core::DependencyContainer& container) override;

    bool IsSelected(int index) const;

    // Makes a view for one reward. It may return null, and that reward is then left out.
    Engine::AssetRef<Core::BaseModelFactory> _rewardPresenterFactory;
    Engine::Ref<Engine::SceneObject> _parentTransform;
    SelectionType _selectionType = SelectionType::All;
    // Zero-based, and read only for the Indexes selection. Order and duplicates make no
    // difference, and an empty list shows nothing.
    std::vector<int> _indexes;
    Engine::Vector2Int _range; ///< how many to skip, and then to show

    Engine::Ref<Core::Instantiator> _instantiator;
    // The views of the latest Present, kept so that the next one can dispose of them.
    std::vector<Engine::Ref<Engine::SceneObject>> _presenters;
};

}
