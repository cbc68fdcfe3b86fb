#include "match3/presentation/hud/RequirementViewFactory.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RequirementViewFactory);

void RequirementViewFactory::Describe(Engine::TypeBuilder<RequirementViewFactory>& type) { type.Base<ViewFactory>(); }

}
