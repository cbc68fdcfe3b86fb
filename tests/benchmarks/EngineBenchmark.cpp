/*
 * Measures basic work of the engine: finding components, cloning objects, raising events and
 * resuming routines. The benchmarks share one kind of scene, a fence whose parts hold posts and
 * rails in equal number, and differ in its size. Each makes its own world first and builds the
 * fence in it before the timed loop.
 */
#include "engine/Event.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"

#include <benchmark/benchmark.h>

namespace Morvane::Engine {

class IPost {
public:
    virtual ~IPost() = default;
};

/// A component like those of the game: some fields, an interface, no work in the frame.
class Post final : public Component, public IPost {
public:
    static void Describe(TypeBuilder<Post>& type)
    {
        type.Field("_height", &Post::_height).Field("_name", &Post::_name).Field("_next", &Post::Next);
    }

    // Hiding the result from the optimiser keeps the handler's work from being removed.
    void OnCalled(int number) { benchmark::DoNotOptimize(_height += float(number)); }
    // Never ends by itself, so one start before the timed loop is enough for a resumption in each
    // frame.
    Routine Wait()
    {
        for (;;)
            co_await NextFrame();
    }

    Ref<Post> Next;

private:
    float _height = 1;
    std::string _name = "post";
};
REGISTER_TYPE(Post);

class Rail final : public Component { };
REGISTER_TYPE(Rail);

/// `count` components on objects of four, every second one a post.
static SceneObject& BuildFence(int count)
{
    SceneObject& fence = SceneObject::Create("Fence");
    Ref<Post> last;
    // A part takes four components, two of them posts: 20 gives 5 parts with 10 posts. Other
    // counts are rounded up, so 6 gives 8 components.
    for (int i = 0; i < count; i += 4) {
        SceneObject& part = SceneObject::Create("Part", &fence);
        for (int each = 0; each < 2; ++each) {
            part.Add<Post>().Next = std::exchange(last, part.Get<Post>());
            part.Add<Rail>();
        }
    }
    return fence;
}

// Searches 10,000 components in 2,500 parts, of which the 5,000 posts match.
static void FindByInterface(benchmark::State& state)
{
    const World world;
    const SceneObject& fence = BuildFence(10'000);
    for (auto _ : state)
        benchmark::DoNotOptimize(fence.GetAllInChildren<IPost>());
}
BENCHMARK(FindByInterface)->Unit(benchmark::kMicrosecond);

static void CloneTwentyComponents(benchmark::State& state)
{
    const World world;
    const SceneObject& fence = BuildFence(20);
    for (auto _ : state)
        benchmark::DoNotOptimize(fence.Clone());
}
BENCHMARK(CloneTwentyComponents)->Unit(benchmark::kMicrosecond);

static void RaiseToTenHandlers(benchmark::State& state)
{
    const World world;
    Event<int> event;
    // Half of the 20 components are posts, which makes the ten handlers.
    for (const auto& post : BuildFence(20).GetAllInChildren<Post>())
        event.Add(post.Get(), &Post::OnCalled);
    for (auto _ : state)
        event.Raise(1);
}
BENCHMARK(RaiseToTenHandlers);

static void ResumeThousandRoutines(benchmark::State& state)
{
    World world;
    // 2,000 components hold 1,000 posts, with one routine started on each.
    for (const auto& post : BuildFence(2000).GetAllInChildren<Post>())
        post->Start(post->Wait());
    for (auto _ : state)
        world.Frame();
}
BENCHMARK(ResumeThousandRoutines)->Unit(benchmark::kMicrosecond);

}
