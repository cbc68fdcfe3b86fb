#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Game {

/// For a picture on the pet's skin: it lies behind the pet while its place is turned away.
class BehindTurnedPet final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BehindTurnedPet>& type);

private:
    void OnStart() override;
    void OnLateUpdate() override;

    int _orderBehindPet = 0;
    int _order = 0;
};

}
