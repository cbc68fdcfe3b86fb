#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/activity/ActivityConditions.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Game {

/// The player's hand on the pet. The pet enjoys it again and again for as long as the hand moves.
class PetStroking final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PetStroking>& type);

    void Stroke();

private:
    Engine::Ref<Core::GameControlActivityCondition> _condition; ///< with a tool in the hand, it is no stroking
    float _secondsBetween = 0.6f;
    Engine::WiredEvent<> _stroked;

    double _lastTime = 0;
};

}
