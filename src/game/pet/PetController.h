/*
 * Ties together what belongs to one pet in the scene: its body, the controllers of its modifiers
 * and its decorations, which other code reaches from here. A modifier's controller is found
 * through the modifier that it reports, so callers ask with the modifier and the class they
 * expect. The container works on the pet through injection, init and dispose, the engine through
 * the enable, update and disable hooks. The decorating mode is held as a token in a field, and the
 * handler for a completed decoration releases it.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/variables/DataVariableAssets.h"
#include "core/util/CheatPanelCategory.h"
#include "engine/Event.h"
#include "engine/graphics/Picture.h"
#include "game/pet/PetBody.h"
#include "game/pet/PetModifierController.h"
#include "game/rooms/decorations/IDecorated.h"

#include <string>
#include <vector>

namespace Morvane::Core {
// The names alone suffice for the references and pointers in this header. Code that calls into
// these classes has to include their headers itself.
class CheatPanel;
class DataVariablesManager;
class GameControlsSystem;
class Instantiator;
}

namespace Morvane::Engine {
class Animator;
class DebugPage;
}

namespace Morvane::Game {

class PetLikenesses;
class PetManager;
class PetState;
class ProgressionManager;
class RoomsManager;

/// The pet that the player sees at home: its body, its place in the room, and what it has just now.
class PetController final : public Core::BaseBehaviour,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable,
                            public IDecorated {
public:
    using Modifier = Engine::AssetRef<PetModifier>;

    static void Describe(Engine::TypeBuilder<PetController>& type);

    Engine::Ref<Engine::Animator> GetAnimator() const;
    // Dereferences the field unchecked, so it may be called only once the body has been set.
    PetBody& GetBody() const { return *_body; }

    /// Only what this pet can have is added, and each once.
    void AddModifier(const Modifier& modifier);
    void RemoveModifier(const Modifier& modifier);
    /// None without the modifier, and when its controller is of another class.
    template <class T>
    Engine::Ref<T> GetModifierController(const Modifier& modifier) const
    {
        // Compares what each controller's GetModifier gives with the wanted modifier and stops at
        // the first match.
        const auto found = std::ranges::find(_modifierControllers, modifier, &PetModifierController::GetModifier);
        // The pointer cast gives null for another class, where a cast to a reference would throw.
        // Callers must check the result.
        return found == _modifierControllers.end() ? nullptr : dynamic_cast<T*>(found->get());
    }

    /// What flies about when it is combed.
    const Engine::AssetRef<Engine::Picture>& GetLooseHair() const { return _looseHair; }

    const std::vector<Engine::Ref<DecorationController>>& GetDecorationControllers() const override
    {
        // Hands out the field itself, not a copy: whoever keeps the reference sees later changes
        // and must not outlive the pet.
        return _decorationControllers;
    }
    void Decorate() override;

    /// Each frame in which the pet is there.
    Engine::Event<> Updated;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;

    void EnterRoom();
    void TakeItsPlace();
    void OnDecorationCompleted() { _decorationMode.Release(); }
    void AddEpisodeModifiers();
    void DisposeControllers();
    void DrawCheats(Engine::DebugPage& page);

    Engine::AssetRef<Engine::Picture> _looseHair;
    std::vector<Modifier> _availableModifiers;
    Engine::AssetRef<Core::DataVariableAssetEvent> _petStateChangedEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _progressionStateChangedEventAsset;
    Engine::AssetRef<Core::DataVariableAssetEvent> _roomActivatingEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _activePetTransformIdChange;
    Engine::AssetRef<Core::DataVariableAssetEvent> _decorationComplete;
    Core::GameControlsModeRef _decoratingGameMode;
    std::vector<Engine::Ref<DecorationController>> _decorationControllers;
    Engine::AssetRef<Core::CheatPanelCategory> _cheatPanelCategory;

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<ProgressionManager> _progressionManager;
    Engine::Ref<PetManager> _petManager;
    Engine::Ref<PetLikenesses> _petLikenesses;
    Engine::Ref<RoomsManager> _roomsManager;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::CheatPanel> _cheatPanel;
    Engine::Ref<Core::DataEvent<>> _petStateChanged;
    Engine::Ref<Core::DataEvent<>> _progressionStateChanged;
    Engine::Ref<Core::DataEvent<>> _roomActivating;
    Engine::Ref<Core::DataEvent<>> _placeChanged;
    Engine::Ref<Core::DataEvent<>> _decorationCompleted;
    // Lives in a field so that OnDecorationCompleted can release it.
    Core::Token _decorationMode;
    Engine::Ref<PetBody> _body;
    PetState* _petState = nullptr; ///< the manager's, which lives longer
    // Held by their base class, which is why GetModifierController has to cast.
    std::vector<std::shared_ptr<PetModifierController>> _modifierControllers; ///< in the order in which they came
};

}
