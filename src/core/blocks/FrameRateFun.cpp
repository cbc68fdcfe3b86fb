/*
 * Writes a frame rate of 20 on each update, replacing whatever was set in between.
 */
#include "core/blocks/FrameRateFun.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/FramePace.h"

namespace Morvane::Core {

REGISTER_TYPE(FrameRateFun);

void FrameRateFun::OnUpdate() { Engine::FramePace::FramesPerSecond = 20; }

}
