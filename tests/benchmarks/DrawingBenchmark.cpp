/*
 * Measures how long the draw system takes to turn a scene into triangles, and how long a whole
 * frame takes up to its presentation. The scenes are a board of 600 sprites or a single model,
 * each before the same room. The build benchmarks stop at the draw list, while the frame
 * benchmarks pass it on to the painter, wait for the picture and present it. A world has to exist
 * before the room is placed, and the pictures are loaded outside the timed loops.
 */
#include "engine/Transform.h"
#include "engine/World.h"
#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/models/ModelRenderer.h"

#include <benchmark/benchmark.h>

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <vector>

namespace Morvane::Engine {

static void PlaceRoom()
{
    // The atlas outlives a single benchmark, so it is filled just once in a process. The pictures
    // are looked for beside the executable, whatever the working directory is.
    if (Atlas::Current().GetPaths().empty())
        Atlas::Current().Load(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content/pictures");
    SceneObject::Create("Camera").Add<Camera>();
    SceneObject::Create("Room").Add<SpriteRenderer>().SetPicture(Atlas::Current().Find("background-room"));
}

/// A busy board before its room: cells, chips and layers over them, the rest crumbs that fly. All move in each frame.
class SpriteBoard {
public:
    SpriteBoard()
    {
        PlaceRoom();

        constexpr int Cells = 81;
        constexpr const char* Pictures[] = { "cell-a", "chip-red", "overlay-ice" };
        // Sprites 0 to 242 fill three full layers of 81, and the other 357 are crumbs. Sprite 100
        // gets column 1 and row 2, so it lies at (-3, -2), in layer 1 with the red chip and
        // sorting 2.
        for (int i = 0; i < 600; ++i) {
            auto& cell = SceneObject::Create("Cell");
            cell.GetTransform().SetLocalPosition({ float(i % 9) - 4, float(i / 9 % 9) - 4 });
            auto& renderer = SceneObject::Create("Chip", &cell).Add<SpriteRenderer>();
            const int layer = i / Cells;
            renderer.SetPicture(Atlas::Current().Find(layer < 3 ? Pictures[layer] : "chip-yellow"));
            renderer.SetSorting(1 + layer, 0);
            if (layer >= 3)
                renderer.GetTransform().SetLocalScale({ 0.25f, 0.25f, 1 });
            // The chip's transform is kept, not its cell's: the shift is then local to the cell
            // and leaves the grid in place.
            _sprites.push_back(renderer.GetTransform());
        }
    }

    bool Build()
    {
        // Goes 0.1, 0, 0.1 and so on, so each call finds the sprites elsewhere than the last one
        // did and there is something to build.
        _shift = 0.1f - _shift;
        for (const auto& sprite : _sprites)
            sprite->SetLocalX(_shift);
        return World::Current().GetSystem<DrawSystem>().Build();
    }

    // Stands before the references, so it exists when the constructor's body creates objects and
    // is destroyed after the references have gone.
    World Game;

private:
    std::vector<Ref<Transform>> _sprites;
    float _shift = 0;
};

// The cost when all sprites have moved but their order is the same.
static void BuildTriangles(benchmark::State& state)
{
    SpriteBoard board;
    for (auto _ : state)
        benchmark::DoNotOptimize(board.Build());
}
BENCHMARK(BuildTriangles)->Unit(benchmark::kMicrosecond);

static void BuildTrianglesInNewOrder(benchmark::State& state)
{
    SpriteBoard board;
    SceneObject& last = *board.Game.GetActiveScene().GetRoots().back();
    for (auto _ : state) {
        last.SetSiblingIndex(0);
        benchmark::DoNotOptimize(board.Build());
    }
}
BENCHMARK(BuildTrianglesInNewOrder)->Unit(benchmark::kMicrosecond);

// Goes past SpriteBoard::Build to the system itself, so no sprite moves between the calls: what
// remains is the price of finding nothing to do.
static void BuildNothingNew(benchmark::State& state)
{
    SpriteBoard board;
    for (auto _ : state)
        benchmark::DoNotOptimize(board.Game.GetSystem<DrawSystem>().Build());
}
BENCHMARK(BuildNothingNew)->Unit(benchmark::kMicrosecond);

static void DrawFrame(benchmark::State& state)
{
    // Has to come before the window, which picks its driver from it. The 0 keeps a driver that the
    // environment already names.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    Window window("Benchmark", { 576, 1024 });
    Painter painter;
    Display::SetWindowSize(window.GetSize());
    SpriteBoard board;
    const auto draw = [&] {
        board.Build();
        const auto changed = painter.Draw(board.Game.GetSystem<DrawSystem>().GetList(), window.GetSize());
        painter.ReadBack({ 1, 1 }); // waits until it is drawn
        window.Present(painter.GetPicture(), changed);
    };
    draw(); // reads the pictures
    for (auto _ : state)
        draw();
}
// Wall time, because a thread that waits in ReadBack uses no processor time and the wait would
// otherwise be missed.
BENCHMARK(DrawFrame)->Unit(benchmark::kMillisecond)->UseRealTime();

/// A kitten as large as at home, before its room. `turn` gives how its head is turned in a frame.
static void DrawKitten(benchmark::State& state, Vector3 (*turn)(int))
{
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    Window window("Benchmark", { 576, 1024 });
    Painter painter;
    Display::SetWindowSize(window.GetSize());
    World world;
    PlaceRoom();
    const auto object = ContentParser::Parse(R"({ "name": "Kitten", "position": [ 0, -5.1 ], "scale": [ 4.7, 4.7, 4.7 ],
        "components": [ { "type": "ModelRenderer", "model": "models/kitten", "order": 1 } ] })");
    auto& kitten = *SceneObject::Place(TreeReader("benchmark").Read(object)).Get<ModelRenderer>();
    // Counts on through the timed loop, so each frame asks `turn` for the next pose.
    int frame = 0;
    for (auto _ : state) {
        kitten.SetBone(kitten.GetModel()->FindBone("Head"), Quaternion::FromEuler(turn(frame++)));
        auto& drawing = world.GetSystem<DrawSystem>();
        drawing.Build();
        const auto changed = painter.Draw(drawing.GetList(), window.GetSize());
        painter.ReadBack({ 1, 1 });
        window.Present(painter.GetPicture(), changed);
    }
}

// Jumps between two poses 1.2 apart, a small change in each frame; ShakeHead does the same with 8.
static Vector3 Breathe(int frame) { return { 0, 0, frame % 2 == 0 ? -0.6f : 0.6f }; }
static Vector3 LookAround(int frame)
{
    // The two sines repeat after about 63 and 27 frames, so the poses keep differing for long.
    // Both stay within -2 and 2.
    return Vector3 { std::sin(float(frame) * 0.1f), 0, std::sin(float(frame) * 0.23f) } * 2;
}
static Vector3 ShakeHead(int frame) { return { 0, 0, frame % 2 == 0 ? -4.f : 4.f }; }

// Processor time of all threads is counted, so drawing done on other threads is included.
BENCHMARK_CAPTURE(DrawKitten, ThatBreathes, Breathe)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(DrawKitten, ThatLooksAround, LookAround)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(DrawKitten, ThatShakesItsHead, ShakeHead)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();

}
