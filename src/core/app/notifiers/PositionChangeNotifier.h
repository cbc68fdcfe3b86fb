#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {

/// Tells when its object has moved far enough since it last told so.
class BasePositionChangeNotifier : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BasePositionChangeNotifier>& type);

    Engine::Event<Engine::Transform&> PositionChanged;

private:
    virtual Engine::Vector3 ReadPosition() const = 0;
    void OnUpdate() override;

    float _epsilon = 0; ///< of the squared distance
    Engine::WiredEvent<> _positionChanged; ///< for calls that content has wired; raised last

    Engine::Vector3 _oldPosition;
    uint32_t _seenVersion = 0;
};

/// In the world.
class PositionChangeNotifier final : public BasePositionChangeNotifier {
private:
    Engine::Vector3 ReadPosition() const override;
};

/// On a canvas, seen from the anchors.
class UIPositionChangeNotifier final : public BasePositionChangeNotifier {
private:
    Engine::Vector3 ReadPosition() const override;
};

}
