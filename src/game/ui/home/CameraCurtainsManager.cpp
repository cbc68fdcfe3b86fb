/*
 * Moves the curtains through one bool of the animator and lets callers wait for the end of the
 * movement. The flag _isVisible holds what was last asked for, not what the animator has reached.
 */
#include "game/ui/home/CameraCurtainsManager.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"

namespace Morvane::Game {

REGISTER_TYPE(CameraCurtainsManager);

void CameraCurtainsManager::Describe(Engine::TypeBuilder<CameraCurtainsManager>& type)
{
    type.Field("_curtainsAnimator", &CameraCurtainsManager::_curtainsAnimator)
        .Field("_isVisibleParamName", &CameraCurtainsManager::_isVisibleParamName)
        .Field("_shownStateName", &CameraCurtainsManager::_shownStateName)
        .Field("_hiddenStateName", &CameraCurtainsManager::_hiddenStateName);
}

void CameraCurtainsManager::SetVisible(bool isVisible)
{
    if (isVisible == _isVisible)
        return;
    _isVisible = isVisible;
    _curtainsAnimator->SetBool(_isVisibleParamName, isVisible);
}

Engine::Routine CameraCurtainsManager::Move(bool isVisible)
{
    // This check has to come before SetVisible, which makes both values equal; after it, the
    // routine would never wait.
    if (isVisible == _isVisible)
        co_return;
    SetVisible(isVisible);
    co_await Engine::Reached(_curtainsAnimator, isVisible ? _shownStateName : _hiddenStateName);
}

}
