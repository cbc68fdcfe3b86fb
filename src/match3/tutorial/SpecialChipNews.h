#pragma once

#include "core/app/controls/GameControl.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/ISynchronizable.h"
#include "engine/Vector.h"
#include "match3/board/BoardOrders.h"
#include "match3/levels/LevelReference.h"
#include "match3/tutorial/PetLine.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class LocalizationSystem;
class SaveGroup;
}

namespace Morvane::Match3 {

class AutoHintSystem;
class BezelTintController;
class FieldStabilizationSystem;
class LevelCompleteChecker;
class MovesSystem;
class PlayerActionCollector;
class TutorialTintController;

/// Shows how to set off a special chip that comes about by chance, before the lesson that teaches them. The player is
/// free to make other moves, and is shown it again after them, until he has set one off.
class SpecialChipNews final : public PetLine,
                              public Core::IInjectable,
                              public Core::IInitable,
                              public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<SpecialChipNews>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnEnabled() override;

    void Update();
    std::vector<Engine::Vector2Int> FindSpecialChips() const;
    void OnChipActivating();
    void StartTeaching(const std::vector<Engine::Vector2Int>& specialChips);
    void StopTeaching();

    Core::GameControlRef _activityControl; ///< nothing is shown while it is locked
    LevelReference _levelBeforeLesson;
    std::string _textId;
    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<BezelTintController> _bezelTint;
    Engine::Ref<Core::GameControlsSystem> _controlsSystem;
    Engine::Ref<AutoHintSystem> _hints;
    Engine::Ref<FieldStabilizationSystem> _stabilization;
    Engine::Ref<LevelCompleteChecker> _levelCompleteChecker;
    Engine::Ref<Core::LocalizationSystem> _localization;
    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<PlayerActionCollector> _playerActions;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<TutorialTintController> _tint;

    Core::Token _highlight; ///< also while the tint fades
    bool _isTeaching = false;
    bool _isLearnt = false; ///< the player has set one off, in whatever level
};

}
