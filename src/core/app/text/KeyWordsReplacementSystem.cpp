/*
 * Replaces keywords in texts and keeps the results current. OnWake joins the providers' keywords
 * into one pattern, and Replace looks up the provider for each match. GetReplacement keeps one
 * object for each input text; when a provider reports a change, Refresh computes them all anew.
 * Until OnWake has built the pattern, texts come back unchanged.
 */
#include "core/app/text/KeyWordsReplacementSystem.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/platform/Regex.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(SimpleKeyWordReplacementProvider);
REGISTER_TYPE(KeyWordsReplacementSystem);

void KeyWordReplacementProvider::Describe(Engine::TypeBuilder<KeyWordReplacementProvider>& type)
{
    type.Field("_keyWordBody", &KeyWordReplacementProvider::_keyWordBody);
}

void SimpleKeyWordReplacementProvider::Describe(Engine::TypeBuilder<SimpleKeyWordReplacementProvider>& type)
{
    type.Base<KeyWordReplacementProvider>().Field(
        "_replaceToValue", &SimpleKeyWordReplacementProvider::_replaceToValue);
}

KeyWordsReplacementSystem::KeyWordsReplacementSystem() = default;
KeyWordsReplacementSystem::~KeyWordsReplacementSystem() = default;

void KeyWordsReplacementSystem::Describe(Engine::TypeBuilder<KeyWordsReplacementSystem>& type)
{
    type.Field("_replacementProviders", &KeyWordsReplacementSystem::_replacementProviders);
}

void KeyWordsReplacementSystem::OnWake()
{
    // Empty references go first, because the sort and the loop below dereference each entry.
    std::erase(_replacementProviders, nullptr);
    // The longest first: one keyword may begin like another.
    std::ranges::stable_sort(
        _replacementProviders, std::greater(), [](const auto& each) { return each->GetKeyWord().size(); });
    std::string keyWords;
    for (const auto& provider : _replacementProviders) {
        // The keywords user and user_name, already sorted by length, become user_name|user.
        keyWords += (keyWords.empty() ? "" : "|") + provider->GetKeyWord();
        provider->TargetValueChanged.Add(this, &KeyWordsReplacementSystem::Refresh);
    }
    // For the keyword user, \B refuses a word character before the @, so name@user stays as it is,
    // and \b wants the word to end, so @users does not match either.
    if (!keyWords.empty())
        _pattern = std::make_unique<Engine::Regex>("\\B@(?:" + keyWords + ")\\b");
}

std::string KeyWordsReplacementSystem::Replace(std::string_view input) const
{
    if (!_pattern)
        return std::string(input);
    return _pattern->Replace(input, [this](std::string_view match) {
        // The match begins with the @, which the keywords lack, so it is cut off before the
        // search. If two providers share a keyword, the earlier one in the sorted list answers.
        const auto provider = std::ranges::find(
            _replacementProviders, match.substr(1), [](const auto& each) { return each->GetKeyWord(); });
        return provider == _replacementProviders.end() ? std::string(match) : (*provider)->GetTargetValue();
    });
}

Engine::Ref<KeyWordsReplacement> KeyWordsReplacementSystem::GetReplacement(const std::string& input)
{
    auto& replacement = _replacements[input];
    if (!replacement)
        replacement = std::make_unique<KeyWordsReplacement>(input);
    const Engine::Ref found = replacement.get();
    Update(*found); // not every value tells that it has changed
    return found;
}

void KeyWordsReplacementSystem::Refresh()
{
    std::vector<Engine::Ref<KeyWordsReplacement>> all; // who hears of one may ask for another
    for (const auto& [input, replacement] : _replacements)
        all.emplace_back(replacement.get());
    for (const auto& replacement : all)
        Update(*replacement);
}

void KeyWordsReplacementSystem::Update(KeyWordsReplacement& replacement) const
{
    auto result = Replace(replacement.Original);
    // The new text is stored before the event is raised, so listeners read the new result, and an
    // unchanged text raises nothing. A new replacement starts out empty, so its first update
    // counts as a change unless the result is empty too.
    if (std::exchange(replacement._result, result) != result)
        replacement.Updated.Raise();
}

}
