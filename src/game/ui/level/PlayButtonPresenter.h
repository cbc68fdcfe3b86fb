#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "engine/Ref.h"

namespace Morvane::Core {
class ICountedItemUI;
class ICountedItemUIContainer;
class Instantiator;
class Price;
}

namespace Morvane::Match3 {
class LevelFailureSystem;
class LevelPriceSettings;
}

namespace Morvane::Game {

/// How the play button looks for each price of a try.
class PlayButtonViewFactory final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<PlayButtonViewFactory>& type);

    /// The template; none for a price without a look of its own.
    Engine::Ref<Engine::SceneObject> FindView(const Engine::AssetRef<Core::Price>& price) const;

private:
    Core::KeyValueList<Engine::AssetRef<Core::Price>, Engine::Ref<Engine::SceneObject>> _valueMap;
};

/// Starts a level for the price of a try. When that is to be paid at once, the player sees what he has of it.
class PlayButtonPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PlayButtonPresenter>& type);

    Engine::Event<> Clicked;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnClicked() { Clicked.Raise(); }
    void ShowCounter(const Engine::AssetRef<Core::Price>& price);

    Engine::AssetRef<PlayButtonViewFactory> _playButtonViewFactory;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
    Engine::AssetRef<Match3::LevelPriceSettings> _levelPriceSettings;
    Engine::Ref<Core::ICountedItemUIContainer> _counters;
    Engine::Ref<Engine::SceneObject> _playButton;
    Engine::Ref<Core::ICountedItemUI> _countedItemUI;
};

}
