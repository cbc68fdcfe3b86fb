#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"

namespace Morvane::Game {

/// Ends the controls mode in a variable when its scene goes, whoever has left it there.
class DisposeMetaModeHandle final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<DisposeMetaModeHandle>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    Engine::AssetRef<Core::DataVariableObjectAsset> _handleVar;

    Engine::Ref<Core::DataVariable<Core::DataVariableObjectAsset::Value>> _handle;
};

}
