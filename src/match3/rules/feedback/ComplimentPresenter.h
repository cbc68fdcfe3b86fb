/*
 * Lets a clip serve as a compliment behind IComplimentItem, so that the compliment system can
 * await Play without knowing how the word is shown.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/rules/feedback/IComplimentItem.h"

namespace Morvane::Engine {
class ClipPlayer;
}

namespace Morvane::Match3 {

/// A word that a clip shows.
class ComplimentPresenter final : public Core::BaseBehaviour, public IComplimentItem {
public:
    static void Describe(Engine::TypeBuilder<ComplimentPresenter>& type);

    Engine::Routine Play() override;

private:
    Engine::Ref<Engine::ClipPlayer> _animation;
};

}
