#include "core/app/start/GameExecutionSystem.h"
#include "core/util/CheatPanel.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "engine/content/BuiltContent.h"
#include "engine/content/Packs.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/DebugGui.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/FramePace.h"
#include "engine/graphics/FrameRest.h"
#include "engine/graphics/FrameTimes.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Window.h"
#include "engine/input/PlayerPresence.h"
#include "engine/platform/DataFolder.h"
#include "engine/platform/FolderClaim.h"
#include "engine/platform/MemoryPressure.h"
#include "engine/platform/QuitProgram.h"
#include "engine/platform/QuitSignals.h"
#include "engine/platform/WindowEvents.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundDevice.h"

#include <SDL.h>

#include <charconv>
#include <fcntl.h>
#include <future>
#include <malloc.h>
#include <optional>
#include <string>
#include <string_view>
#include <unistd.h>
#include <vector>

namespace Morvane {

namespace {

    constexpr Engine::Vector2Int WindowSize { 1280, 800 };
    constexpr Engine::Vector2Int SmallestSize { 270, 480 }; // in which texts can still be read

    /// What the command line asks of the program itself; the game reads the rest.
    struct Options {
        /// `--frame-times file.csv`: write down how long each frame takes, and on what.
        std::string FrameTimes;
        /// `--frames 600`: quit after so many.
        std::optional<int> Frames;
        /// `--screenshot file.png`: save the last frame.
        std::string Screenshot;
        /// `--packs https://…`, or a folder: where later chapters come from, if not from beside the game.
        std::string Packs;
    };

    int ReadFrames(std::string_view text)
    {
        int frames = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), frames);
        if (error != std::errc() || end != text.data() + text.size() || frames < 1)
            throw Engine::ArgumentError("'" + std::string(text) + "' is no number of frames.", "--frames");
        return frames;
    }

    Options ReadOptions(int count, char** arguments)
    {
        Options options;
        for (int i = 1; i + 1 < count; ++i) {
            const std::string_view name = arguments[i];
            const std::string_view value = arguments[i + 1];
            if (name == "--frame-times")
                options.FrameTimes = value;
            else if (name == "--frames")
                options.Frames = ReadFrames(value);
            else if (name == "--screenshot")
                options.Screenshot = value;
            else if (name == "--packs")
                options.Packs = value;
        }
        return options;
    }

    /// Whoever starts the game may have closed them. What it opens first, like the way to the screen, would take their
    /// place and get all that is logged.
    void OpenStandardFiles()
    {
        int file = 0;
        while (file >= 0 && file <= STDERR_FILENO)
            file = open("/dev/null", O_RDWR);
        if (file >= 0)
            close(file);
    }

    /// What merely goes on is for those who want to look into it.
    void LogOnlyWhatGoesWrong()
    {
        Engine::Log::SetSink([write = Engine::Log::SetSink({})](const Engine::LogEntry& entry) {
            if (entry.Level != Engine::LogLevel::Information)
                write(entry);
        });
    }

    /// The window, the world, and the loop that keeps them together.
    class Game {
    public:
        Game(Options options, Engine::FolderClaim& claim)
            : _options(std::move(options))
            , _claim(claim)
            , _window("Morvane", WindowSize)
        {
            _window.SetSmallestSize(SmallestSize);
            _window.SetIcon(Engine::Bitmap::Load(Engine::AssetStore::GetFolder() / "icon.svg"));
            _world.GetSystem<Engine::Mixer>().Open();
            if (!_options.FrameTimes.empty())
                Engine::FrameTimes::Open(_options.FrameTimes);
            _world.GetSystem<Engine::MemoryPressure>().Watch();
        }

        void Run()
        {
            Engine::Display::SetWindowSize(_window.GetSize());
            Engine::AssetStore::Current().OpenScene("scenes/entry");
            bool isLast = false;
            for (int frame = 1; HandleEvents() && !isLast; ++frame) {
                Engine::Display::SetWindowSize(_window.GetSize());
                _world.Frame();
                if (_rest.IsMemoryDue())
                    malloc_trim(0);
                isLast = frame == _options.Frames;
                if (!Engine::FramePace::IsHurried || _rest.IsPictureDue(GetSecondsPassed()) || isLast)
                    Draw(isLast);
            }
            _claim.Leave();
            _window.Hide();
            _world.QuitApplication();
            Engine::FrameTimes::Close();
        }

    private:
        /// Gives false when the game is to end.
        bool HandleEvents()
        {
            for (SDL_Event event; SDL_PollEvent(&event);) {
                _rest.StillFrames = 0;
                _isPictureLost |= event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_EXPOSED;
                _events.Handle(event);
            }
            _rest.SecondsAway = _world.GetSystem<Engine::PlayerPresence>().GetSecondsAway();
            _rest.IsInBackground = _events.IsInBackground();
            _rest.IsHidden = _events.IsPaused();
            _world.GetSystem<Engine::Mixer>().SetUnattended(_rest.IsAlone());
            if (_events.HasQuit() || _quitSignals.HaveCome())
                return false; // whoever calls now waits for the folder instead
            if (_claim.WasCalled())
                _window.BringForward();
            return true;
        }

        /// Only what has changed and is seen is drawn; else the processor rests for the length of a frame.
        void Draw(bool isLast)
        {
            const bool isWanted = isLast && !_options.Screenshot.empty();
            auto& drawing = _world.GetSystem<Engine::DrawSystem>();
            auto& panel = _world.GetSystem<Engine::DebugGui>();
            const bool isPictureLost = std::exchange(_isPictureLost, false);
            if ((_events.IsPaused() || !drawing.Build()) && !isPictureLost && !_painter.IsBehind() && !isWanted &&
                !panel.IsShown()) {
                Engine::FrameTimes::EndFrame({});
                ++_rest.StillFrames;
                Engine::FramePace::IsResting = _rest.IsResting();
                const Engine::FrameTimes::Span span(Engine::FrameTimes::Part::Waiting);
                SDL_WaitEventTimeout(nullptr, _rest.GetMilliseconds(GetSecondsPassed()));
                _frameBegan = Engine::Clock::GetRealTime();
                return;
            }
            _rest.StillFrames = 0;
            Engine::FramePace::IsResting = _rest.IsResting();
            const Engine::Vector2Int size = _window.GetSize();
            std::vector<Engine::RectInt> changed;
            if (panel.IsShown()) {
                auto list = drawing.GetList();
                panel.Draw(list);
                changed = _painter.Draw(list, size);
                _isPictureLost = true; // when the panel has gone
            } else
                changed = _painter.Draw(drawing.GetList(), size);
            if (isPictureLost)
                changed = { { 0, 0, size.X, size.Y } };
            if (isWanted)
                _painter.ReadBack(size).SavePng(_options.Screenshot);
            _window.Present(_painter.GetPicture(), changed);
            if (Engine::FrameTimes::IsOpen())
                Engine::FrameTimes::EndFrame(drawing.FindChanged());
            const Engine::FrameTimes::Span span(Engine::FrameTimes::Part::Waiting);
            SDL_Delay(uint32_t(_rest.GetMilliseconds(GetSecondsPassed())));
            _frameBegan = Engine::Clock::GetRealTime();
        }

        double GetSecondsPassed() const { return Engine::Clock::GetRealTime() - _frameBegan; }

        Options _options;
        Engine::FolderClaim& _claim;
        Engine::QuitSignals _quitSignals; // before the window, which would take them
        Engine::Window _window;
        Engine::Painter _painter;
        Engine::World _world;
        Engine::WindowEvents _events;
        Engine::FrameRest _rest;
        double _frameBegan = 0;
        bool _isPictureLost = true; ///< it is shown again even if nothing in the game has changed
    };

    int Play(Options options)
    {
        if (!Core::CheatPanel::IsAllowed && options.FrameTimes.empty())
            LogOnlyWhatGoesWrong();
        Engine::FolderClaim claim(Engine::DataFolder::Get());
        if (claim.IsTaken()) {
            Engine::Log::Warning("Morvane is open already.");
            if (!claim.HasCalled())
                Engine::Window::ShowMessage("Morvane", "Morvane is open already, but it doesn't answer.");
            return 0;
        }
        Engine::DataFolder::CheckReadable();
        Engine::Packs::SetAddress(options.Packs);
        auto packs = std::async(std::launch::async, Engine::Packs::Install);
        Game game(std::move(options), claim); // meanwhile
        for (const auto& problem : packs.get())
            Engine::Log::Warning(problem);
        Engine::Packs::UseInstalled();
        game.Run();
        if (!Engine::QuitReason.empty())
            throw Engine::InvalidOperationError(Engine::QuitReason);
        return 0;
    }

}

}

