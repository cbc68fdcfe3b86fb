#pragma once

#include <cstddef>
#include <memory>
#include <new>
#include <utility>

namespace Morvane::Engine {

/// Owned by all who hold it, like `std::shared_ptr`, but only for the game's own thread: counting takes no lock.
template <class T>
class Shared {
public:
    Shared() = default;
    template <class... Args>
    static Shared Make(Args&&... args)
    {
        return MakeWithRoom(0, std::forward<Args>(args)...);
    }
    /// The object may use so many bytes directly behind it.
    template <class... Args>
    static Shared MakeWithRoom(size_t bytes, Args&&... args)
    {
        Shared made;
        made._box = new (::operator new(sizeof(Box) + bytes)) Box { 1, T(std::forward<Args>(args)...) };
        return made;
    }
    Shared(const Shared& other)
        : _box(other._box)
    {
        if (_box)
            ++_box->Owners;
    }
    Shared(Shared&& other) noexcept
        : _box(std::exchange(other._box, nullptr))
    {
    }
    Shared& operator=(Shared other) noexcept
    {
        std::swap(_box, other._box);
        return *this;
    }
    ~Shared()
    {
        if (_box && --_box->Owners == 0)
            Free();
    }

    explicit operator bool() const { return _box; }
    T& operator*() const { return _box->Value; }
    T* operator->() const { return &_box->Value; }
    bool operator==(const Shared&) const = default;

private:
    struct Box {
        int Owners;
        T Value;
    };

    [[gnu::noinline]] void Free()
    {
        std::destroy_at(_box);
        ::operator delete(_box);
    }

    Box* _box = nullptr;
};

}
