/*
 * Ties the showing of a bomb's explosion to the end of its chip's impact, with a hold that is kept
 * from the explosion until a timer or disposal releases it.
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

class ExplosiveSettings;

/// Shows a bomb's explosion, and keeps the bomb as long as the cells around it are busy.
class ExplosiveChipPresenter final : public ChipViewPart, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ExplosiveChipPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    // A view may be disposed before its timer has run; the hold is let go here then.
    void Dispose() override { ReleaseImpact(); }
    void Listen(ChipComponent& chip) override;

    void OnExploding(Core::Hold& impactEnd);
    void ReleaseImpact();

    Engine::AssetRef<ExplosiveSettings> _settings;
    // May be empty; the impact is then held but no effect is shown.
    Engine::Ref<Engine::SceneObject> _explosionEffectPrefab;

    Engine::Ref<Core::Instantiator> _instantiator;
    ViewHold _impactEnd;
};

}
