#pragma once

#include "engine/Event.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>

namespace Morvane {

/// Counts how often an event is raised.
class Counter {
public:
    template <class... Args>
    explicit Counter(Engine::Event<Args...>& event)
        : _subscription(event.Add([this](Args...) { ++_count; }))
    {
    }
    Counter(const Counter&) = delete;

    operator int() const { return _count; }

private:
    int _count = 0;
    Engine::Subscription _subscription;
};

/// A small world from content written in the test, with frames of 1/60 s. An error in the log fails the test.
class SceneTest : public testing::Test {
protected:
    SceneTest();
    ~SceneTest() override;

    /// An object as in a scene file; it wakes at once.
    Engine::SceneObject& Load(const std::string& object);
    /// An asset or template as in its file, found under that path.
    template <class T = Engine::Asset>
    T& LoadAsset(const std::string& path, const std::string& text)
    {
        return dynamic_cast<T&>(*Engine::AssetStore::Current().LoadText(path, text));
    }

    Engine::SceneObject& GetObject(const std::string& path);
    template <class T>
    T& Get(const std::string& path)
    {
        return *GetObject(path).Get<T>();
    }

    static float Seconds(float seconds) { return seconds; }
    void Run(float seconds);
    void RunFrame() { World->Frame(); }

    LogWatch Log;
    std::unique_ptr<Engine::World> World;
};

}
