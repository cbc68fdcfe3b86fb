#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "core/state/variables/DataVariable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

/// Base of conditions about how far the story has come. They are decided as their scene begins.
class ProgressionActivityCondition : public Core::BaseBehaviour,
                                     public Core::IActivityCondition,
                                     public Core::IInjectable {
protected:
    ProgressionManager& GetProgressionManager() const { return *_progressionManager; }

private:
    void InjectDependencies(Core::DependencyContainer& container) final;

    Engine::Ref<ProgressionManager> _progressionManager;
};

/// Once the player may enter the chapter.
class IsChapterAvailableActivityCondition final : public ProgressionActivityCondition {
public:
    static void Describe(Engine::TypeBuilder<IsChapterAvailableActivityCondition>& type);

    bool ShouldBeActive() const override;

private:
    Engine::AssetRef<ProgressionChapterId> _chapterId;
};

/// While a chapter is open where the player has never been.
class IsChapterWaitingActivityCondition final : public ProgressionActivityCondition {
public:
    bool ShouldBeActive() const override { return GetProgressionManager().IsChapterWaiting(); }
};

/// While the player is with the pet that the story calls his own.
class IsActualPetActivityCondition final : public ProgressionActivityCondition {
public:
    bool ShouldBeActive() const override;
};

/// Once the story has come to the episode.
class IsEpisodeAvailableActivityCondition final : public ProgressionActivityCondition {
public:
    static void Describe(Engine::TypeBuilder<IsEpisodeAvailableActivityCondition>& type);

    bool ShouldBeActive() const override;

private:
    Engine::AssetRef<ProgressionEpisodeId> _episodeId;
};

/// When the pet has everything that its chapter can give it.
class IsChapterCompleteActivityCondition final : public Core::BaseBehaviour,
                                                 public Core::IActivityCondition,
                                                 public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<IsChapterCompleteActivityCondition>& type);

    bool ShouldBeActive() const override { return _progress->GetValue() == 1; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<Core::DataVariableAssetFloat> _petProgression;

    Engine::Ref<Core::DataVariable<float>> _progress;
};

}
