#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/state/serialized/TypeReference.h"
#include "core/util/KeyValueList.h"
#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Match3 {

/// Which game controls work in the briefing of a level, by the kinds of its goals.
class BriefingPopupGameModeFactory final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<BriefingPopupGameModeFactory>& type);

    /// Only for exactly that kind; all others share the default.
    const Core::GameControlsModeRef& GetMode(const Requirement& requirement) const;

private:
    Core::GameControlsModeRef _default;
    Core::KeyValueList<Core::TypeReference<Requirement>, Core::GameControlsModeRef> _valueMap;
};

}
