#include "engine/World.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/graphics/FrameTimes.h"

#include <algorithm>

namespace Morvane::Engine {

World* World::_current = nullptr;

World::World()
    : _keptScene(std::make_unique<Scene>("Kept", ""))
{
    if (_current)
        throw InvalidOperationError("There is already a world");
    _current = this;
    Clock::Reset();
}

World::~World()
{
    while (!_scenes.empty())
        CloseScene(*_scenes.back());
    while (!_keptScene->_roots.empty())
        _keptScene->_roots.back()->DestroyNow();
    _routines = {}; // all have ended, but still hold what they waited for
    FreeBuried(); // the systems see what is still held
    _systems.clear();
    // Whoever goes may have pinned others.
    for (size_t before = SIZE_MAX; _buried.size() < before;) {
        before = _buried.size();
        FreeBuried();
    }
    for (auto& pinned : _buried)
        pinned.release(); // whoever still pins it may call it; leaking is the lesser evil
    _current = nullptr;
}

void World::ThrowMissing() { throw InvalidOperationError("There is no world"); }

void World::Frame()
{
    const FrameTimes::Span span(FrameTimes::Part::Game);
    Clock::BeginFrame();
    {
        const FrameTimes::Span loading(FrameTimes::Part::Loading);
        CallSystems(_arrivals, &FrameSystem::OnArrivals);
    }
    CallSystems(_inputs, &FrameSystem::OnInput);

    CallStarts();
    RunFixedSteps();
    CallStarts();
    _updates.ForEach([](Component& component) { component.Call(&Component::OnUpdate); });
    _routines.Resume(Wait::Phase::Routines);

    CallStarts();
    CallSystems(_systemMotions, &FrameSystem::OnMotion);
    _motions.ForEach([](Component& component) { component.Call(&Component::OnMotion); });
    CallStarts();
    _lateUpdates.ForEach([](Component& component) { component.Call(&Component::OnLateUpdate); });

    CallSystems(_layouts, &FrameSystem::OnLayout);
    CallStarts();
    _routines.Resume(Wait::Phase::EndOfFrame);
    DestroyQueued();
    FreeBuried();
}

void World::CallSystems(const std::vector<FrameSystem*>& systems, SystemPhase phase)
{
    for (size_t i = 0; i < systems.size(); ++i) { // a system may bring in another
        try {
            (systems[i]->*phase)();
        } catch (...) {
            Log::CurrentException(systems[i]);
        }
    }
}

void World::RunFixedSteps()
{
    _fixedTime += Clock::GetDelta();
    for (; _fixedTime >= Clock::FixedDelta; _fixedTime -= Clock::FixedDelta)
        _fixedUpdates.ForEach([](Component& component) { component.Call(&Component::OnFixedUpdate); });
}

void World::CallStarts()
{
    for (size_t i = 0; i < _starting.size(); ++i) {
        Component* component = _starting[i].Get();
        if (!component || !component->_isRunning || component->_hasStarted)
            continue;
        component->_hasStarted = true;
        component->Call(&Component::OnStart);
    }
    _starting.clear();
}

void World::AddCalls(Component& component)
{
    const Type& type = component.GetType();
    if (type.Overrides(Hook::Start) && !component._hasStarted)
        _starting.emplace_back(&component);
    if (type.Overrides(Hook::FixedUpdate))
        _fixedUpdates.Add(component, 0);
    if (type.Overrides(Hook::Update))
        _updates.Add(component, 0);
    if (type.Overrides(Hook::Motion))
        _motions.Add(component, type.LateOrder);
    if (type.Overrides(Hook::LateUpdate))
        _lateUpdates.Add(component, type.LateOrder);
    if (type.Overrides(Hook::Application))
        _applicationCalls.Add(component, int(type.ApplicationOrder));
}

void World::RemoveCalls(Component& component)
{
    const Type& type = component.GetType();
    if (type.Overrides(Hook::FixedUpdate))
        _fixedUpdates.Remove(component);
    if (type.Overrides(Hook::Update))
        _updates.Remove(component);
    if (type.Overrides(Hook::Motion))
        _motions.Remove(component);
    if (type.Overrides(Hook::LateUpdate))
        _lateUpdates.Remove(component);
    if (type.Overrides(Hook::Application))
        _applicationCalls.Remove(component);
}

Scene& World::CreateScene(std::string name, std::string path)
{
    _scenes.push_back(std::make_unique<Scene>(std::move(name), std::move(path)));
    return *_scenes.back();
}

void World::Open(Scene& scene, std::vector<std::unique_ptr<SceneObject>> roots)
{
    std::vector<Component*> components;
    scene._isLoaded = true;
    for (auto& root : roots) {
        root->_scene = &scene;
        root->SetActivityBelow(true);
        root->CollectActive(components);
        scene._roots.push_back(std::move(root));
    }
    SceneObject::WakeAndEnable(std::move(components));
}

void World::CloseScene(Scene& scene)
{
    while (!scene._roots.empty())
        scene._roots.back()->DestroyNow();
    const auto found = std::ranges::find(_scenes, &scene, [](const auto& each) { return each.get(); });
    scene.Die();
    Bury(std::move(*found));
    _scenes.erase(found);
}

std::vector<Scene*> World::GetScenes() const
{
    std::vector<Scene*> scenes;
    for (const auto& scene : _scenes)
        scenes.push_back(scene.get());
    return scenes;
}

Scene* World::FindSceneByPath(std::string_view path) const
{
    const auto found =
        std::ranges::find(_scenes, path, [](const auto& scene) { return std::string_view(scene->GetPath()); });
    return found == _scenes.end() ? nullptr : found->get();
}

Scene& World::GetActiveScene()
{
    if (!_activeScene) {
        if (_scenes.empty())
            CreateScene("Main")._isLoaded = true;
        _activeScene = _scenes.front().get();
    }
    return *_activeScene;
}

void World::Keep(SceneObject& object)
{
    auto self = object.Detach();
    object._scene = _keptScene.get();
    _keptScene->_roots.push_back(std::move(self));
    object.UpdateActivity();
}

std::vector<Ref<SceneObject>> World::FindTagged(std::string_view tag) const
{
    std::vector<Ref<SceneObject>> found;
    const auto visit = [&](const auto& self, SceneObject& object) -> void {
        if (!object.IsActive())
            return;
        if (object.GetTag() == tag)
            found.emplace_back(&object);
        for (const auto& child : object.GetChildren())
            self(self, *child);
    };
    for (const auto& scene : _scenes)
        for (const auto& root : scene->GetRoots())
            visit(visit, *root);
    return found;
}

void World::PauseApplication(bool isPaused)
{
    _applicationCalls.ForEach(
        [&](Component& component) { component.CallLogged([&] { component.OnApplicationPaused(isPaused); }); });
}

void World::FocusApplication(bool isFocused)
{
    _applicationCalls.ForEach(
        [&](Component& component) { component.CallLogged([&] { component.OnApplicationFocused(isFocused); }); });
}

void World::WarnLowMemory()
{
    _applicationCalls.ForEach([](Component& component) { component.Call(&Component::OnLowMemory); });
}

void World::QuitApplication()
{
    _applicationCalls.ForEach([](Component& component) { component.Call(&Component::OnApplicationQuitting); });
}

void World::DestroyQueued()
{
    while (!_dyingObjects.empty() || !_dyingComponents.empty()) {
        for (size_t i = 0; i < _dyingObjects.size(); ++i)
            if (auto* object = _dyingObjects[i].Get())
                object->DestroyNow();
        _dyingObjects.clear();
        for (size_t i = 0; i < _dyingComponents.size(); ++i)
            if (auto* component = _dyingComponents[i].Get())
                component->GetObject().RemoveNow(*component);
        _dyingComponents.clear();
    }
}

void World::Bury(std::unique_ptr<Object> dead)
{
    if (_current)
        _current->_buried.push_back(std::move(dead));
}

void World::FreeBuried()
{
    const size_t count = _buried.size(); // a destructor may bury more
    size_t pinned = 0;
    for (size_t i = 0; i < count; ++i) {
        auto dead = std::move(_buried[i]);
        const auto* object = dynamic_cast<SceneObject*>(dead.get());
        if (object ? object->IsPinnedBelow() : dead->_pins > 0)
            _buried[pinned++] = std::move(dead);
    }
    _buried.erase(_buried.begin() + std::ptrdiff_t(pinned), _buried.begin() + std::ptrdiff_t(count));
}

}
