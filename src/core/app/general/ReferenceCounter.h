#pragma once

#include "core/app/general/Token.h"
#include "engine/Ref.h"

#include <functional>
#include <utility>

namespace Morvane::Core {

/// Counts the tokens that it has given out, and calls back when the last one goes.
class ReferenceCounter final : public Engine::Object {
public:
    explicit ReferenceCounter(std::function<void()> released)
        : _released(std::move(released))
    {
    }

    int GetCount() const { return _count; }
    Token Acquire()
    {
        ++_count;
        return Token([counter = Engine::Ref(this)] {
            if (counter && --counter->_count == 0 && counter->_released)
                counter->_released();
        });
    }

private:
    int _count = 0;
    std::function<void()> _released;
};

}
