#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/assets/AssetReference.h"
#include "engine/content/Template.h"

namespace Morvane::Game {

/// One phrase of a dialogue: who stands on either side, who of them speaks, and what is said. A side may be empty.
class PhraseData final : public Core::BaseScriptableObject {
public:
    enum class CharacterDominantSide { None = 0, Left = 1, Right = 2 };
    using TemplateReference = Core::AssetReference<Engine::Template>;

    static void Describe(Engine::TypeBuilder<PhraseData>& type);

    const TemplateReference& GetCharacterLeftPrefab() const { return _characterLeftPrefab; }
    const TemplateReference& GetCharacterRightPrefab() const { return _characterRightPrefab; }
    const TemplateReference& GetPhrasePrefab() const { return _phrasePrefab; }
    CharacterDominantSide GetDominantSide() const { return _dominant; }

private:
    TemplateReference _characterLeftPrefab;
    TemplateReference _characterRightPrefab;
    TemplateReference _phrasePrefab;
    CharacterDominantSide _dominant = CharacterDominantSide::None;
};

}
