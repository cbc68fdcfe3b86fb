/*
 * Links a firework chip's view to the missile presenter on it: it listens to the chip, is handed
 * the end of the impact at launch, and gives up what it holds of that when it is disposed of.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Asset.h"
#include "match3/board/views/ChipViewPart.h"
#include "match3/board/views/ViewHold.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class FireworkMissilePresenter;
class FireworkSettings;

/// On a firework's view: gives the missile that sits on it its chip's, and shows the launch.
class FireworkChipPresenter final : public ChipViewPart, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<FireworkChipPresenter>& type);

    // FireworkCombination empties and hides this presenter when a view of its own takes over the
    // missile.
    const Engine::Ref<FireworkMissilePresenter>& GetMissilePresenter() const { return _missilePresenter; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { ReleaseImpact(); }
    void Listen(ChipComponent& chip) override;

    void OnLaunching(Core::Hold& impactEnd);
    void ReleaseImpact();

    Engine::AssetRef<FireworkSettings> _fireworkSettings;
    Engine::Ref<FireworkMissilePresenter> _missilePresenter;

    Engine::Ref<Core::Instantiator> _instantiator;
    ViewHold _impactEnd;
};

}
