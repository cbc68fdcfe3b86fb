#include "engine/TypeBuilder.h"
#include "engine/World.h"

#include <benchmark/benchmark.h>

namespace Morvane::Engine {

class ISparkling {
public:
    virtual ~ISparkling() = default;
};

class PlainPart final : public Component { };
REGISTER_TYPE(PlainPart);

class SparklingPart final : public Component, public ISparkling {
public:
    static void Describe(TypeBuilder<SparklingPart>& type)
    {
        type.Field("strength", &SparklingPart::Strength).Field("next", &SparklingPart::Next);
    }
    void OnCalled() { benchmark::DoNotOptimize(++Calls); }
    Routine Wait()
    {
        for (;;)
            co_await NextFrame();
    }

    float Strength = 1;
    Ref<SparklingPart> Next;
    int Calls = 0;
};
REGISTER_TYPE(SparklingPart);

static void FindAnInterfaceAmongTenThousandComponents(benchmark::State& state)
{
    World world;
    auto& root = SceneObject::Create("Root");
    for (int i = 0; i < 5000; ++i) {
        auto& child = SceneObject::Create("Child", &root);
        child.Add<PlainPart>();
        if (i % 10 == 0)
            child.Add<SparklingPart>();
    }
    for (auto _ : state)
        benchmark::DoNotOptimize(root.GetAllInChildren<ISparkling>());
}
BENCHMARK(FindAnInterfaceAmongTenThousandComponents)->Unit(benchmark::kMicrosecond);

static void CloneATemplateOfTwentyComponents(benchmark::State& state)
{
    World world;
    SceneObject source("Source");
    for (int i = 0; i < 19; ++i)
        source.Add<SparklingPart>().Next = source.Get<SparklingPart>();
    for (auto _ : state)
        benchmark::DoNotOptimize(source.Clone());
}
BENCHMARK(CloneATemplateOfTwentyComponents)->Unit(benchmark::kMicrosecond);

static void RaiseAnEventToTenHandlers(benchmark::State& state)
{
    World world;
    auto& part = SceneObject::Create("Listener").Add<SparklingPart>();
    Event<> event;
    for (int i = 0; i < 10; ++i)
        event.Add(&part, &SparklingPart::OnCalled);
    for (auto _ : state)
        event.Raise();
}
BENCHMARK(RaiseAnEventToTenHandlers);

static void ResumeAThousandRoutines(benchmark::State& state)
{
    World world;
    auto& part = SceneObject::Create("Walker").Add<SparklingPart>();
    for (int i = 0; i < 1000; ++i)
        part.Start(part.Wait());
    for (auto _ : state)
        world.Frame();
}
BENCHMARK(ResumeAThousandRoutines)->Unit(benchmark::kMicrosecond);

}
