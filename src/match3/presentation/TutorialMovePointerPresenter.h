#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/actions/IMovePointer.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// The hand that acts out a move. Every player is taken to know the game already, so it never shows.
class TutorialMovePointerPresenter final : public Core::BaseBehaviour, public IMovePointer {
public:
    static void Describe(Engine::TypeBuilder<TutorialMovePointerPresenter>&) { }

    bool PointAt(const PlayerAction&, const PlayerHint&) override { return false; }
    void StopAnimation() override { }
};

}
