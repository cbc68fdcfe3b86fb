#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Lets what lies below it fill the height of the rectangle around it. It grows softly, and quickly gives way.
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
    float _patience = 0; ///< seconds that the room must have stayed the same before anything grows

    float _scale = 0;
    float _wanted = 0; ///< a frame ago
    float _restTime = 0; ///< since that has changed
};

}
