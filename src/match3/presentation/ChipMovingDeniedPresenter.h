/*
 * Declares the reaction of a chip view to a denied move, with one animator trigger for each
 * direction.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "match3/board/Direction.h"

#include <string>

namespace Morvane::Match3 {

class CellComponent;
class MovesSystem;

/// Lets a chip shake its head when it cannot go where the player wants it.
class ChipMovingDeniedPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChipMovingDeniedPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnMoveDenied(CellComponent& cellFrom, Direction direction);

    // The defaults pair a direction with its trigger, so a denied move to the left sets
    // SwapDeniedLeft. A view's animator needs triggers of the same names, or the list has to be
    // changed through its described field.
    Core::KeyValueList<Direction, std::string> _directionTriggerList {
        { Direction::Up, "SwapDeniedUp" },
        { Direction::Down, "SwapDeniedDown" },
        { Direction::Left, "SwapDeniedLeft" },
        { Direction::Right, "SwapDeniedRight" },
    };

    Engine::Ref<MovesSystem> _movesSystem;
};

}
