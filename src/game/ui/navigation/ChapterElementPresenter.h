#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "engine/Color.h"
#include "game/pet/PetId.h"
#include "game/progression/chapters/ProgressionIds.h"

namespace Morvane::Core {
class PopupSystem;
}

namespace Morvane::Engine {
class Button;
class Image;
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

class ProgressionManager;

/// One chapter among those that the player can go to. A chapter that is still locked is shaded.
class ChapterElementPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChapterElementPresenter>& type);

    void VisitEpisode();
    void EditPetName(Engine::AssetRef<PetId> pet);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::AssetRef<ProgressionChapterId> _chapterId;
    Engine::Ref<Engine::Image> _portrait;
    Engine::Ref<Engine::Image> _background;
    Engine::Color _portraitInactiveColor;
    Engine::Color _backgroundInactiveColor;
    Engine::Ref<Engine::Button> _visitButton; ///< for all chapters but the one where the player is
    Core::SceneReferenceRef _enterPetNameSceneReferenceAsset;

    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<Core::PopupSystem> _popupSystem;
};

}
