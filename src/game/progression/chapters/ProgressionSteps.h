#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/pet/PetId.h"
#include "game/progression/chapters/ProgressionIds.h"

namespace Morvane::Game {

class ProgressionManager;

/// A step that has something to do with the story.
class BaseProgressionAction : public Engine::FsmStep, public Core::IInjectable {
protected:
    ProgressionManager& GetProgressionManager() const { return *_progressionManager; }

private:
    void InjectDependencies(Core::DependencyContainer& container) final;

    Engine::Ref<ProgressionManager> _progressionManager;
};

/// Opens or closes a chapter.
class ProgressionChapterStateAction final : public BaseProgressionAction {
public:
    static void Describe(Engine::TypeBuilder<ProgressionChapterStateAction>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<ProgressionChapterId> _chapterId;
    bool _isLocked = false;
};

/// Declares a pet, and the chapter that it lives in, the player's own.
class ProgressionActualPetIdSetterAction final : public BaseProgressionAction {
public:
    static void Describe(Engine::TypeBuilder<ProgressionActualPetIdSetterAction>& type);

private:
    void OnEnter() override;

    Engine::AssetRef<PetId> _actualPetId;
    Engine::AssetRef<ProgressionChapterId> _actualChapterId;
};

/// Brings the player to another chapter.
class ActivityActionSwitchChapter final : public BaseProgressionAction {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionSwitchChapter>& type);

private:
    void OnEnter() override { FinishAfter(SwitchChapter()); }
    Engine::Routine SwitchChapter();

    Engine::AssetRef<ProgressionChapterId> _chapterId;
};

}
