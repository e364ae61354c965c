// Texts of a screen that must be wrapped again, as after a change of language.
#include "Comparison.h"
#include "graphics/Text3D.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {
namespace {

using engine::SceneObject;

constexpr int kWrappedTexts = 500;
// The colour tag puts markup among the words that are to be wrapped.
constexpr const char* kWords =
    "The freighter left the dock at dawn, with forty tons of <color=#FFD33B>ore</color> on board.";

// Creates the texts once and then, in each pass, gives every one new words and wraps it.
const bench::Comparison wrapping(
    "measuring and wrapping 500 texts, in loops", 16,
    [](benchmark::State& state) {
      std::vector<MUI_setup_LineBreak*> texts;
      for (int i = 0; i < kWrappedTexts; ++i) {
        SceneObject& object = SceneObject::Create("text");
        object.Add<engine::Text3D>();
        texts.push_back(&object.Add<MUI_setup_LineBreak>());
      }
      int number = 0;
      for (auto _ : state) {
        // Another number each pass makes the words differ from those of the pass before, so a
        // result kept from then would not fit.
        ++number;
        bench::TimeOne(state, [&] {
          for (MUI_setup_LineBreak* text : texts) {
            // The text is replaced before it is broken, so BreakNow starts from unwrapped words.
            // Formatting them is timed as well.
            text->Object().Get<engine::Text3D>()->text = fmt::format("{}. {}", number, kWords);
            text->BreakNow();
          }
        });
      }
      engine::Scenes::TakeDownAll();
    },
    bench::VirtualCalls, bench::Timing::own);

}  // namespace
}  // namespace game
