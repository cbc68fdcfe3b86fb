/*
 * Chooses a language, loads its texts and looks them up by id. Sync takes the language from the
 * saved state or, if that one is not listed, picks one by the device's settings; Preload and
 * ChangeLocalization load it. The current language changes as soon as a load begins, but the texts
 * and the culture code only when it succeeds. Until then the old texts stay in use, and a failed
 * load can go back to them.
 */
#include "core/presentation/localisation/LocalizationSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/FormatText.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <cstdlib>

namespace Morvane::Core {

REGISTER_TYPE(LocalizationSystem);

namespace {

    const std::string UnknownLanguage = "Unknown";

    // "pt-BR" gives "pt"; a code without a hyphen comes back whole.
    std::string GetLanguagePart(const std::string& code) { return code.substr(0, code.find('-')); }

}

void LocalizationSystem::LocalizationInfo::Describe(Engine::TypeBuilder<LocalizationInfo>& type)
{
    type.Field("_language", &LocalizationInfo::Language)
        .Field("_code", &LocalizationInfo::Code)
        .Field("_nonLocalizedName", &LocalizationInfo::NonLocalizedName)
        .Field("_data", &LocalizationInfo::Data);
}

void LocalizationSystem::Describe(Engine::TypeBuilder<LocalizationSystem>& type)
{
    type.Field("_defaultLanguage", &LocalizationSystem::_defaultLanguage)
        .Field("_languages", &LocalizationSystem::_languages);
}

std::string LocalizationSystem::GetDeviceCode()
{
    // In the order in which the system itself ranks them; an empty variable counts as not set.
    for (const char* variable : { "LC_ALL", "LC_MESSAGES", "LANG" }) {
        const char* set = std::getenv(variable);
        if (!set || !*set)
            continue;
        std::string code = set;
        // Leaves out encoding and modifier, so that "de_DE.UTF-8" ends up as "de-DE", the form
        // with a hyphen that GetLanguagePart splits.
        code = code.substr(0, code.find_first_of(".@"));
        std::ranges::replace(code, '_', '-');
        return code;
    }
    return {};
}

void LocalizationSystem::InjectDependencies(DependencyContainer& container) { container.Resolve(_saveGroup); }

void LocalizationSystem::Init() { _saveGroup->RegisterSynchronizable("LocalizationSystem", *this); }

void LocalizationSystem::Sync(State& state)
{
    std::string language = _currentLanguage.empty() ? UnknownLanguage : _currentLanguage;
    state.Sync("CurrentLanguage", language, UnknownLanguage);
    _currentLanguage = FindInfo(language) ? language : FindInitialLanguage();
}

std::string LocalizationSystem::Localize(const std::string& id, const Engine::Object* errorContext) const
{
    if (!_texts) {
        Engine::Log::Error("Localization is not loaded!", errorContext);
        return id;
    }
    const auto* text = _texts->Find(id);
    // An id without a text is returned as it is, so that something can still be shown.
    return text ? *text : id;
}

void LocalizationSystem::ChangeLocalization(const std::string& language)
{
    if (!FindInfo(language))
        Engine::Log::Warning("Language is not found: " + language, this);
    else if (language != _currentLanguage)
        Load(language);
}

AsyncProcess LocalizationSystem::Preload()
{
    // A load that was begun before, finished or not, is handed out again instead of starting a
    // second one.
    if (!_load)
        Load(_currentLanguage.empty() ? FindInitialLanguage() : _currentLanguage);
    return _load;
}

const LocalizationSystem::LocalizationInfo* LocalizationSystem::FindInfo(const std::string& language) const
{
    const auto found = std::ranges::find(_languages, language, &LocalizationInfo::Language);
    return found == _languages.end() ? nullptr : &*found;
}

std::string LocalizationSystem::FindInitialLanguage() const
{
    const auto code = GetDeviceCode();
    // Exact codes get a pass of their own before the looser one. With "en-US" listed before
    // "en-GB", a device set to "en-GB" gets the second, while "en-AU" matches neither and takes
    // the first that shares "en".
    for (const auto& info : _languages)
        if (info.Code == code)
            return info.Language;
    for (const auto& info : _languages)
        if (GetLanguagePart(info.Code) == GetLanguagePart(code))
            return info.Language;
    return _defaultLanguage;
}

void LocalizationSystem::Load(const std::string& language)
{
    const auto* info = FindInfo(language);
    if (!info) {
        Engine::Log::Error("Was not able to find localization for code " + language, this);
        return;
    }
    _currentLanguage = language;
    _load = info->Data.LoadAsync();
    // The callback remembers which load it belongs to. If another language is chosen while this
    // one is loading, _load is replaced and the late result is ignored.
    _load->DoWhenCompleted({ *this, [this, load = _load.get()] {
                                if (load == _load.get()) // the player has not changed his mind
                                    OnLoaded();
                            } });
}

void LocalizationSystem::OnLoaded()
{
    if (const auto texts = _load->GetAsset()) {
        _texts = texts;
        _cultureCode = FindInfo(_currentLanguage)->Code;
    } else {
        Engine::Log::Error("No data for localization with code " + _currentLanguage, this);
        // When no texts were ever loaded, there is no earlier language to go back to.
        if (!_texts)
            return;
        // The culture code still belongs to the texts in use, so it leads back to their language.
        _currentLanguage = std::ranges::find(_languages, _cultureCode, &LocalizationInfo::Code)->Language;
    }
    // Raised after going back too, since the current language has changed again.
    LocalizationChanged.Raise();
}

}
