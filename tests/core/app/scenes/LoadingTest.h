#pragma once

#include "core/app/di/DependencyInstaller.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"

#include <map>

namespace Morvane::Core {

/// Ends when the test says so.
class TimedProcess final : public BaseAsyncProcess {
public:
    float GetProgress() const override { return IsCompleted() ? 1 : 0; }
    void Complete() { OnCompleted(); }
};

/// Binds what the test's project holds.
class LoadingInstaller final : public DependencyInstaller {
public:
    void InstallBindings(Context& context) override;
};

/// Content that needs a while, or cannot be loaded at all.
class SlowContent final : public Core::BaseBehaviour, public ISceneLoadable {
public:
    AsyncProcess Load() override;

    static inline bool IsBroken = false;
    static inline AsyncProcess Work;
};

/// A project context with the loading system, and small scene files. The scene "Slow" has slow content.
class LoadingTest : public SceneTest {
protected:
    LoadingTest();
    ~LoadingTest() override;

    /// Each scene with its other entries in the dependencies data: `{ "Home", R"("_isStatic": true)" }`.
    void StartProject(const std::map<std::string, std::string>& scenes, const std::string& components = {});
    /// Writes the scene anew, with further components on its main root: `, { "type": "Popup" }`.
    void WriteScene(const std::string& name, const std::string& components);
    void Run(int frames);

    /// What the loading system says about its loads, without its own name.
    std::string TakeMoments();
    std::vector<std::string> GetOpenScenes() const;

    Engine::Ref<LoadingSystem> Loading;
    Engine::Ref<LowMemoryNotificationSystem> Memory;

private:
    TemporaryFolder _content;
};

}
