#include "game/services/levels/LoadingSequenceM3.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(LoadingSequenceM3);

void LoadingSequenceM3::Describe(Engine::TypeBuilder<LoadingSequenceM3>& type) { type.Base<BaseLoadingSequenceM3>(); }

}