int main(int argc, char** argv)
{
    Morvane::OpenStandardFiles();
    for (int i = 1; i < argc; ++i) {
        if (*argv[i] != '/') // a path, which would be taken for an option
            Morvane::Core::GameExecutionSystem::ProgramArguments += std::string(argv[i]) + " ";
        // A long press at the upper edge then opens the developers' panel.
        if (std::string_view(argv[i]) == "--developer")
            Morvane::Core::CheatPanel::IsAllowed = true;
    }
    // Pictures are large and soon on the graphics card; their memory goes back to the system at once. What each frame
    // takes and frees stays: giving that back costs more than drawing without a graphics card.
    mallopt(M_MMAP_THRESHOLD, 1024 * 1024);
    mallopt(M_TRIM_THRESHOLD, 32 * 1024 * 1024);
    mallopt(M_ARENA_MAX, 1); // the driver's threads hardly take any
    // By itself the sound server keeps less in store, and the music gets holes as soon as the processors are busy.
    setenv("PULSE_LATENCY_MSEC", std::to_string(Morvane::Engine::SoundDevice::MillisecondsInStore).c_str(), false);
    try {
        Morvane::Engine::Display::SetWindowSize(Morvane::WindowSize); // pictures are read as large as that needs them
        Morvane::Engine::BuiltContent::Load();
        return Morvane::Play(Morvane::ReadOptions(argc, argv));
    } catch (const Morvane::Engine::ArgumentError& error) {
        Morvane::Engine::Log::Error(error.what());
        return 2;
    } catch (const std::exception& error) {
        Morvane::Engine::Log::Error(error.what());
        Morvane::Engine::Window::ShowMessage("Morvane can't start", error.what());
        return 1;
    }
}
