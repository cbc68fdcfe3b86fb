/*
 * Plays the game by running the engine's world frame by frame and turning each `PlayerStep` into
 * input events or direct changes to the game. `Perform` does what the step says and then has `Run`
 * pass the step's frames, though `Touch` also runs frames of its own while a finger is on its way.
 * Made-up events go straight to `_events`, and SDL's own queue is emptied into the same handler
 * after each frame. Clock, log, random seed and data folder belong to the whole process, so two
 * games at once would disturb each other.
 */
#include "player/PlayedGame.h"

#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/CountedItem.h"
#include "core/state/items/InstanceContainers.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/Random.h"
#include "engine/content/AssetStore.h"
#include "engine/content/Packs.h"
#include "engine/graphics/Bitmap.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Window.h"
#include "engine/input/Keyboard.h"
#include "engine/platform/Browser.h"
#include "engine/platform/DataFolder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/sketch/BoardPieces.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"

#include <SDL.h>

#include <csignal>
#include <fstream>

namespace Morvane {

namespace {

    constexpr Engine::Vector2Int WindowSize { 1280, 800 };
    constexpr int StepFramesPerSecond = 60;

}

PlayedGame::PlayedGame(const std::filesystem::path& saves, Engine::DateTime now, uint32_t seed)
    : _sink(Engine::Log::SetSink([this](const Engine::LogEntry& entry) {
        // Keeps what is not mere information for `TakeLog`, and hands every entry on.
        if (entry.Level != Engine::LogLevel::Information)
            _log.push_back(entry);
        // By the time an entry comes, this is the sink that was there before, since `SetSink` gave
        // it back.
        _sink(entry);
    }))
{
    setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nobody", 1); // or the desktop would show notices
    SDL_InitSubSystem(SDL_INIT_EVENTS); // with which the game asks for its end
    Engine::Browser::SetOpener([](const std::string&) { });
    Engine::DataFolder::Set(saves);
    Engine::Display::SetWindowSize(WindowSize);
    Engine::Packs::UseInstalled();
    _world = std::make_unique<Engine::World>();
    SetPace(StepFramesPerSecond);
    Engine::Clock::SetUtcNow(now);
    Engine::Random::SetSeed(seed);
    // Comes last, so that the first scene already finds the folder, the clock and the seed that it
    // is to start with.
    Engine::AssetStore::Current().OpenScene("scenes/entry");
}

PlayedGame::~PlayedGame()
{
    // The world goes while the log still comes here, so that `_log` also gets what is said on the
    // way out.
    _world.reset();
    Engine::Clock::SetFixedStep({});
    // The sink above holds `this`, so it must be out of the log before the members go.
    Engine::Log::SetSink(_sink);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

// Looks only at the roots of the scene. A context that is not initialized yet counts as none, so
// that `Find` gives no services that are half set up.
Core::Context* PlayedGame::FindContext(const char* scene)
{
    const auto* found = Engine::World::Current().FindSceneByPath(scene);
    if (found && found->IsLoaded())
        for (const auto& root : found->GetRoots())
            if (const auto context = root->Get<Core::SceneContext>(); context && context->IsInitialized())
                return context.Get();
    return nullptr;
}

void PlayedGame::End()
{
    _world->QuitApplication();
    // There is no world from here on, so nothing may be performed or drawn any more; the
    // destructor's own reset then finds nothing to do.
    _world.reset();
}

// The debt is counted in sixtieths of a drawn frame, so fractions carry over to the next step. At
// a pace of 30, 3 frames owe 90: one is drawn and 30 remain, with which the next single frame
// makes 60 and is drawn. At 120, a single frame owes 120 and two are drawn.
void PlayedGame::Run(int frames)
{
    _owedFrames += frames * _framesPerSecond;
    for (; _owedFrames >= StepFramesPerSecond && !HasQuit(); _owedFrames -= StepFramesPerSecond) {
        _world->Frame();
        Stepped.Raise();
        // Emptied before the loop looks at `HasQuit` again, so that no further frame is drawn once
        // the game has asked for its end.
        for (SDL_Event event; SDL_PollEvent(&event);)
            _events.Handle(event);
    }
}

// Both values must change together: at 30 half as many frames are drawn, each twice as long, and
// the game's time passes as before. The pace must be above 0.
void PlayedGame::SetPace(int framesPerSecond)
{
    _framesPerSecond = framesPerSecond;
    Engine::Clock::SetFixedStep(1.f / float(framesPerSecond));
}

// The steps of a finger, the wheel and the size read the first place, so their `Way` must not be
// empty.
void PlayedGame::Perform(const PlayerStep& step)
{
    using enum PlayerStep::Kind;
    auto& keyboard = _world->GetSystem<Engine::Keyboard>();
    switch (step.Done) {
    case Touch:
    case Grab:
    case Drop:
        // `using enum` makes the bare name mean the kind, so the method needs `this->`, as does
        // `Give` below.
        this->Touch(step);
        break;
    case Scroll: {
        SDL_Event event {};
        event.type = SDL_MOUSEWHEEL;
        event.wheel.mouseX = step.Way.front().Point.X;
        event.wheel.mouseY = step.Way.front().Point.Y;
        event.wheel.preciseY = float(step.Value);
        _events.Handle(event);
        break;
    }
    case Type:
        keyboard.Type(step.Text);
        break;
    case Press:
        keyboard.Press(Engine::Key(step.Value));
        break;
    case Focus:
        SendWindow(step.Value ? SDL_WINDOWEVENT_FOCUS_GAINED : SDL_WINDOWEVENT_FOCUS_LOST);
        break;
    case Show:
        SendWindow(step.Value ? SDL_WINDOWEVENT_RESTORED : SDL_WINDOWEVENT_MINIMIZED);
        break;
    case Resize:
        Engine::Display::SetWindowSize(step.Way.front().Point);
        break;
    case Pace:
        SetPace(step.Value);
        break;
    case Clock:
        Engine::Clock::SetUtcNow(Engine::Clock::GetUtcNow() + Engine::TimeSpan::FromSeconds(step.Value));
        break;
    case Give:
        this->Give(step.Text, step.Value);
        // One whole frame is owed, so `Run` draws at least one even if the step has no frames of
        // its own. A fraction left from earlier is dropped.
        _owedFrames = StepFramesPerSecond; // `GameRules` looks after a frame, and must know who gave it
        break;
    case Strew:
        StrewSpecialChips(step.Value);
        break;
    case Close:
        SendWindow(SDL_WINDOWEVENT_CLOSE);
        break;
    case Signal:
        std::raise(step.Value);
        break;
    case Wait:
    case Kill:
        break;
    }
    Run(step.Frames);
}

void PlayedGame::Touch(const PlayerStep& step)
{
    const int finger = step.Value;
    // A finger that an earlier `Grab` left down goes on from where it is, without a second press.
    // Any other starts at the first place.
    const auto [place, isNew] = _fingers.try_emplace(finger, step.Way.front().Point);
    // Nothing is down that could be lifted, so the entry just made is taken out and no event is
    // sent.
    if (isNew && step.Done == PlayerStep::Kind::Drop)
        return void(_fingers.erase(place));
    if (isNew)
        SendFinger(finger == 0 ? SDL_MOUSEBUTTONDOWN : SDL_FINGERDOWN, finger, place->second);
    // A new finger already is at the first place, so the frames there are a press that holds
    // still. A place with 0 frames is jumped to without a motion.
    for (const auto& [frames, point] : step.Way) {
        const auto from = place->second;
        for (int frame = 1; frame <= frames; ++frame) {
            // Multiplied before it is divided, so that rounding doesn't add up and the last frame
            // hits the point: from 0 to 10 in 4 frames gives 2, 5, 7 and 10.
            const auto way = (point - from) * frame;
            place->second = from + Engine::Vector2Int { way.X / frames, way.Y / frames };
            if (point != from)
                SendFinger(finger == 0 ? SDL_MOUSEMOTION : SDL_FINGERMOTION, finger, place->second);
            Run(1);
        }
        place->second = point;
    }
    // The entry stays in `_fingers`, where the next step of this finger finds it.
    if (step.Done == PlayerStep::Kind::Grab)
        return;
    SendFinger(finger == 0 ? SDL_MOUSEBUTTONUP : SDL_FINGERUP, finger, place->second);
    _fingers.erase(place);
}

void PlayedGame::SendWindow(uint8_t change)
{
    SDL_Event event {};
    event.type = SDL_WINDOWEVENT;
    event.window.event = change;
    _events.Handle(event);
}

void PlayedGame::SendFinger(uint32_t type, int finger, Engine::Vector2Int point)
{
    SDL_Event event {};
    event.type = type;
    // `SDL_Event` is a union, so only the part that belongs to the type may be filled in.
    if (type == SDL_MOUSEMOTION) {
        event.motion.x = point.X;
        event.motion.y = point.Y;
        // With the button held, or it would be no drag.
        event.motion.state = SDL_BUTTON_LMASK;
    } else if (finger == 0) {
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = point.X;
        event.button.y = point.Y;
    } else {
        // SDL gives touches as fractions of the window: 320 of 1280 pixels become 0.25.
        const auto size = Engine::Display::GetWindowSize();
        event.tfinger.fingerId = finger;
        event.tfinger.x = float(point.X) / float(size.X);
        event.tfinger.y = float(point.Y) / float(size.Y);
    }
    _events.Handle(event);
}

void PlayedGame::SavePicture(const std::filesystem::path& file) const
{
    // SDL reads this when its video starts, so it must be set before the window is made.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const Engine::Window window("", Engine::Display::GetWindowSize());
    Engine::Painter painter;
    auto& drawing = _world->GetSystem<Engine::DrawSystem>();
    drawing.Build();
    painter.Draw(drawing.GetList(), window.GetSize());
    painter.ReadBack(window.GetSize()).SavePng(file);
}

void PlayedGame::SaveStates(const std::filesystem::path& file)
{
    // With neither scene ready, no file is written.
    for (const auto* scene : { "scenes/home", "scenes/match3" })
        if (const auto states = Find<Core::DebugStatesSystem>(scene))
            std::ofstream(file) << states->Dump();
}

void PlayedGame::Give(const std::string& item, int count)
{
    const auto items = Find<Core::CountedItemInstanceContainer>("scenes/global");
    const auto popups = Find<Core::PopupSystem>("scenes/core");
    const bool isTakenAway = count < 0;
    if (!items || (isTakenAway && popups->HasShowingPopup())) // which don't expect that
        return;
    for (const auto& instance : items->GetInstances())
        if (instance->GetItem().GetId() == item &&
            (isTakenAway ? instance->TrySpend(-count) : instance->TryReceive(count)))
            instance->AddToShownCount(count);
}

void PlayedGame::StrewSpecialChips(int pairs)
{
    // Keeps the loop finite on a board with few plain cells, at the price of fewer pairs than
    // asked for.
    constexpr int Attempts = 50;
    const auto grid = Find<Match3::GridSystem>("scenes/match3");
    const auto matches = Find<Match3::MatchSystem>("scenes/match3");
    if (!grid || !matches)
        return;
    // The order matters: there may be no neighbour at the board's edge, and no chip in an empty
    // cell.
    const auto isPlain = [&matches](const auto& cell) {
        return cell && cell->IsStable() && !cell->IsEmpty() && cell->GetChip()->GetStatus().CanBeMoved() &&
            matches->GetColors(*cell->GetChip());
    };
    const auto cells = grid->GetCells(Match3::GridArea::CurrentZone);
    for (int attempt = 0; attempt < Attempts && pairs > 0 && !cells.empty(); ++attempt) {
        const auto& cell = cells[size_t(Engine::Random::Range(0, int(cells.size())))];
        // Up on even attempts, right on odd ones, so pairs come to lie both ways.
        const auto other = cell->GetCellNearby(attempt % 2 ? Match3::Direction::Right : Match3::Direction::Up);
        if (!isPlain(cell) || !isPlain(other))
            continue;
        PutSpecialChip(*cell);
        PutSpecialChip(*other);
        --pairs;
    }
}

void PlayedGame::PutSpecialChip(Match3::CellComponent& cell)
{
    const auto& kinds = Match3::BoardPieces::Get().GetSpecialChips();
    // Drawn anew for each chip, so a pair may be of one kind or of two.
    const auto& [letter, kind] = kinds.begin()[Engine::Random::Range(0, int(kinds.GetCount()))];
    const auto generation = Find<Match3::GenerationSystem>("scenes/match3");
    auto& chip = generation->InstantiateChip(*kind->Get<Match3::ChipComponent>(), cell.GetTransform().GetPosition());
    const auto replacing = Engine::AssetStore::Current().Load<Match3::ImpactType>("match3/impacts/ChipReplace");
    cell.Replacement.ForceReplace(chip, replacing);
}

}
