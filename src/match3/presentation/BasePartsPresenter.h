#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"

#include <functional>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipPresenter;
class HealthController;

/// Shows health by parts: each value has a group of objects, and those that a loss of health takes away may go with an
/// animation. The view stays until all of them have gone.
class BasePartsPresenter : public Core::BaseBehaviour, public Core::IInjectable {
public:
    struct Group {
        static void Describe(Engine::TypeBuilder<Group>& type);

        bool HasPart(const Engine::SceneObject& part) const;

        bool IsHideEffectInstalled = false; ///< the effect is an object in the view, not a template
        bool HandleHide = true; ///< parts of this group go by the rules
        Engine::Ref<Engine::SceneObject> HideEffect;
        std::vector<Engine::Ref<Engine::SceneObject>> Parts;
    };

    /// Takes over how a part goes, and releases the hold when it has gone. The part belongs to the group of `health`.
    using HideAction = std::function<bool(Engine::SceneObject& part, int health, Core::Hold gone)>;

    static void Describe(Engine::TypeBuilder<BasePartsPresenter>& type);

    void SetHideAction(HideAction action) { _hideAction = std::move(action); }
    /// After the parts have changed, with the new health.
    Engine::Event<int> HealthShown;

    /// Those that show the present health; more than there are groups for looks like the last one.
    const std::vector<Engine::Ref<Engine::SceneObject>>& GetActiveParts() const;
    /// The lowest health at which the part shows. Throws for a part of no group.
    int FindMinHealthForPart(const Engine::SceneObject& part) const;

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void OnEnabled() override;

    /// None shows as 1.
    virtual Engine::Ref<HealthController> GetHealthControl() const = 0;
    ChipPresenter& GetChipPresenter() const { return *_chipPresenter; }
    void OnHealthChanged(int health);

private:
    int GetCurrentHealth() const;
    void HideLostParts(int health);
    void HidePart(const Engine::Ref<Engine::SceneObject>& part, int health);
    void ShowHideEffect(const Group& group);
    void ShowActiveParts();
    void OnViewDestroying(Core::Hold& end);

    std::vector<Group> _groups; ///< by health
    bool _updateStateOnHealthChanges = true;
    bool _playAnimationsOnHealthChanges = false;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ChipPresenter> _chipPresenter;
    HideAction _hideAction;
    int _lastHealth = 0;
    bool _isStarted = false;
    /// Held by each part on its way out.
    Core::DeferredInvocation _partsGone { [this] { _viewEnd = {}; } };
    Core::Hold _viewEnd;
};

}
