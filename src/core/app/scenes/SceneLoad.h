#pragma once

#include "core/app/general/ResourceHandle.h"
#include "core/app/scenes/LoadingPrioritySystem.h"

#include <string>
#include <vector>

namespace Morvane::Core {

/// Which loading screen a load asks for.
enum class LoadingScreenType { None = 0, Match3 = 1, Location = 2, TintBlack = 4, Logo = 8, Match3FromLocation = 16 };

/// How far a load takes its scenes.
enum class SceneInitializationMode {
    None = 0, ///< loaded, but asleep
    Init = 1, ///< their contexts are up and their content is ready to be shown
    InitAndActivate = 2
};

enum class SceneLoadMode {
    Single = 0, ///< takes the place of the last scene loaded that way
    Additive = 1
};

/// One request to load a scene with its parts: what is wanted, and how far it is.
class SceneLoad final : public BaseAsyncProcess {
public:
    struct Request {
        std::string Scene;
        SceneLoadMode Mode = SceneLoadMode::Additive;
        SceneInitializationMode Initialization = SceneInitializationMode::InitAndActivate;
        LoadingScreenType Screen = LoadingScreenType::None;
        LoadingPriority Priority = LoadingPriority::Low;
        bool IsPreloaded = false; ///< the scene was loaded ahead already
    };

    explicit SceneLoad(Request request)
        : Wanted(std::move(request))
    {
    }

    const Request Wanted;

    float GetProgress() const override;

    // For the loading system
    enum class Step { UnloadPrevious, LoadDependencies, LoadScenes, SetActive, Initialize, Preload, Activate };

    /// The step lasts until the next one begins; its own progress is that of its work.
    void BeginStep(Step step, AsyncProcess work = nullptr);
    /// For a step without a process.
    void SetStepProgress(float progress) { _stepProgress = progress; }
    void Complete() { OnCompleted(); }
    void Fail(std::exception_ptr error) { OnErrorOccured(std::move(error), Report::Silent); }

    /// Whoever asked for the load has no use for it any more.
    void GiveUp();
    bool IsGivenUp() const { return _isGivenUp; }

    std::vector<Token> Scenes; ///< what has been loaded
    ResourceHandle PreviousScenes; ///< what a single load replaces

private:
    bool Includes(Step step) const;

    Step _step = Step::UnloadPrevious;
    AsyncProcess _work;
    float _stepProgress = 0;
    bool _isGivenUp = false;
};

}
