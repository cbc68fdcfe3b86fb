#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariable.h"
#include "core/state/variables/DataVariableAssets.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// Follows a shared number, and counts to each new value.
template <class Asset>
class VariablePresenter : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<VariablePresenter>& type);

protected:
    virtual void Show(float value) = 0;

private:
    using Value = typename Asset::Value;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnChanging(Value value, Value previous);

    Engine::AssetRef<Asset> _variableAsset;
    float _changeTime = 0.3f;

    Engine::Ref<Core::DataVariable<Value>> _variable;
};

/// Writes it into the label beside it, as a whole number.
class IntVariablePresenter final : public VariablePresenter<Core::DataVariableAssetInt> {
public:
    static void Describe(Engine::TypeBuilder<IntVariablePresenter>& type);

private:
    void Show(float value) override;

    std::string _format = "{0}";
};

/// The same for a fraction, perhaps as percents.
class FloatVariablePresenter final : public VariablePresenter<Core::DataVariableAssetFloat> {
public:
    static void Describe(Engine::TypeBuilder<FloatVariablePresenter>& type);

private:
    void Show(float value) override;

    std::string _format = "{0}";
    float _valueMultiplier = 1;
};

/// Moves the slider beside it.
class SliderVariablePresenter final : public VariablePresenter<Core::DataVariableAssetFloat> {
private:
    void Show(float value) override;
};

/// Shows one of its objects: the first for 1, none for 0.
class ChoiceVariablePresenter final : public VariablePresenter<Core::DataVariableAssetInt> {
public:
    static void Describe(Engine::TypeBuilder<ChoiceVariablePresenter>& type);

private:
    void Show(float value) override;

    std::vector<Engine::Ref<Engine::SceneObject>> _choices;
};

}
