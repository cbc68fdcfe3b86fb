#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "engine/Vector.h"

namespace Morvane::Core {

/// Tells when its object has moved far enough in the world since it last told so.
class PositionChangeNotifier final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PositionChangeNotifier>& type);

    Engine::Event<Engine::Transform&> PositionChanged;

private:
    void OnUpdate() override;

    float _epsilon = 0; ///< of the squared distance

    Engine::Vector3 _oldPosition;
    uint32_t _seenVersion = 0;
};

}
