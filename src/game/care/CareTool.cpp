/*
 * Waits on the tool's animator to learn when the tool has come or gone.
 */
#include "game/care/CareTool.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"

namespace Morvane::Game {

void CareTool::Describe(Engine::TypeBuilder<CareTool>& type)
{
    type.Field("_animator", &CareTool::_animator).Field("_uiTransformTarget", &CareTool::_uiTransformTarget);
}

// Sets no trigger, as the animator gets to Idle by itself.
Engine::Routine CareTool::Show() { co_await Engine::Reached(_animator, "Idle"); }

Engine::Routine CareTool::Hide()
{
    _animator->SetTrigger("Hide");
    co_await Engine::Reached(_animator, "Hidden");
}

}
