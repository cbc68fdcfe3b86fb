#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/popups/PopupSystem.h"

namespace Morvane::Core {

enum class OtherPopups { Stay, Close };

/// Opens popups for a button or the like, after closing all others if so wanted. Made by the instantiator.
class ShowPopupContext final : public Engine::Object, public IInjectable {
public:
    explicit ShowPopupContext(OtherPopups others)
        : _others(others)
    {
    }

    void Show(const SceneReferenceRef& popupScene, PopupSystem::PopupArgs popupArgs = {},
        Engine::Handler<> shownCallback = {});
    AsyncProcess PreloadScene(const SceneReferenceRef& popupScene) { return _popupSystem->PreloadPopup(popupScene); }

private:
    void InjectDependencies(DependencyContainer& container) override;

    OtherPopups _others;
    Engine::Ref<PopupSystem> _popupSystem;
};

}
