#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Asset.h"

namespace Morvane::Engine {
class Image;
class Picture;
}

namespace Morvane::Game {

/// A trick in the row above a training: its picture, whether it is being taught now, and whether the pet knows it.
class TrainingUiElement final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TrainingUiElement>& type);

    void Initialize(Engine::AssetRef<Engine::Picture> picture);
    bool IsSelected() const;
    void SetSelected(bool isSelected);
    void SetPassed();

private:
    Engine::Ref<Engine::Image> _trainingImage;
    Engine::Ref<Engine::Image> _passedImage;
    Engine::Ref<Engine::SceneObject> _selected;
};

}
