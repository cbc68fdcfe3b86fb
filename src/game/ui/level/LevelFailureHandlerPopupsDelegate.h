/*
 * Links the match-3 failure handler, which raises events, to the popup system, which shows what
 * they ask for. Dependencies are resolved first, then Init subscribes the two Show methods.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"

namespace Morvane::Core {
class PopupSystem;
class ProductPackInstance;
}

namespace Morvane::Match3 {
class LevelFailureHandler;
}

namespace Morvane::Game {

/// Opens the popups that a lost level asks for.
class LevelFailureHandlerPopupsDelegate final : public Core::BaseBehaviour,
                                                public Core::IInjectable,
                                                public Core::IInitable,
                                                public Core::IResourcePreloader {
public:
    static void Describe(Engine::TypeBuilder<LevelFailureHandlerPopupsDelegate>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    Core::AsyncProcess Preload() override;

    void ShowOutOfMoves(const Core::SceneReferenceRef& popup, Core::ProductPackInstance& offer,
        const Engine::Handler<bool>& purchaseResult);
    // Takes no arguments, unlike its neighbour: the popup comes from _debriefingPopup and is shown
    // without args.
    void ShowDebriefing();

    // Registered in Describe under this name. Preload and ShowDebriefing both use it, so what is
    // preloaded is what is shown.
    Core::SceneReferenceRef _debriefingPopup;

    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Match3::LevelFailureHandler> _levelFailureHandler;
};

}
