#pragma once

#include "core/app/di/SceneContext.h"
#include "engine/DateTime.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "engine/platform/QuitSignals.h"
#include "engine/platform/WindowEvents.h"
#include "player/PlayerStep.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace Morvane::Match3 {
class CellComponent;
}

namespace Morvane {

/// The whole game from its start to its end. What a window would report comes from `PlayerStep`s, whose frames last
/// 1/60 s each, however many the game draws meanwhile.
class PlayedGame {
public:
    PlayedGame(const std::filesystem::path& saves, Engine::DateTime now, uint32_t seed);
    PlayedGame(const PlayedGame&) = delete;
    ~PlayedGame();

    /// Does it, and lets the time pass that belongs to it. `Kill` is for the caller.
    void Perform(const PlayerStep& step);
    /// The player or the game itself wants its end.
    bool HasQuit() const { return _events.HasQuit() || _quitSignals.HaveCome(); }
    /// Only the log is left afterwards.
    void End();

    /// What the player sees now.
    void SavePicture(const std::filesystem::path& file) const;
    /// What the game's systems say of themselves, as text.
    static void SaveStates(const std::filesystem::path& file);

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
    void SetPace(int framesPerSecond);
    void Touch(const PlayerStep& step);
    void SendWindow(uint8_t change);
    void SendFinger(uint32_t type, int finger, Engine::Vector2Int point);
    void Give(const std::string& item, int count);
    /// In the place of coloured chips, each pair side by side.
    void StrewSpecialChips(int pairs);
    static void PutSpecialChip(Match3::CellComponent& cell);

    Engine::Log::Sink _sink;
    std::vector<Engine::LogEntry> _log;
    std::unique_ptr<Engine::World> _world;
    Engine::QuitSignals _quitSignals;
    Engine::WindowEvents _events;
    int _framesPerSecond = 0;
    int _owedFrames = 0; ///< in sixtieths
    std::map<int, Engine::Vector2Int> _fingers; ///< where those are that are down
};

}
