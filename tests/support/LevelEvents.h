#pragma once

#include "core/app/di/DependencyContainer.h"
#include "engine/Event.h"
#include "match3/levels/ILevelEnd.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Morvane::Match3 {

class LevelCompletionSystem;

/// Takes down by name what happens in a level, a cause before what it sets off. When the level ends, it keeps the news
/// to itself: no more moves are offered, and the level stays open.
class LevelEvents {
public:
    /// To be called before anybody else listens.
    void Listen(Core::DependencyContainer& level);

    /// Those since the last call.
    std::vector<std::string> Take() { return std::exchange(_names, {}); }
    /// None before the level's end.
    std::optional<LevelResult> GetResult() const { return _result; }

private:
    template <class... Args>
    void Note(Engine::Event<Args...>& event, const char* name)
    {
        _subscriptions.push_back(event.Add([this, name](Args...) { _names.push_back(name); }));
    }
    void ListenToBoard(Core::DependencyContainer& level);
    void ListenToEnd(LevelCompletionSystem& completion);

    std::vector<std::string> _names;
    std::optional<LevelResult> _result;
    std::vector<Engine::Subscription> _subscriptions;
};

}
