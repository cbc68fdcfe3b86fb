#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {
class Regex;
}

namespace Morvane::Core {

/// Knows the present value of one keyword. Texts name it with an `@` before it.
class KeyWordReplacementProvider : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<KeyWordReplacementProvider>& type);

    const std::string& GetKeyWord() const { return _keyWordBody; }
    virtual std::string GetTargetValue() const = 0;

    /// To be raised when the value changes.
    Engine::Event<> TargetValueChanged;

private:
    std::string _keyWordBody = "key_word";
};

/// A keyword that always stands for the same text.
class SimpleKeyWordReplacementProvider final : public KeyWordReplacementProvider {
public:
    static void Describe(Engine::TypeBuilder<SimpleKeyWordReplacementProvider>& type);
    std::string GetTargetValue() const override { return _replaceToValue; }

private:
    std::string _replaceToValue;
};

/// A text with its keywords replaced, kept up to date.
class KeyWordsReplacement final : public Engine::Object {
public:
    explicit KeyWordsReplacement(std::string original)
        : Original(std::move(original))
    {
    }

    const std::string Original;
    const std::string& GetResult() const { return _result; }
    Engine::Event<> Updated;

private:
    friend class KeyWordsReplacementSystem;

    std::string _result;
};

/// Puts the present values into texts with keywords: "Well done, @user_name!"
class KeyWordsReplacementSystem final : public BaseBehaviour {
public:
    KeyWordsReplacementSystem();
    ~KeyWordsReplacementSystem() override;
    static void Describe(Engine::TypeBuilder<KeyWordsReplacementSystem>& type);

    std::string Replace(std::string_view input) const;
    /// The same object for the same text, as long as the system lives.
    Engine::Ref<KeyWordsReplacement> GetReplacement(const std::string& input);

private:
    void OnWake() override;
    void Refresh();
    void Update(KeyWordsReplacement& replacement) const;

    std::vector<Engine::Ref<KeyWordReplacementProvider>> _replacementProviders;

    std::unique_ptr<Engine::Regex> _pattern; ///< any of the keywords; none without providers
    Engine::OrderedMap<std::string, std::unique_ptr<KeyWordsReplacement>> _replacements;
};

}
