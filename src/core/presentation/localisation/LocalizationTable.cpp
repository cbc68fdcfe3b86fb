/*
 * Fills a table with one language's texts as the content is read, and finds them there by id.
 */
#include "core/presentation/localisation/LocalizationTable.h"

#include "engine/TypeBuilder.h"

template <>
struct Morvane::Engine::FieldValue<Morvane::Core::LocalizationTable::Texts> {
    static void Read(Core::LocalizationTable::Texts& into, const ContentValue& value, ContentReader& reader)
    {
        for (const auto& [id, text] : value.AsObject()) {
            try {
                // An id that comes twice keeps its later text.
                into.ById.insert_or_assign(id, text.AsText());
            } catch (const ContentError& error) {
                reader.Report(error); // the others can be read all the same
            }
        }
    }
    static void Redirect(Core::LocalizationTable::Texts&, const CloneMap&) { }
};

namespace Morvane::Core {

REGISTER_TYPE(LocalizationTable);

void LocalizationTable::Describe(Engine::TypeBuilder<LocalizationTable>& type)
{
    type.Field("_texts", &LocalizationTable::_texts);
}

const std::string* LocalizationTable::Find(const std::string& id) const
{
    const auto found = _texts.ById.find(id);
    // Points into the table itself, so it may be used only as long as the table and its entry are
    // there.
    return found == _texts.ById.end() ? nullptr : &found->second;
}

}
