#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Shows the text of the label beside it up to a part of its letters. A clip that moves the part writes the text.
class RichTextTeletypeController final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<RichTextTeletypeController>& type);

    void OnFieldsChanged() override { Apply(); }

private:
    void OnEnabled() override { Apply(); }
    void Apply();

    float _progress = 1;
};

}
