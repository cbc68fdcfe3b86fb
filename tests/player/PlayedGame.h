#pragma once

#include "core/app/di/SceneContext.h"
#include "engine/DateTime.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "engine/input/WindowPointers.h"
#include "player/PlayerStep.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Morvane {

/// The whole game from its start to its end, in steps of 1/60 s. What a window would report comes from `PlayerStep`s.
class PlayedGame {
public:
    PlayedGame(const std::filesystem::path& saves, Engine::DateTime now, uint32_t seed);
    PlayedGame(const PlayedGame&) = delete;
    ~PlayedGame();

    /// Does it, and lets the time pass that belongs to it. `Close` and `Kill` are for the caller.
    void Perform(const PlayerStep& step);
    /// As when the player closes the window.
    void Quit() { _world->QuitApplication(); }
    /// Afterwards; only the log is left then.
    void End() { _world.reset(); }
    /// The game has asked for its end by itself.
    bool WantsToQuit() const { return _wantsToQuit; }

    /// What the player sees now, and beside it, as text, what the game's systems say of themselves.
    void SavePicture(const std::filesystem::path& file) const;

    Engine::Event<> Stepped;
    std::vector<Engine::LogEntry> TakeLog() { return std::exchange(_log, {}); }

    /// A service; none while its scene is not ready.
    template <class T>
    static Core::Resolved<T> Find(const char* scene)
    {
        auto* context = FindContext(scene);
        return context ? context->GetContainer().ResolveOptional<T>() : Core::Resolved<T>();
    }

private:
    static Core::Context* FindContext(const char* scene);
    void Run(int frames);
    void Touch(const PlayerStep& step);
    void SendFinger(uint32_t type, int finger, Engine::Vector2Int point);
    void Give(const std::string& item, int count);

    Engine::Log::Sink _sink;
    std::vector<Engine::LogEntry> _log;
    std::unique_ptr<Engine::World> _world;
    Engine::WindowPointers _pointers;
    std::map<int, Engine::Vector2Int> _fingers; ///< where those are that are down
    bool _wantsToQuit = false;
};

}
