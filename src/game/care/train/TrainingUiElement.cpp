/*
 * Shows the state of one trick by switching parts of its picture on and off. The scene objects
 * themselves hold that state, so there are no flags to keep in step with them.
 */
#include "game/care/train/TrainingUiElement.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"

namespace Morvane::Game {

REGISTER_TYPE(TrainingUiElement);

void TrainingUiElement::Describe(Engine::TypeBuilder<TrainingUiElement>& type)
{
    type.Field("_trainingImage", &TrainingUiElement::_trainingImage)
        .Field("_passedImage", &TrainingUiElement::_passedImage)
        .Field("_selected", &TrainingUiElement::_selected);
}

void TrainingUiElement::Initialize(Engine::AssetRef<Engine::Picture> picture)
{
    _trainingImage->SetPicture(std::move(picture));
}

bool TrainingUiElement::IsSelected() const { return _selected->IsActiveSelf(); }

void TrainingUiElement::SetSelected(bool isSelected) { _selected->SetActive(isSelected); }

// Nothing here switches the mark off again; each training gets newly made elements instead.
void TrainingUiElement::SetPassed() { _passedImage->GetObject().SetActive(true); }

}
