#pragma once

#include "engine/Log.h"

namespace Morvane::Core {

/// Logs what the call throws, with the object that it is about, so that the others get theirs.
template <class Call>
void Guarded(const Engine::Object* object, const Call& call)
{
    try {
        call();
    } catch (...) {
        Engine::Log::CurrentException(object);
    }
}

}
