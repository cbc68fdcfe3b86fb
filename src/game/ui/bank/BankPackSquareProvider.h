#pragma once

#include "core/app/BaseBehaviour.h"
#include "game/ui/bank/BankLayoutConfig.h"

namespace Morvane::Game {

/// Tells how large the view of a pack is.
class BankPackSquareProvider final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BankPackSquareProvider>& type);

    BankLayoutConfig::PackType GetPackType() const { return _packType; }

private:
    BankLayoutConfig::PackType _packType = BankLayoutConfig::PackType::Small;
};

}
