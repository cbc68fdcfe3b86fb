#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"

namespace Morvane::Core {

class ScreenController;

/// Shows one of several layouts, for screens with and without a border that must stay free, and puts the common
/// content into it.
class SwitcherBySafeArea final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SwitcherBySafeArea>& type);

    enum class SwitchModeType { NoSafeArea = 0, SafeAreaExists = 1 };

    SwitchModeType GetCurrentMode() const { return _currentMode; }
    /// What the screen asks for.
    SwitchModeType GetCurrentSwitchMode() const;
    /// Throws an ArgumentOutOfRangeError when there are layouts, but none for that mode.
    void SetSwitchMode(SwitchModeType mode);

    void InjectDependencies(DependencyContainer& container) override;

private:
    void OnWake() override { SetSwitchMode(GetCurrentSwitchMode()); }

    Engine::Ref<Engine::SceneObject> _content;
    KeyValueList<SwitchModeType, Engine::Ref<Engine::SceneObject>> _switchableObjects;

    Engine::AssetRef<ScreenController> _screen;
    SwitchModeType _currentMode = SwitchModeType::NoSafeArea;
};

}
