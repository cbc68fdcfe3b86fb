#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/services/GameConstantsAsset.h"
#include "core/presentation/popups/PopupSystem.h"

#include <string>

namespace Morvane::Game {

/// Opens one of the game's legal pages: on the web when the game has a site there, else in a popup.
class LegalPageOpenAction final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    enum class Page { PrivacyPolicy = 0, TermsOfUsage = 1, Eula = 2 };

    static void Describe(Engine::TypeBuilder<LegalPageOpenAction>& type);

    void Open();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    std::string GetAddress() const;

    Page _page = Page::PrivacyPolicy;
    Core::SceneReferenceRef _popup; ///< an InformationPopup
    std::string _titleKey;
    std::string _textKey;

    Engine::AssetRef<Core::GameConstantsAsset> _gameConstants;
    Engine::Ref<Core::PopupSystem> _popupSystem;
};

}
