/*
 * Checks the address that each legal page opens, built from the site's URL, a slash and the page's
 * postfix. A replaced browser opener records the address, so no real browser is started.
 */
#include "game/ui/popups/LegalPageOpenAction.h"

#include "engine/platform/Browser.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

class LegalPageOpenActionTest : public InjectedSceneTest { };

TEST_F(LegalPageOpenActionTest, OpensThePageOnTheGamesSite)
{
    std::string opened;
    // The lambda writes to a local variable, so the previous opener has to be put back before the
    // test ends.
    const auto previous = Engine::Browser::SetOpener([&](const std::string& address) { opened = address; });
    LoadAsset("constants", R"({ "type": "GameConstantsAsset", "_gameWebURL": "https://example.org",
        "_privacyPolicyWebURLPostfix": "privacy", "_termsOfUsageWebURLPostfix": "terms", "_eulaWebURLPostfix": "eula" })");
    Container.Bind(Engine::AssetStore::Current().Load<Core::GameConstantsAsset>("constants"));
    // An empty reference is bound: the action gets no popup system here.
    Container.Bind(Engine::Ref<Core::PopupSystem>());
    const std::pair<std::string, std::string> pages[] { { "PrivacyPolicy", "https://example.org/privacy" },
        { "TermsOfUsage", "https://example.org/terms" }, { "Eula", "https://example.org/eula" } };
    for (const auto& [page, address] : pages) {
        Load(R"({ "components": [ { "type": "LegalPageOpenAction", "_page": ")" + page + R"(" } ] })")
            .Get<LegalPageOpenAction>()
            ->Open();
        EXPECT_EQ(opened, address);
    }
    Engine::Browser::SetOpener(previous);
}

}
