/*
 * Builds the addresses of the game's legal pages from one base address and an ending for each
 * page.
 */
#pragma once

#include "core/app/BaseScriptableObject.h"

#include <string>

namespace Morvane::Core {

/// The game's pages on the web, if it has a site there.
class GameConstantsAsset final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<GameConstantsAsset>& type);

    // To be asked first: without a base address the getters below still return a text, made of the
    // slash and the ending.
    bool HasSite() const { return !_gameWebURL.empty(); }
    std::string GetPrivacyPolicyURL() const { return _gameWebURL + "/" + _privacyPolicyWebURLPostfix; }
    std::string GetTermsOfUsageURL() const { return _gameWebURL + "/" + _termsOfUsageWebURLPostfix; }
    std::string GetEulaURL() const { return _gameWebURL + "/" + _eulaWebURLPostfix; }

private:
    // Without a slash at its end, as the getters add one.
    std::string _gameWebURL;
    std::string _privacyPolicyWebURLPostfix;
    std::string _termsOfUsageWebURLPostfix;
    std::string _eulaWebURLPostfix;
};

}
