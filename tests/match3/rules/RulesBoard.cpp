/*
 * Builds a drawn test board on which matching, shuffling and generating follow the game's rules.
 * The constructor gives each letter its own colour tag, binds the services, assembles the systems
 * on an inactive object and switches that on last. From then on the match system judges swaps,
 * while generation stays off until Fill(). AddGenerationRule() says which chips may be made,
 * AddGenerators() puts a source above each column, and SetPatterns() replaces the matching rules
 * as a whole.
 */
#include "RulesBoard.h"

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/util/KeyValueList.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/ChipMovePlayerActionProvider.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/rules/IMoveWeights.h"
#include "match3/rules/generation/GeneratorComponent.h"
#include "match3/rules/generation/RandomChipGenerationRule.h"
#include "match3/rules/matching/MatchCreationAssetCommon.h"
#include "match3/rules/matching/MatchingPatternLineChipsCount.h"

namespace Morvane::Match3 {

namespace {

    /// Every move is as good as any other.
    class EqualWeights final : public Core::BaseBehaviour, public IMoveWeights {
    public:
        float CalculateMatchingMove(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>, const MatchPositions&,
            const MatchPositions&) override
        {
            return 1;
        }
        float CalculateCombinationMove(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>) override { return 1; }
        float CalculateActivationMove(ChipActivator&) override { return 1; }
    };

    REGISTER_TYPE(EqualWeights);

}

// Fills a pattern through its field names, so the three strings must agree with the fields of
// MatchingPatternLineChipsCount. With length 3 and the default priority 0 it is the pattern that a
// new RulesBoard starts with.
Engine::AssetRef<MatchingPatternBase> CreateLinePattern(
    const Engine::AssetRef<MatchCreationAsset>& match, int length, int priority)
{
    auto pattern = std::make_shared<MatchingPatternLineChipsCount>();
    SetField(*pattern, "_matchCreationDelegate", match);
    SetField(*pattern, "_requiredLineLength", length);
    SetField(*pattern, "_executionPriority", priority);
    return Engine::AssetRef<MatchingPatternBase>(pattern);
}

RulesBoard::RulesBoard(std::string_view rows, int viewFrames)
    : Board(rows, viewFrames)
    , CommonMatch(std::make_shared<MatchCreationAssetCommon>())
{
    // The tag must be in the list before Color() runs, because Color() takes the last one. After
    // the loop Colors has the order of Letters: R is at 0, P at 4.
    for (const char letter : Letters) {
        Colors.push_back(std::make_shared<ChipTag>());
        Color(letter);
    }
    Container.BindList<ChipTag>(Colors, Match3Ids::ColorChipTags);
    Container.Bind(std::make_shared<ChipTagContainer>(Colors));
    Container.Bind(std::make_shared<PlayerActionCollector>());

    auto object = std::make_unique<Engine::SceneObject>("Rules");
    // Inactive while it is put together, so that no system is switched on before its fields are
    // set and its services are bound.
    object->SetActive(false);
    Matches = object->Add<MatchSystem>();
    Shuffle = object->Add<ShuffleSystem>();
    Generation = object->Add<GenerationSystem>();
    // Gaps in the drawing stay gaps until a test calls Fill().
    Generation->SetEnabled(false);
    auto& weights = object->Add<EqualWeights>();
    object->Add<ChipMovePlayerActionProvider>();
    Container.Bind(*Matches);
    Container.Bind(*Shuffle);
    Container.Bind(*Generation);
    Container.Bind<IMoveWeights>(weights);
    // The same match system once more, for those who ask for the interface only.
    Container.Bind<IMatchProbeSource>(*Matches);
    SetField(*Matches, "_defaultImpactType", Hit);
    // Test boards are too small to be played on: nothing may shuffle them by itself.
    SetField(*Shuffle, "_controlItem", Core::GameControlRef(std::make_shared<Core::GameControl>()));
    const Engine::AssetRef<BlockReason> pending(std::make_shared<BlockReason>());
    SetField(*Matches, "_matchBlockReason", pending);
    SetPatterns({ CreateLinePattern(CommonMatch, 3) });

    _rules = Engine::SceneObject::Place(std::move(object));
    Instantiator.Prepare(*_rules);
    _rules->SetActive(true);
    // Replaces the judge inherited from Board. The lambda keeps a bare this, so it must not be
    // called once the board is gone.
    Judge = [this](CellComponent& from, CellComponent& to) { return Matches->PreprocessSwap(from, to); };
}

// The body runs before members and the Board base are destroyed, so the systems are switched off
// while the container and the grid still exist.
RulesBoard::~RulesBoard() { _rules->SetActive(false); }

// Works on two levels: the template is changed for chips still to be made, and the chips that
// Board has already drawn are given the same tags one by one.
void RulesBoard::Color(char letter)
{
    ChipTagSet tags;
    tags.Add(Colors.back());
    auto& chipTemplate = GetChipTemplate(letter);
    SetField(*chipTemplate.Get<ChipTagsComponent>(), "_tags", tags);
    SetField(
        const_cast<ChipComponentSettings&>(chipTemplate.Get<ChipComponent>()->GetSettings()), "_canBeShuffled", true);
    for (const auto& cell : Grid->GetCells())
        if (const auto chip = cell->GetChip(); chip && chip->GetObject().GetName().front() == letter)
            chip->GetTags().SetOwnTags(tags);
}

// Makes a fresh rule object each time. The list therefore replaces the earlier one, and a test
// that still wants the plain line of three has to name it again.
void RulesBoard::SetPatterns(std::vector<Engine::AssetRef<MatchingPatternBase>> patterns)
{
    auto rules = std::make_shared<MatchingRulesMatch3>();
    SetField(*rules, "_matchingPatterns", std::move(patterns));
    SetField(*Matches, "_rules", Engine::AssetRef<MatchingRulesMatch3>(rules));
}

void RulesBoard::AddGenerationRule(const std::string& letters)
{
    auto& ruleTemplate = GetChipTemplate('*');
    ruleTemplate.Add<RandomChipGenerationRule>();
    // The key 50 is the "Factory" in the text below. The letters use their character codes as
    // keys: R is 82 and G is 71, so they cannot collide with it.
    Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> origins { { 50, ruleTemplate } };
    std::string items;
    for (const char letter : letters) {
        origins.Add(int(letter), GetChipTemplate(letter));
        // For "RG" this gives two items, OriginId 82 and OriginId 71, each with Value 1. The comma
        // goes before every item but the first.
        items += (items.empty() ? "" : ", ") + std::string(R"({ "OriginId": )") + std::to_string(int(letter)) +
            R"(, "Value": 1 })";
    }
    SetField(*Origins, "_originsDictionary", origins);
    const auto root = Core::JsonNodeSerializer::DeserializeText(
        R"({ "GenerationSystem": { "rules": [ { "Stage": 3, "Name": "Colours", "ChipRule": { "Factory": 50,
            "Object": { "chipWeights": { "Items": [ )" +
        items + " ] } } } } ] } }");
    Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*root));
    Generation->Sync(state);
}

void RulesBoard::AddGenerators()
{
    Gravity->SetEnabled(false); // it looks for generators when it is switched on
    for (int x = 0; x < Grid->GetWidth(); ++x) {
        // Only a pattern for Instantiate(); it dies at the end of each round. The parent is the
        // cell in the highest row, since y counts from the bottom.
        auto generator = std::make_unique<Engine::SceneObject>("Generator");
        generator->Add<GeneratorComponent>();
        Instantiator.Instantiate(*generator, {}, &At(x, Grid->GetHeight() - 1).GetObject());
    }
    Gravity->SetEnabled(true);
}

}
