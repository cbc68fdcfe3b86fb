#pragma once

#include <string>

namespace Morvane::Game {

/// The part of the player's system that shows messages of programs.
class INotices {
public:
    virtual ~INotices() = default;
    virtual bool IsAvailable() const = 0;
    virtual void Show(const std::string& title, const std::string& text) = 0;
    /// Takes away all that were shown.
    virtual void CancelAll() = 0;
};

}
