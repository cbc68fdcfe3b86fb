/*
 * Builds a level's board from a few lines of text, runs it frame by frame and writes it out as
 * text again, so that tests can compare the two. The constructor goes through fixed stages:
 * bindings, the systems on an inactive object, injection and activation, cells, chips, and gravity
 * last. BoardNeighbours stands in for the parts of the game that the board asks but the tests
 * don't need. Cells and chips are instances of templates, made once for each letter and kept in a
 * map.
 */
#include "support/Board.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/util/DebugStatesSystem.h"
#include "core/util/ICustomRandom.h"
#include "engine/Transform.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/Match3CameraAligner.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagLookup.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/input/CommandExecutionQueue.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/start/IGridAnimator.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/levels/IZoneGoals.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/LevelRoot.h"
#include "match3/rules/ISwapJudge.h"
#include "match3/specials/ICombinationSystem.h"
#include "match3/specials/IGlove.h"
#include "match3/specials/IStrikingBooster.h"

#include "support/ChipView.h"

#include <sstream>

namespace Morvane::Match3 {

namespace {

    /// What the board asks of others, with the simplest answer.
    class BoardNeighbours final : public Core::BaseBehaviour,
                                  public ILevelBuilder,
                                  public ISwapJudge,
                                  public ICombinationSystem,
                                  public IStrikingBooster,
                                  public IGlove,
                                  public IZoneGoals,
                                  public IGridAnimator {
    public:
        void RegisterBuildStage(ILevelBuildStage&) override { }
        void UnregisterBuildStage(ILevelBuildStage&) override { }
        bool IsLevelLoaded() const override { return true; }
        std::function<void()> PreprocessSwap(CellComponent& from, CellComponent& to) override
        {
            // Without a Judge from the test, each swap gets an empty function.
            return Board->Judge ? Board->Judge(from, to) : nullptr;
        }
        const ChipTagLookup& GetLeadingTags() const override { return _none; }
        bool CanCombine(Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent>) const override { return false; }
        void PerformCombination(CellComponent&, CellComponent&, Engine::Handler<>, Engine::Handler<>) override { }

        bool IsInHand() const override { return false; }
        void SwapChips(CellComponent&, Direction) override { }
        // Without a rule from the test, every area has targets.
        bool HasTargetsIn(Engine::RectInt area) override { return !Board->HasTargetsIn || Board->HasTargetsIn(area); }

        Engine::Routine InitGrid() override { co_return; }
        void PlayShow() override { Shown.Raise(); }
        bool IsAnimating() const override { return false; }
        bool IsHidden() const override { return Board->IsHidden; }

        // The namespace is spelled out because the member has the same name as the type.
        // CreateSystems sets it while the level is still inactive, before anybody can ask.
        Match3::Board* Board = nullptr;

    private:
        ChipTagLookup _none;
    };

    REGISTER_TYPE(BoardNeighbours);

    /// Lets tests touch a cell.
    class CellView final : public Core::BaseBehaviour, public ICellPresenter {
    public:
        Engine::Ref<CellComponent> GetCell() const override { return GetObject().Get<CellComponent>(); }
    };

    REGISTER_TYPE(CellView);

