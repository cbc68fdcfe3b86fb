#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Routine.h"
#include "game/rooms/RoomIds.h"
#include "game/rooms/decorations/DecorationFactories.h"

#include <string>
#include <utility>
#include <vector>

namespace Morvane::Core {
class DataVariablesManager;
class GameControlsSystem;
class Instantiator;
class LoadingScreenLockHelper;
class TransformLookupSystem;
}

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Game {

class DecorationSkinButtonController;
class DecorationsManager;
class PetManager;
class RoomsManager;
class RoomsTransitionCameraController;

/// Something whose look the player chooses. It shows the look that is remembered, and leads through the choice of
/// another one.
class DecorationController final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    /// When the player's choice is remembered: at once, or by a later `CommitSkin`.
    enum class Saving { AtOnce, Later };

    struct SkinData {
        static void Describe(Engine::TypeBuilder<SkinData>& type);

        Engine::AssetRef<DecorationSkinId> Id;
        bool IsVisible = true; ///< else it stands for a place that is still empty
        std::string IdleStateName; ///< of the decoration's animator
        Engine::Ref<Engine::Transform> Container; ///< takes the look's template
        Engine::AssetRef<DecoratingTypeIdArray> AllowedTypes;
    };

    static void Describe(Engine::TypeBuilder<DecorationController>& type);

    const Engine::AssetRef<DecorationId>& GetId() const { return _decorationId; }
    int GetCurrentSkinIndex() const { return _currentSkinIndex; }
    const Engine::Ref<Engine::Transform>& GetIndicatorTransform() const { return _indicatorTransform; }

    /// From the first look at the decoration to the player's yes or no. With less than two looks on offer it doesn't
    /// ask him.
    Engine::Routine Decorate(Core::GameControlsModeRef decoratingMode, Saving saving);
    /// Shows a look, without remembering it.
    void SelectSkin(int skinIndex);
    void SelectSkin(const DecorationSkinButtonController& pressed);
    void CommitSkin();

    // For animations
    void ChangePetTransform(const Engine::AssetRef<PetTransformId>& id);
    void CleanSkins();

private:
    enum class Answer { None, Apply, Discard };

    using Id = Engine::AssetRef<DecorationSkinId>;
    using ButtonTemplate = std::pair<Id, Engine::AssetRef<Engine::Template>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void OnDisabled() override;

    int GetSavedSkinIndex() const;
    void TellSavedSkin() const;
    const SkinData& GetCurrentSkin() const { return _skinsData.at(size_t(_currentSkinIndex)); }

    Engine::Routine ShowSkin(size_t index);
    void CreateSkin(const SkinData& skin, const Engine::Template& model);
    Engine::Routine ShowIndicator();
    Engine::SceneObject& CreateOnScreen(
        const Engine::Template& source, const Engine::AssetRef<Core::TransformLookupId>& parent);

    Engine::Routine LoadSkinButtons(std::vector<ButtonTemplate>& buttons);
    Engine::Routine ShowFirstVisible(Saving saving);
    Engine::Routine LetPlayerChoose(
        std::vector<ButtonTemplate> buttons, Core::GameControlsModeRef decoratingMode, Answer& answer);
    Engine::Routine Conclude(Answer answer, Saving saving);
    /// Also when whoever led through the choice has gone.
    void EndDecorating();
    Engine::Routine ReachIdle();
    void SetPetTrigger(const std::string& trigger) const;
    void RemoveSkinButtons();

    Engine::AssetRef<DecorationId> _decorationId;
    Engine::AssetRef<DecorationSkinModelFactory> _decorationSkinModelFactory;
    Engine::AssetRef<DecorationPrefabsFactory> _indicatorsFactory;
    Engine::AssetRef<Core::TransformLookupId> _indicatorsUIParent;
    Engine::AssetRef<DecorationSkinPrefabsFactory> _skinButtonsFactory;
    Engine::AssetRef<Core::TransformLookupId> _skinButtonsUIParent;
    std::string _petPoseStartTrigger;
    std::string _petPoseCompleteTrigger;
    Core::GameControlsModeRef _cleanMode;
    Engine::Ref<Engine::Transform> _decorationCamera; ///< from where the player chooses; the usual view without it
    Engine::AssetRef<DataVariableDecorationId> _selectedDecorationIdVariable;
    Engine::AssetRef<DataVariableDecoratingType> _currentDecoratingTypeIdVariable;
    Engine::AssetRef<Core::DataVariableAssetEvent> _applyDecoratingEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _discardDecoratingEvent;
    Engine::Ref<Engine::Transform> _indicatorTransform;
    Engine::Ref<Engine::Animator> _animator;
    std::string _skinIndexParamName = "SkinIndex";
    std::string _pingTriggerName;
    std::vector<SkinData> _skinsData;
    Engine::AssetRef<Core::DataVariableAssetInt> _savedSkinVariable; ///< tells other scenes

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::LoadingScreenLockHelper> _loadingScreenLockHelper;
    Engine::Ref<DecorationsManager> _decorationsManager;
    Engine::Ref<RoomsManager> _roomsManager;
    Engine::Ref<PetManager> _petManager;
    Engine::Ref<RoomsTransitionCameraController> _camera;
    std::vector<std::pair<Id, Engine::Ref<Engine::SceneObject>>> _skinItems;
    std::vector<Engine::Ref<DecorationSkinButtonController>> _skinButtons;
    Engine::Ref<Engine::SceneObject> _indicator;
    Core::Hold _loadingScreenLock; ///< until the look can be seen
    int _currentSkinIndex = 0;
};

}
