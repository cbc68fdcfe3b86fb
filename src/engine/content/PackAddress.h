/*
 * Keeps the text of an address and tells from its beginning alone whether it is a server or a
 * folder; that choice decides both the source a transfer may use and how URLs are built.
 */
#pragma once

#include "engine/platform/Transfer.h"

#include <string>

namespace Morvane::Engine {

/// Where packs come from: "https://…", "http://…", or a folder.
class PackAddress final {
public:
    explicit PackAddress(std::string text)
        : _text(std::move(text))
    {
    }

    bool IsServer() const { return _text.starts_with("https://") || _text.starts_with("http://"); }
    Transfer::From GetSource() const { return IsServer() ? Transfer::From::AnyServer : Transfer::From::Device; }
    std::string GetUrl(const std::string& file) const;
    const std::string& GetText() const { return _text; }

private:
    std::string _text;
};

}
