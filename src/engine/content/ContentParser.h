/*
 * Receives the parts of a text from JsonReader, in the order of the text, and builds one
 * ContentValue from them. A list or object is first added to its parent and then opened, so that
 * what follows goes into it until its end closes it.
 */
#pragma once

#include "engine/content/ContentValue.h"
#include "engine/content/JsonReader.h"

#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// Makes the values of a content file from its text.
class ContentParser final : private JsonReader {
public:
    /// Throws a JsonError for a text that is no JSON.
    static ContentValue Parse(std::string_view text);

private:
    void OnNull() override { Add(ContentValue::Kind::Null); }
    void OnBool(bool value) override { Add(ContentValue::Kind::Bool)._bool = value; }
    void OnNumber(std::string_view text) override;
    void OnText(std::string text) override { Add(ContentValue::Kind::Text)._text = std::move(text); }
    void OnListBegun() override { _open.push_back(&Add(ContentValue::Kind::List)); }
    void OnListEnded() override { _open.pop_back(); }
    void OnObjectBegun() override { _open.push_back(&Add(ContentValue::Kind::Object)); }
    // Kept until the value follows; Add then moves it into the new member.
    void OnName(std::string name) override { _name = std::move(name); }
    void OnObjectEnded() override { _open.pop_back(); }

    ContentValue& Add(ContentValue::Kind kind);

    ContentValue _root;
    // From the outermost to the innermost.
    std::vector<ContentValue*> _open;
    std::string _name;
};

}
