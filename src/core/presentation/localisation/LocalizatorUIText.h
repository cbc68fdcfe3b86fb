#pragma once

#include "core/presentation/localisation/LocalizatorBase.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// Gives a label its text by an id.
class LocalizatorUIText final : public LocalizatorBase {
public:
    static void Describe(Engine::TypeBuilder<LocalizatorUIText>& type);

private:
    void OnWake() override;
    void OnLocalizationChanged() override;

    Engine::Ref<Engine::TextLabel> _textComponent; ///< the one beside it when none is named
    std::string _textID;
};

}
