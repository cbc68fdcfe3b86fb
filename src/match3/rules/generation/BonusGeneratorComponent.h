#pragma once

#include "core/app/di/IDisposable.h"
#include "match3/rules/generation/GeneratorComponent.h"

namespace Morvane::Match3 {

/// A generator with rules of its own, which rest while the level's rewards are played.
class BonusGeneratorComponent final : public GeneratorComponent, public Core::IDisposable {
private:
    void Init() override;
    void Dispose() override;
    const std::vector<int>& GetSpecialRules() const override;
};

}