    // Spaces and empty lines are dropped, so tests may indent their boards. Each row goes to the
    // front, as Y counts upwards: the lines "RG" and "B." become row 0 "B." and row 1 "RG".
    std::vector<std::string> SplitRows(std::string_view text)
    {
        std::vector<std::string> rows;
        std::istringstream lines { std::string(text) };
        for (std::string line; std::getline(lines, line);) {
            std::erase(line, ' ');
            if (!line.empty())
                rows.insert(rows.begin(), line);
        }
        return rows;
    }

}

Board::Board(std::string_view text, int viewFrames)
{
    // Each frame lasts the same 1/60 of a second, however long it really takes, so results don't
    // depend on the computer. The step belongs to the shared clock, and the destructor resets it.
    Engine::Clock::SetFixedStep(1 / 60.f);
    Hit = std::make_shared<ImpactType>();
    Busy = std::make_shared<CellProcessType>();
    Container.Bind<Core::Instantiator>(Instantiator);
    Container.Bind<Core::ICustomRandom>(Random, Match3Ids::Random);
    Container.Bind(DebugStates);
    Container.Bind(MoveRestriction, Match3Ids::MoveRestrictionMode);
    Container.Bind(Hit, Match3Ids::ChipActivation);
    Container.Bind(Origins);

    // Without frames for a view there is no template, and the chips get an empty reference to it.
    if (viewFrames > 0) {
        _viewTemplate = std::make_unique<Engine::SceneObject>("View");
        SetField(_viewTemplate->Add<ChipView>(), "_frames", viewFrames);
    }
    // Needs at least one row that isn't empty. The lowest one gives the width, so all rows have to
    // be equally long.
    const auto rows = SplitRows(text);
    auto& controls = Engine::SceneObject::Create("Controls").Add<Core::GameControlsSystem>();
    controls.Init();
    Controls = controls.GetDefaultContext();
    Container.Bind(controls);
    // The level stays inactive until it is injected and initialized; otherwise its components
    // would start without what they depend on.
    auto& level = CreateSystems(int(rows.front().size()), int(rows.size()));
    Container.InjectGameObject(level);
    Lifetime.Initialize({ level });
    level.SetActive(true);
    // A # leaves a hole without a cell, while a dot makes a cell that stays empty.
    for (int y = 0; y < int(rows.size()); ++y)
        for (int x = 0; x < int(rows[size_t(y)].size()); ++x)
            if (rows[size_t(y)][size_t(x)] != '#')
                CreateCell({ x, y });
    // A loop of its own, so that all cells exist before the first one hears that the level is
    // built. The chips follow after that.
    for (const auto& cell : Grid->GetCells())
        cell->OnLevelBuilt();
    for (const auto& cell : Grid->GetCells()) {
        const auto position = cell->GetGridPosition();
        if (const char letter = rows[size_t(position.Y)][size_t(position.X)]; letter != '.')
            cell->SetChip(CreateChip(letter));
    }
    // Off since CreateSystems, so that gravity meets a board that is already filled.
    Gravity->SetEnabled(true);
}

Board::~Board()
{
    // The grid sits on the level's object, so this stops all of the board's systems before the
    // lifetime lets go of them.
    Grid->GetObject().SetActive(false);
    Lifetime.Dispose();
    Engine::Clock::SetFixedStep({});
}

Engine::SceneObject& Board::CreateSystems(int width, int height)
{
    auto level = std::make_unique<Engine::SceneObject>("Level");
    level->SetActive(false);
    // Adds a component to the level, keeps it in the given reference and binds it. Where the
    // reference is a local one, the component matters to the container alone.
    const auto add = [&]<class T>(Engine::Ref<T>& into) {
        into = level->Add<T>();
        Container.Bind(*into);
    };
    Engine::Ref<LevelRoot> root;
    add(root);
    add(Grid);
    add(Stabilization);
    add(Impacts);
    add(Moves);
    add(Swaps);
    add(Gravity);
    add(Zones);
    Engine::Ref<CommandExecutionQueue> commands;
    add(commands);
    Engine::Ref<LevelStartNotifier> notifier;
    add(notifier);
    Engine::Ref<Match3CameraAligner> aligner;
    add(aligner);
    // SetField finds fields by their names as text, so renaming one in the game means changing it
    // here too.
    SetField(*Grid, "_width", width);
    SetField(*Grid, "_height", height);
    SetField(*Swaps, "_movingCellProcessType", Busy);
    // A new mode for each field, so that the two don't count as the same one.
    for (const auto* name : { "_zoneChangingControlsMode", "_previewControlsMode" })
        SetField(*Zones, name, Core::GameControlsModeRef(std::make_shared<Core::GameControlsMode>()));
    SetField(*Stabilization, "_gameMode", Core::GameControlsModeRef(std::make_shared<Core::GameControlsMode>()));
    Gravity->SetEnabled(false);

    auto& neighbours = level->Add<BoardNeighbours>();
    neighbours.Board = this;
    Container.Bind<ILevelBuilder>(neighbours);
    Container.Bind<ISwapJudge>(neighbours);
    Container.Bind<ICombinationSystem>(neighbours);
    Container.Bind<IGlove>(neighbours);
    Container.Bind<IGridAnimator>(neighbours);
    Container.Bind<IZoneGoals>(neighbours);
    ZoneGoals = Engine::Ref<IZoneGoals>(neighbours);
    Container.BindList<IStrikingBooster>({ Engine::Ref<IStrikingBooster>(neighbours) });
    // The scene takes over the level here; the references kept above point into it from now on.
    return Engine::SceneObject::Place(std::move(level));
}

Engine::SceneObject& Board::GetCellTemplate()
{
    // A reference to the map's slot, so filling it below also stores the template. Cells share the
    // map with the chips, which is why + can't serve as a chip's letter.
    auto& object = _templates['+'];
    if (object)
        return *object;
    object = std::make_unique<Engine::SceneObject>("Cell");
    auto& cell = object->Add<CellComponent>();
    SetField(cell, "_container", Engine::Ref(object->Add<ChipContainerComponent>()));
    SetField(cell, "_presenter", Engine::Ref<ICellPresenter>(object->Add<CellView>()));
    SetField(cell, "_impactBeginCellProcessType", Busy);
    return *object;
}

void Board::CreateCell(Engine::Vector2Int position)
{
    const auto cell = Instantiator.Instantiate(GetCellTemplate(), {}, &Grid->GetObject()).Get<CellComponent>();
    // The position has to be there before the cell is told about the building of the level.
    SetField(*cell, "_gridPosition", position);
    cell->OnBuildingLevelSynchronized();
}

Engine::SceneObject& Board::GetChipTemplate(char letter)
{
    auto& object = _templates[letter];
    if (object)
        return *object;
    // The letter becomes the object's name, and Show reads it back from there. Chips of one letter
    // share one template.
    object = std::make_unique<Engine::SceneObject>(std::string(1, letter));
    auto& chip = object->Add<ChipComponent>();
    object->Add<ChipTagsComponent>();
    object->Add<ChipStatusController>();
    // Only this letter gets a container of its own, in which another chip can sit.
    if (letter == 'O')
        SetField(chip, "_childContainer", Engine::Ref(object->Add<ChipContainerComponent>()));
    // Health and settings both get the same type, Hit, so an impact of that type reaches the chip
    // through either.
    ImpactTypeHashSet types;
    types.Add(Hit);
    SetField(object->Add<HealthController>(), "_impactTypes", types);

    auto settings = std::make_shared<ChipComponentSettings>();
    SetField(*settings, "_impactTypes", types);
    SetField(chip, "_settings", Engine::AssetRef<ChipComponentSettings>(settings));
    SetField(chip, "_impactingCellProcessType", Busy);
    SetField(chip, "_viewReference", Engine::Ref(_viewTemplate.get()));
    return *object;
}

ChipComponent& Board::CreateChip(char letter)
{
    return *Instantiator.Instantiate(GetChipTemplate(letter), {}, &Grid->GetObject()).Get<ChipComponent>();
}

std::string Board::Show() const
{
    std::string text;
    // The reverse of SplitRows: the highest row comes first, down to row 0, without spaces and
    // with a line break after each. The rows "B." and "RG" give "RG", then "B.".
    for (int y = Grid->GetHeight(); y-- > 0;) {
        for (int x = 0; x < Grid->GetWidth(); ++x) {
            const auto cell = Grid->GetCell({ x, y });
            text += !cell ? '#' : cell->IsEmpty() ? '.' : cell->GetChip()->GetObject().GetName().front();
        }
        text += '\n';
    }
    return text;
}

void Board::Run(int frames)
{
    for (; frames > 0; --frames)
        World.Frame();
}

void Board::Settle()
{
    // Waits for two stable frames in a row; an unstable one sets the count back to 0. Gives up
    // after 600 frames, ten seconds of the game's time, and doesn't say so: a test that needs to
    // know has to ask Stabilization.
    for (int calm = 0, frames = 0; calm < 2 && frames < 600; ++frames) {
        World.Frame();
        calm = Stabilization->IsFieldStable() ? calm + 1 : 0;
    }
}

}
