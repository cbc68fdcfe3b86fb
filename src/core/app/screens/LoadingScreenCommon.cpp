#include "core/app/screens/LoadingScreenCommon.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingScreenCommon);

void LoadingScreenCommon::Describe(Engine::TypeBuilder<LoadingScreenCommon>& type)
{
    type.Field("_animation", &LoadingScreenCommon::_animation);
}

Engine::Routine LoadingScreenCommon::Show()
{
    if (_currentState != State::Hidden)
        co_return;
    _currentState = State::ShowProcess;
    co_await Play("show");
    _currentState = State::Shown;
}

Engine::Routine LoadingScreenCommon::Hide()
{
    if (_currentState != State::Shown)
        co_return;
    _currentState = State::HideProcess;
    co_await Play("hide");
    _currentState = State::Hidden;
}

Engine::Routine LoadingScreenCommon::Play(std::string_view clip)
{
    if (_animation && _animation->Play(clip))
        co_await Engine::Until([this] { return !_animation || !_animation->IsPlaying(); });
}

}
