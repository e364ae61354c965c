// The campaign editor with a story of 1,000 nodes.
#include "Comparison.h"
#include "app/App.h"
#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "core/services/SceneName.h"
#include "editor/LargeStory.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/projects/Project.h"
#include "graphics/Camera.h"
#include "input/InputFeed.h"
#include "mission/TestBattle.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"

namespace game {
namespace {

// All but what the graphics card does.
void EditorFrame() {
  engine::App::Simulate(0.02);
  for (engine::Camera* const camera : engine::Camera::Active()) TestBattle::PlanPicture(*camera);
}

// Opens the editor on a new project, puts the large story into it and lets 100 frames pass before
// `measure` runs its own loop. The inner block ends the game before `quitting` is cleared; the
// other way round, the end of the game could set it again.
void InTheEditor(const std::function<void(engine::GameDriver&)>& measure) {
  {
    engine::GameDriver game;
    RegisterScenes();
    game.Start(SceneName::editor);
    Project::Create("Large");
    LevelEditorManager::SwitchUI(LevelEditorManager::Mode::Logic);
    LogicEditorManager::Load(LargeStory(), false);
    for (int frame = 0; frame < 100; ++frame) EditorFrame();
    measure(game);
  }
  Player::quitting = false;  // the next benchmark finds the game as after a launch
}

const bench::Comparison loadingTheEditor(
    "the editor's scene loads, in loops", 60,
    [](benchmark::State& state) {
      InTheEditor([&state](engine::GameDriver&) {
        for (auto _ : state) {
          engine::Scenes::Load(SceneName::editor);
          engine::App::Frame(0.02);
          EditorFrame();
        }
      });
    },
    bench::VirtualCalls);

const bench::Comparison openingAGraph(
    "a graph of 1,000 nodes opens, in loops", 450,
    [](benchmark::State& state) {
      InTheEditor([&state](engine::GameDriver& game) {
        // The story was only handed to the editor so far. It is saved once, because each pass
        // below loads the project anew by its ID.
        LogicEditorManager::SaveAll();
        for (auto _ : state) {
          // Starting the editor again is setup for each pass, and only the loading, the switch to
          // the graph and one frame are timed.
          state.PauseTiming();
          game.Start(SceneName::editor);  // with an empty pool of nodes
          state.ResumeTiming();
          Project::Load(Project::Current->ID);
          LevelEditorManager::SwitchUI(LevelEditorManager::Mode::Logic);
          EditorFrame();
        }
      });
    },
    bench::VirtualCalls);

const bench::Comparison changingAGraph(
    "a change among 1,000 nodes, with its step of undo, in loops", 50,
    [](benchmark::State& state) {
      InTheEditor([&state](engine::GameDriver&) {
        for (auto _ : state) {
          // The same node is reported in each pass, and the frame after it belongs to the measured
          // time.
          LogicEditorManager::AlterChange(EntityRegistry::GetNode(5), NodeDirtyFlags::Name);
          EditorFrame();
        }
      });
    },
    bench::VirtualCalls);

const bench::Comparison draggingANode(
    "a frame of dragging one of 1,000 nodes, in loops", 1.5,
    [](benchmark::State& state) {
      InTheEditor([&state](engine::GameDriver& game) {
        Vec2 pixel;
        // The finger goes down where node 1 appears on the screen.
        game.PixelOf(EntityRegistry::GetNode(1)->Object(), pixel);
        engine::InputFeed::FingerDown(0, pixel);
        int frames = 0;
        const auto drag = [&] {
          // Even frames put the finger 90 pixels to the side and odd ones 60, so it moves by 30 in
          // each frame; a finger at rest would leave the drag nothing to do.
          engine::InputFeed::FingerTo(0, pixel + Vec2(frames++ % 2 ? 60 : 90, -40));
          EditorFrame();
        };
        // A step of its own lets the press arrive before the finger moves.
        game.Step();
        while (frames < 10) drag();
        // Makes sure that the ten frames really began a drag, or the loop would time idle frames.
        if (!LevelEditorGestureHandler::CurrentMovable) return state.SkipWithError("no node is dragged");
        for (auto _ : state) drag();
        // Lifted while the game still runs, so that the release is handled in a last step.
        engine::InputFeed::FingerUp(0);
        game.Step();
      });
    },
    bench::VirtualCalls);

}  // namespace
}  // namespace game
