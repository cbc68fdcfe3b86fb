#pragma once

#include "engine/CallList.h"
#include "engine/Clock.h"
#include "engine/Overrides.h"
#include "engine/RoutineList.h"
#include "engine/Scene.h"
#include "engine/SceneObject.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Morvane::Engine {

/// An engine service with work of its own in the frame: tweens, input, assets. Made on first use, gone with the world.
class FrameSystem : public Object {
public:
    virtual void OnArrivals() { }
    virtual void OnInput() { }
    virtual void OnMotion() { }
    /// Canvas layout and drawing lists; also without a window.
    virtual void OnLayout() { }
};

/// Everything that lives: scenes with their objects, and the frame that moves them. There is one at a time.
class World final {
public:
    World();
    ~World();
    World(const World&) = delete;

    static World& Current()
    {
        if (!_current)
            ThrowMissing();
        return *_current;
    }

    /// One frame from the arrivals to the end; window and input events are handed in before.
    void Frame();

    Scene& CreateScene(std::string name, std::string path = {});
    /// Disables and destroys the scene's objects at once.
    void CloseScene(Scene& scene);
    /// Open scenes in the order in which they were opened, without the one for kept objects.
    std::vector<Scene*> GetScenes() const;
    const Scene& GetKeptScene() const { return *_keptScene; }
    Scene* FindSceneByPath(std::string_view path) const;
    /// Where new objects without a parent go.
    Scene& GetActiveScene();
    void SetActiveScene(Scene& scene) { _activeScene = scene; }
    /// Puts a loaded scene's objects in their place and wakes them; the scene counts as loaded before that.
    void Open(Scene& scene, std::vector<std::unique_ptr<SceneObject>> roots);
    /// The object leaves its scene and stays when that is closed.
    void Keep(SceneObject& object);

    /// The first active component of a class or interface in any scene.
    template <class T>
    Ref<T> Find() const;
    /// All active objects with a tag, scene by scene in hierarchy order.
    std::vector<Ref<SceneObject>> FindTagged(std::string_view tag) const;

    void PauseApplication(bool isPaused);
    void FocusApplication(bool isFocused);
    void WarnLowMemory();
    /// Tells everybody; the scenes close with the world.
    void QuitApplication();

    /// The engine service of that class.
    template <class T>
    T& GetSystem();

private:
    friend class Component;
    friend class SceneObject;

    [[noreturn]] static void ThrowMissing();

    /// Keeps the memory of what has died until the frame has ended and nobody pins it.
    static void Bury(std::unique_ptr<Object> dead);

    void AddCalls(Component& component);
    void RemoveCalls(Component& component);
    void CallStarts();
    using SystemPhase = void (FrameSystem::*)();
    void CallSystems(const std::vector<FrameSystem*>& systems, SystemPhase phase);
    void RunFixedSteps();
    void DestroyQueued();
    void FreeBuried();

    static World* _current;

    std::vector<std::unique_ptr<Scene>> _scenes;
    std::unique_ptr<Scene> _keptScene;
    Ref<Scene> _activeScene;
    std::vector<std::unique_ptr<FrameSystem>> _systems;
    // Those that have work in the phase
    std::vector<FrameSystem*> _arrivals;
    std::vector<FrameSystem*> _inputs;
    std::vector<FrameSystem*> _systemMotions;
    std::vector<FrameSystem*> _layouts;

    CallList _fixedUpdates;
    CallList _updates;
    CallList _motions;
    CallList _lateUpdates;
    CallList _applicationCalls;
    int _switchingOff = 0; ///< objects whose activity is just ending
    std::vector<Ref<Component>> _starting;
    RoutineList _routines;
    float _fixedTime = 0;

    std::vector<Ref<SceneObject>> _dyingObjects;
    std::vector<Ref<Component>> _dyingComponents;
    std::vector<std::unique_ptr<Object>> _buried;
};

template <class T>
Ref<T> World::Find() const
{
    for (const Scene* scene : GetScenes())
        for (const auto& root : scene->GetRoots())
            if (auto found = root->GetInChildren<T>(Inactive::Skipped))
                return found;
    for (const auto& root : _keptScene->GetRoots())
        if (auto found = root->GetInChildren<T>(Inactive::Skipped))
            return found;
    return {};
}

template <class T>
T& World::GetSystem()
{
    static Ref<T> system; // of this world: it goes with it
    if (!system) {
        auto made = std::make_unique<T>();
        system = *made;
        const auto add = [&made](std::vector<FrameSystem*>& phase, bool hasWork) {
            if (hasWork)
                phase.push_back(made.get());
        };
        add(_arrivals, MORVANE_OVERRIDES(T, OnArrivals, SystemPhase));
        add(_inputs, MORVANE_OVERRIDES(T, OnInput, SystemPhase));
        add(_systemMotions, MORVANE_OVERRIDES(T, OnMotion, SystemPhase));
        add(_layouts, MORVANE_OVERRIDES(T, OnLayout, SystemPhase));
        _systems.push_back(std::move(made));
    }
    return *system;
}

}
