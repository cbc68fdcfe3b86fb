#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/presenters/IPresenter.h"
#include "engine/Asset.h"
#include "match3/levels/requirements/RequirementInstance.h"

namespace Morvane::Engine {
class Image;
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

class ChipTagIconSettings;

/// Shows which chips a goal is about, in the running level or before it. Other goals leave the picture as it is.
class ChipGoalIconPresenter final : public Core::BaseBehaviour,
                                    public Core::IPresenter<Requirement>,
                                    public Core::IPresenter<RequirementInstance> {
public:
    static void Describe(Engine::TypeBuilder<ChipGoalIconPresenter>& type);

    void Initialize(Requirement& requirement) override;
    void Initialize(RequirementInstance& instance) override { Initialize(instance.GetBaseRequirement()); }

private:
    Engine::Ref<Engine::Image> _icon;
    Engine::AssetRef<ChipTagIconSettings> _chipTagIconSettings;
};

}
