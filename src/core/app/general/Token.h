#pragma once

#include "engine/Log.h"

#include <functional>
#include <utility>

namespace Morvane::Core {

/// Something that is switched on as long as the token is held: a controls mode, an input lock, a loaded resource.
/// Release it explicitly on the straight path: only then do errors reach the caller.
class [[nodiscard]] Token {
public:
    Token() = default;
    explicit Token(std::function<void()> release)
        : _release(std::move(release))
    {
    }
    Token(Token&& other) noexcept
        : _release(std::exchange(other._release, nullptr))
    {
    }
    Token& operator=(Token other) noexcept
    {
        std::swap(_release, other._release);
        return *this;
    }
    ~Token()
    {
        try {
            Release();
        } catch (...) {
            Engine::Log::CurrentException();
        }
    }

    explicit operator bool() const { return bool(_release); }
    /// Does nothing the second time.
    void Release()
    {
        if (auto release = std::exchange(_release, nullptr))
            release();
    }

private:
    std::function<void()> _release;
};

}
