/*
 * Fills a map from ids to texts once, in the constructor. Nothing changes it afterwards, so a
 * pointer from Find stays good as long as the table lives.
 */
#include "engine/content/TextTable.h"

#include "engine/content/ContentReader.h"

namespace Morvane::Engine {

TextTable::TextTable(const ContentValue& file, ContentReader& reader)
{
    for (const auto& [id, text] : file.AsObject()) {
        try {
            _texts.insert_or_assign(id, text.AsText());
        } catch (const ContentError& error) {
            reader.Report(error);
        }
    }
}

const std::string* TextTable::Find(const std::string& id) const
{
    const auto found = _texts.find(id);
    return found == _texts.end() ? nullptr : &found->second;
}

}
