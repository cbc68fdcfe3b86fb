#pragma once

#include "engine/DateTime.h"

#include <string>
#include <vector>

namespace Morvane::Game {

/// A message for a moment to come.
struct Notice {
    Engine::DateTime Time; ///< in UTC
    std::string Title;
    std::string Text;
};

/// The part of the player's system that shows messages of programs.
class INotices {
public:
    virtual ~INotices() = default;
    virtual bool IsAvailable() const = 0;
    virtual void Show(const std::string& title, const std::string& text) = 0;
    /// They come in time although the game ends now.
    virtual void LeaveBehind(const std::vector<Notice>& notices) = 0;
    /// Takes away all that were shown or left behind.
    virtual void CancelAll() = 0;
};

}
