#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class LoadingSequenceMeta;
class PopupSystem;
}

namespace Morvane::Game {

/// Leads the player to his pet, from whatever popups he is in, at home or in a level.
class VisitPetAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<VisitPetAction>& type);

    void Visit();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Core::LoadingSequenceMeta> _wayHome; ///< none at home
    Engine::Ref<Core::PopupSystem> _popupSystem;
};

}
