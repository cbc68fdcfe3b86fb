#pragma once

#include "engine/Asset.h"

#include <string>
#include <unordered_map>

namespace Morvane::Engine {

class ContentReader;
class ContentValue;

/// The game's texts in one language, by their ids. Whatever lies below "texts/" is such a table, and written as
/// translators' tools know it: `{ "popups.settings.title": "Settings", … }`.
class TextTable final : public Asset {
public:
    /// What is no text is reported and left out.
    TextTable(const ContentValue& file, ContentReader& reader);

    static bool IsOne(const std::string& path) { return path.starts_with("texts/"); }

    /// None for an unknown id.
    const std::string* Find(const std::string& id) const;

private:
    std::unordered_map<std::string, std::string> _texts;
};

}
