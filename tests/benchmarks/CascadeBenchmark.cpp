#include "engine/content/BuiltContent.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/Window.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/PlayerAction.h"
#include "support/LevelRunner.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <utility>
#include <vector>

namespace Morvane::Match3 {

/// In milliseconds, of all threads: also of those that draw in place of a graphics card.
static double GetProcessorTime()
{
    timespec time {};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

/// The heaviest moves of a level, with all that is seen of them. Tells how much of the processor single frames take.
static void DrawCascade(benchmark::State& state)
{
    constexpr int Moves = 12;
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    Engine::Window window("Benchmark", { 576, 1024 });
    Engine::Painter painter;
    Engine::Display::SetWindowSize(window.GetSize());
    Engine::BuiltContent::Load();
    LevelRunner level;
    std::vector<double> frames;
    for (auto _ : state) {
        state.PauseTiming();
        level.OpenNamed("25-waterfall", 7);
        const auto draw = [&] {
            auto& drawing = Engine::World::Current().GetSystem<Engine::DrawSystem>();
            if (!drawing.Build())
                return;
            const auto changed = painter.Draw(drawing.GetList(), window.GetSize());
            painter.ReadBack({ 1, 1 }); // waits until it is drawn
            window.Present(painter.GetPicture(), changed);
        };
        draw(); // reads the pictures
        double before = GetProcessorTime();
        const auto drawn = level.GetStepped().Add([&] {
            draw();
            const double now = GetProcessorTime();
            frames.push_back(now - std::exchange(before, now));
        });
        state.ResumeTiming();
        for (int i = 0; i < Moves; ++i)
            if (const auto moves = level.FindBestMoves(); !moves.empty())
                level.Play(*moves.front());
    }
    std::ranges::sort(frames);
    state.counters["frames"] = double(frames.size());
    state.counters["median"] = frames[frames.size() / 2];
    state.counters["99%"] = frames[frames.size() * 99 / 100];
    state.counters["longest"] = frames.back();
}
BENCHMARK(DrawCascade)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}
