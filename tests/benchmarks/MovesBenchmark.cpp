/*
 * Measures single moves of a player, from the search for possible moves to the settled board. Each
 * iteration finds the moves, picks the first of the best or a random one, and plays it. The
 * variants combine that choice with the runner's fast mode on or off.
 */
#include "engine/Random.h"
#include "engine/content/BuiltContent.h"
#include "match3/board/actions/PlayerAction.h"
#include "support/LevelRunner.h"

#include <benchmark/benchmark.h>

namespace Morvane::Match3 {

enum class Choice { Heaviest, Random };

/// One move of the player after the other on a board of 9×9 with five colours, each until the board has settled.
static void PlayMoves(benchmark::State& state, bool isFast, Choice choice)
{
    constexpr int MovesOfOneLevel = 900;
    Engine::BuiltContent::Load();
    LevelRunner level;
    level.SetFast(isFast);
    int steps = 0;
    const auto counting = level.GetStepped().Add([&steps] { ++steps; });
    // Starting at the limit makes the first iteration open a level.
    int made = MovesOfOneLevel;
    for (auto _ : state) {
        if (made == MovesOfOneLevel) {
            state.PauseTiming();
            // Steps made while a level opens are taken back, so the counter holds those of moves
            // alone.
            const int before = steps;
            level.OpenFilled({ 9, 9 }, 3, 5);
            steps = before;
            made = 0;
            state.ResumeTiming();
        }
        // The search is timed along with the move.
        const auto moves = choice == Choice::Heaviest ? level.FindBestMoves() : level.FindMoves();
        level.Play(*moves[choice == Choice::Heaviest ? 0 : size_t(Engine::Random::Range(0, int(moves.size())))]);
        ++made;
    }
    state.SetItemsProcessed(state.iterations());
    // Divided by the iterations: 1,500 steps in 500 moves are shown as 3.
    state.counters["steps"] = benchmark::Counter(steps, benchmark::Counter::kAvgIterations);
}
BENCHMARK_CAPTURE(PlayMoves, FastHeaviest, true, Choice::Heaviest)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PlayMoves, FastRandom, true, Choice::Random)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PlayMoves, GameHeaviest, false, Choice::Heaviest)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PlayMoves, GameRandom, false, Choice::Random)->Unit(benchmark::kMicrosecond);

}
