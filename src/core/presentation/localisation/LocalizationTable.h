#pragma once

#include "core/app/BaseScriptableObject.h"

#include <string>
#include <string_view>
#include <unordered_map>

namespace Morvane::Core {

/// The game's texts in one language, by their ids. Written as `"_texts": { "popups.settings.title": "Settings", … }`.
class LocalizationTable final : public BaseScriptableObject {
public:
    struct Texts {
        std::unordered_map<std::string, std::string> ById;
    };

    static void Describe(Engine::TypeBuilder<LocalizationTable>& type);

    /// None for an unknown id.
    const std::string* Find(const std::string& id) const;
    size_t GetCount() const { return _texts.ById.size(); }

private:
    Texts _texts;
};

}
