#pragma once

#include "core/presentation/presenters/ViewFactory.h"
#include "match3/levels/requirements/Requirement.h"

namespace Morvane::Match3 {

/// How each kind of goal and limitation looks.
class RequirementViewFactory final : public Core::ViewFactory<Requirement> { };

}
