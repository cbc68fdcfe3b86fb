#pragma once

#include "engine/Asset.h"
#include "engine/Easing.h"
#include "match3/board/chip/ChipMovementType.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// How chips look while they change places.
class ChipTweenMovementPresenterSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipTweenMovementPresenterSettings>& type);

    float GetMovingTime() const { return _movingTime; }
    /// Size that the chip moved by the player aims at, and that of the other one.
    float GetChipAboveScale() const { return _chipAboveScale; }
    float GetChipUnderScale() const { return _chipUnderScale; }
    const Engine::Easing& GetEasing() const { return _easing; }
    /// Of a chip that comes straight back, since its swap was refused.
    const Engine::Easing& GetReturnEasing() const { return _returnEasing; }
    /// Must come back to its start, or the chips stay that large.
    const Engine::Easing& GetScaleEasing() const { return _scaleEasing; }
    /// The kind of movement that is shown so, besides the glove's.
    ChipMovementType GetChipMovementType() const { return _chipMovementType; }

private:
    float _movingTime = 0.2f;
    float _chipAboveScale = 1.2f;
    float _chipUnderScale = 0.8f;
    Engine::Easing _easing;
    Engine::Easing _returnEasing;
    Engine::Easing _scaleEasing;
    ChipMovementType _chipMovementType = ChipMovementType::Moving;
};

}
