/*
 * Joins the preloading and the showing of one popup scene through a shared context. ShowPopup is
 * left for derived classes to call, and they may replace the scene or the arguments.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/presentation/popups/ShowPopupContext.h"

namespace Morvane::Core {

/// Opens one certain popup, which is loaded ahead with the opener's scene. Derived classes know when.
class BasePopupOpener : public BaseBehaviour, public IInjectable, public IResourcePreloader {
public:
    static void Describe(Engine::TypeBuilder<BasePopupOpener>& type);

    AsyncProcess Preload() override { return GetContext().PreloadScene(GetPopupScene()); }

protected:
    void InjectDependencies(DependencyContainer& container) override;

    // New ones for each showing, because a popup empties the callbacks in its arguments as it
    // calls them.
    virtual PopupSystem::PopupArgs GetPopupArgs() { return std::make_shared<Popup::Args>(); }
    // Preload and ShowPopup both ask here, so an override should keep its answer; otherwise
    // another scene is shown than the one loaded ahead.
    virtual const SceneReferenceRef& GetPopupScene() const { return _showPopupScene; }
    void ShowPopup() { GetContext().Show(GetPopupScene(), GetPopupArgs()); }

private:
    ShowPopupContext& GetContext();

    SceneReferenceRef _showPopupScene;
    bool _closeOtherPopups = false;

    Engine::Ref<Instantiator> _instantiator;
    std::shared_ptr<ShowPopupContext> _context;
};

}
