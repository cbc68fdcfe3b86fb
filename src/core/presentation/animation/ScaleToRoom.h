#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Lets what lies below it fill the height of the rectangle around it, and grow or shrink softly when that changes.
class ScaleToRoom final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ScaleToRoom>& type);

private:
    void OnStart() override;
    void OnMotion() override;

    float FindScale() const;
    void Show(float scale);

    float _height = 1; ///< of what is seen, unscaled
    float _smallest = 0; ///< below this scale nothing is seen
    float _largest = 1;

    float _scale = 0;
};

}
