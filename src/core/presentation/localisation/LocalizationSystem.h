#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/assets/IResourcePreloader.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/IStateInitializationHandler.h"
#include "core/state/ISynchronizable.h"
#include "engine/Event.h"
#include "engine/content/TextTable.h"

#include <string>
#include <vector>

namespace Morvane::Core {

class SaveGroup;

/// Gives every text that the player reads, in the language that was chosen, else in the device's, else in the default
/// one. A language is an entry of the content with a table of its own; only that of the current one is held.
class LocalizationSystem final : public BaseBehaviour,
                                 public IInjectable,
                                 public IInitable,
                                 public ISynchronizable,
                                 public IStateInitializationHandler,
                                 public IResourcePreloader {
public:
    struct LocalizationInfo {
        static void Describe(Engine::TypeBuilder<LocalizationInfo>& type);

        std::string Language; ///< as saves name it: "English"
        std::string Code; ///< of its culture: "en", "pt-BR"
        std::string NonLocalizedName; ///< in the language itself, for menus
        AssetReference<Engine::TextTable> Data;
    };

    static void Describe(Engine::TypeBuilder<LocalizationSystem>& type);

    /// Of the language that the device speaks, like "pt-BR"; empty when it doesn't say.
    static std::string GetDeviceCode();

    /// The id itself when it has no text. `errorContext` is who asks.
    std::string Localize(const std::string& id, const Engine::Object* errorContext = nullptr) const;

    /// The old texts stay until the new ones have been loaded.
    void ChangeLocalization(const std::string& language);
    const std::vector<LocalizationInfo>& GetSupportedLanguages() const { return _languages; }
    /// None before the language has been decided.
    const LocalizationInfo* GetCurrentLocalizationInfo() const { return FindInfo(_currentLanguage); }
    /// Of the texts that are shown, for numbers and dates; empty before there are any.
    const std::string& GetCultureCode() const { return _cultureCode; }

    /// The texts are there: once at the start of the game, and after each change. A change that fails keeps the old
    /// ones.
    Engine::Event<> LocalizationChanged;

    AsyncProcess Preload() override;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Sync(State& state) override;
    void OnStateInitialized() override { Preload(); }

    const LocalizationInfo* FindInfo(const std::string& language) const;
    std::string FindInitialLanguage() const;
    void Load(const std::string& language);
    void OnLoaded();

    std::string _defaultLanguage = "English";
    std::vector<LocalizationInfo> _languages;

    Engine::Ref<SaveGroup> _saveGroup;
    std::string _currentLanguage; ///< empty until it is decided
    std::string _cultureCode;
    Engine::AssetRef<Engine::TextTable> _texts;
    std::shared_ptr<AssetLoad<Engine::TextTable>> _load; ///< the last one asked for
};

}
