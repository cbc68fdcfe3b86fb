#pragma once

#include "engine/Ref.h"
#include "engine/Routine.h"

#include <functional>
#include <type_traits>

namespace Morvane::Core {

/// `co_await WaitForEvent(track, &Track::Completed)`: until the object raises the event with arguments that are
/// accepted, or until it is dead.
template <class T, class Source, class... Args>
Engine::Routine WaitForEvent(Engine::Ref<T> source, Engine::Event<Args...> Source::* event,
    std::type_identity_t<std::function<bool(Args...)>> accepts = {})
{
    bool isRaised = false;
    const auto subscription = ((*source).*event).Add([&](Args... args) { isRaised |= !accepts || accepts(args...); });
    co_await Engine::Until([&] { return isRaised || !source; });
}

}
