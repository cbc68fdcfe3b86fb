/*
 * Declares two content assets and the scene component that reads them. The factory leads from a
 * chapter to its list, and the list holds references to button templates, which are not loaded
 * until the container asks for them. The container reaches the lists through the factory alone, so
 * a chapter's buttons can be changed in content without touching the component.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/util/KeyValueList.h"
#include "engine/content/Template.h"
#include "game/progression/chapters/ProgressionIds.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class ProgressionManager;

/// The room buttons of a chapter.
class RoomButtonsList final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<RoomButtonsList>& type);

    // The order matters: the container makes the buttons in this order.
    const std::vector<Core::AssetReference<Engine::Template>>& GetButtons() const { return _buttons; }

private:
    std::vector<Core::AssetReference<Engine::Template>> _buttons;
};

/// Which chapter has which.
class RoomButtonsFactory final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<RoomButtonsFactory>& type);

    /// Throws an ArgumentOutOfRangeError for a chapter without buttons.
    const RoomButtonsList& GetRoomButtonsList(const Engine::AssetRef<ProgressionChapterId>& chapter) const
    {
        // The map holds references to list assets, so the caller gets the shared asset itself and
        // not a copy.
        return *_roomButtonsMap.Get(chapter);
    }

private:
    Core::KeyValueList<Engine::AssetRef<ProgressionChapterId>, Engine::AssetRef<RoomButtonsList>> _roomButtonsMap;
};

/// Gets the chapter's room buttons while the home is loading.
class RoomButtonsContainer final : public Core::BaseBehaviour, public Core::IInjectable, public Core::ISceneLoadable {
public:
    static void Describe(Engine::TypeBuilder<RoomButtonsContainer>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // Private here, because it is meant to be called through ISceneLoadable. The buttons exist
    // only once the returned process has ended.
    Core::AsyncProcess Load() override;

    Engine::AssetRef<RoomButtonsFactory> _roomButtonsFactory;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
