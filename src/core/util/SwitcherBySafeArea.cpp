/*
 * Chooses a layout by comparing the size of the safe area with that of the screen, and switches to
 * it. The screen must be injected before GetCurrentSwitchMode is called.
 */
#include "core/util/SwitcherBySafeArea.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/ScreenController.h"
#include "engine/Float.h"

namespace Morvane::Core {

REGISTER_TYPE(SwitcherBySafeArea);

void SwitcherBySafeArea::Describe(Engine::TypeBuilder<SwitcherBySafeArea>& type)
{
    type.Field("_content", &SwitcherBySafeArea::_content)
        .Field("_switchableObjects", &SwitcherBySafeArea::_switchableObjects);
}

void SwitcherBySafeArea::InjectDependencies(DependencyContainer& container)
{
    _screen = container.Resolve<ScreenController>();
}

SwitcherBySafeArea::SwitchModeType SwitcherBySafeArea::GetCurrentSwitchMode() const
{
    const auto safe = _screen->GetSafeArea();
    const auto size = _screen->GetSize();
    const bool isWhole =
        Engine::IsApproximately(safe.Width, float(size.X)) && Engine::IsApproximately(safe.Height, float(size.Y));
    return isWhole ? SwitchModeType::NoSafeArea : SwitchModeType::SafeAreaExists;
}

void SwitcherBySafeArea::SetSwitchMode(SwitchModeType mode)
{
    if (_switchableObjects.IsEmpty())
        return;
    _currentMode = mode;
    // The new layout goes on and takes the content before the others go off, so that the content
    // is not switched off together with its old layout.
    const auto current = _switchableObjects.Get(mode);
    if (current)
        current->SetActive(true);
    if (current && _content)
        _content->SetParent(current.Get(), Engine::Placement::KeepLocal);
    for (const auto& [each, object] : _switchableObjects)
        if (object && object != current)
            object->SetActive(false);
}

}
