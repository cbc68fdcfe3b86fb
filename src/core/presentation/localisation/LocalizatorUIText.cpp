/*
 * Looks up the text of its id and puts it on a label, when it wakes and again after each change.
 */
#include "core/presentation/localisation/LocalizatorUIText.h"

#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Core {

REGISTER_TYPE(LocalizatorUIText);

void LocalizatorUIText::Describe(Engine::TypeBuilder<LocalizatorUIText>& type)
{
    type.Field("_textComponent", &LocalizatorUIText::_textComponent).Field("_textID", &LocalizatorUIText::_textID);
}

void LocalizatorUIText::OnWake()
{
    // Has to come before the base wakes: that shows the text at once, and without a label nothing
    // would be set.
    if (!_textComponent)
        _textComponent = GetObject().Get<Engine::TextLabel>();
    LocalizatorBase::OnWake();
}

void LocalizatorUIText::OnLocalizationChanged()
{
    if (_textComponent && !_textID.empty())
        _textComponent->SetText(GetLocalizationSystem().Localize(_textID, _textComponent.Get()));
}

}
