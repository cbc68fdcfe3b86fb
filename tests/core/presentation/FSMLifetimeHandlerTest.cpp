/*
 * Checks that the steps inside the states of an Fsm get the life of components when an
 * FSMLifetimeHandler sits on the same object. One test lets steps write their calls into a shared
 * string and compares the order; the other lets a step raise an event that outside code listens
 * to. Both build the machine from text, so step types are found by their registered names.
 */
#include "core/presentation/FSMLifetimeHandler.h"

#include "core/state/variables/DataVariablesManager.h"
#include "engine/fsm/Fsm.h"
#include "engine/fsm/FsmStep.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Core {

class FSMLifetimeHandlerTest : public InjectedSceneTest { };

/// Takes down its whole life.
class LivingStep final : public Engine::FsmStep,
                         public IInjectable,
                         public IInitable,
                         public ISceneLoadable,
                         public IDisposable {
public:
    // Static because the steps are made by the loader and the test never holds them; it outlives a
    // test, so it is cleared before use.
    static inline std::string Life;

private:
    void InjectDependencies(DependencyContainer&) override { Note("injected"); }
    void Init() override { Note("initialised"); }
    AsyncProcess Load() override { return Note("loaded"), nullptr; }
    void Dispose() override { Note("disposed"); }
    void OnEnter() override { Note("entered"); }

    void Note(const char* moment) const { Life += GetState().Name + " " + moment + ", "; }
};
REGISTER_TYPE(LivingStep);

TEST_F(FSMLifetimeHandlerTest, StepsLiveLikeComponents)
{
    LivingStep::Life.clear();
    auto& machine =
        Load(R"({ "name": "Machine", "components": [ { "type": "FSMLifetimeHandler" }, { "type": "Fsm", "states": [
        { "name": "A", "steps": [ { "type": "LivingStep" } ] }, { "name": "B", "steps": [ { "type": "LivingStep" } ] } ] } ] })");
    EXPECT_TRUE(machine.Get<ISceneLoadable>()->Load()->IsCompleted());
    RunFrame();
    Instantiator.DisposeGameObject(machine);
    RunFrame();
    // Each stage up to loading goes through both states before the next begins. B is never entered
    // and is still injected, initialised, loaded and disposed.
    EXPECT_EQ(LivingStep::Life,
        "A injected, B injected, A initialised, B initialised, A loaded, B loaded, A entered, A disposed, B "
        "disposed, ");
}

TEST_F(FSMLifetimeHandlerTest, AStepRaisesASharedEvent)
{
    Provide<DataVariablesManager>();
    LoadAsset("event", R"({ "type": "DataVariableAssetEvent" })");
    Load(R"({ "name": "Variables", "components": [ { "type": "DataVariablesManager" } ] })");
    Load(R"({ "name": "Machine", "components": [ { "type": "FSMLifetimeHandler" }, { "type": "Fsm", "states": [
        { "name": "A", "steps": [ { "type": "RaiseDataEventOnEnterAction", "eventAsset": "event" } ] } ] } ] })");
    const auto event = Get<DataVariablesManager>("Variables")
                           .GetEventShared(Engine::AssetStore::Current().Load<DataVariableAssetEvent>("event"));
    // Listening starts before the first frame, or the event raised on entering A would be missed.
    const Counter raised(*event);
    Run(Seconds(0.1f));
    EXPECT_EQ(raised, 1);
    EXPECT_TRUE(Get<Engine::Fsm>("Machine").IsFinished());
}

}
