#pragma once

#include "game/care/DraggedTool.h"

#include <string>

namespace Morvane::Game {

class Trimmer;

/// An electric trimmer that shortens the pet's long fur. The pet's skin must be there.
class TrimmerController final : public DraggedTool {
public:
    static void Describe(Engine::TypeBuilder<TrimmerController>& type);

    Trimmer& GetTrimmer() const { return *_trimmer; }

    Engine::Routine Show() override;
    void PutDown() override;

private:
    void OnWake() override;

    void OnTrimmingStarted();
    void OnTrimmingFinished();

    Engine::Ref<Trimmer> _trimmer;
    std::string _isTrimmingParamName = "Trimming"; ///< of its animator
};

}
