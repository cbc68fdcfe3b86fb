#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "core/state/items/CountedItem.h"
#include "core/state/variables/DataVariable.h"

namespace Morvane::Core {
class DataVariablesManager;
}

namespace Morvane::Game {

/// Base of counters. They show not what the player has but what the screen tells him: whoever lets coins fly to the
/// counter counts up in the same time.
class BaseCountedItemVariableIntPresenter : public Core::BaseViewPresenter<Core::CountedItem>,
                                            public Core::IInjectable,
                                            public Core::IInitable {
protected:
    virtual void InjectDependenciesInternal(Core::DependencyContainer&) { }
    virtual void InitInternal() { }
    virtual void UpdatePresenter(int /*newValue*/, int /*currentValue*/) { }

    void OnModelAttached() override;
    void UpdateModel() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override { InitInternal(); }
    void OnVariableChanging(int newValue, int currentValue) { UpdatePresenter(newValue, currentValue); }

    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::DataVariable<int>> _dataVariableInstance;
};

}
