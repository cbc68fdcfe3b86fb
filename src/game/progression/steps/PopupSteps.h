#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/fsm/FsmStep.h"
#include "game/pet/PetId.h"
#include "game/progression/quests/QuestAsset.h"

namespace Morvane::Game {

class PetsSettings;
class QuestManager;

/// A step that has something to do with popups.
class BasePopupStateAction : public Engine::FsmStep, public Core::IInjectable {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Core::PopupSystem& GetPopupSystem() const { return *_popupSystem; }

private:
    Engine::Ref<Core::PopupSystem> _popupSystem;
};

/// Opens a popup and lasts until the player has closed it.
class ShowPopupStateAction final : public BasePopupStateAction {
public:
    static void Describe(Engine::TypeBuilder<ShowPopupStateAction>& type);

private:
    void OnEnter() override { FinishAfter(GetPopupSystem().ShowPopupWaitUntilHidden(_sceneReferenceAsset)); }

    Core::SceneReferenceRef _sceneReferenceAsset;
};

/// The same for the activities of quests.
class ActivityActionShowPopup final : public BasePopupStateAction {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionShowPopup>& type);

private:
    void OnEnter() override { FinishAfter(GetPopupSystem().ShowPopupWaitUntilHidden(_popup)); }

    Core::SceneReferenceRef _popup;
};

/// Asks for the name of a pet, and lasts until the player has given it.
class ShowEnterPetNamePopupStateAction final : public BasePopupStateAction {
public:
    static void Describe(Engine::TypeBuilder<ShowEnterPetNamePopupStateAction>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override;
    /// After that quest the pet should have a name, but the player may have left before he was asked.
    bool IsNameMissing() const;

    Core::SceneReferenceRef _sceneReferenceAsset;
    Engine::AssetRef<PetId> _selectedPetId;
    Engine::AssetRef<QuestAsset> _onlyMissingAfter; ///< none when he is to be asked in any case

    Engine::Ref<PetsSettings> _petsSettings;
    Engine::Ref<QuestManager> _questManager;
};

/// Lasts until somebody has opened the popup and it has come to rest.
class WaitForPopupShown final : public BasePopupStateAction {
public:
    static void Describe(Engine::TypeBuilder<WaitForPopupShown>& type);

private:
    void OnEnter() override { FinishAfter(Wait()); }
    Engine::Routine Wait();

    Core::SceneReferenceRef _asset;
};

/// Closes the popup, if it is open.
class WaitForPopupHide final : public BasePopupStateAction {
public:
    static void Describe(Engine::TypeBuilder<WaitForPopupHide>& type);

private:
    void OnEnter() override;

    Core::SceneReferenceRef _asset;
};

/// Lasts until no popup is open or on its way.
class WaitForNoPopupStateAction final : public BasePopupStateAction {
private:
    void OnEnter() override { FinishAfter(Wait()); }
    Engine::Routine Wait();
};

}
