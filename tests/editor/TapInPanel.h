// Taps a control of the editor's topmost panel, and scrolls to it first: the canvas behind may show the same words.
#pragma once

#include "app/GameDriver.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "graphics/Text3D.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

// By a text or a name. What the panel does not have is looked for on the whole screen.
inline bool TapInPanel(engine::GameDriver& game, const std::string& control) {
  game.StepSeconds(0.3);
  const auto& open = LevelEditorInspector::Current();
  if (open.empty()) return game.Tap(control);
  const std::vector<Text3D*> texts = open.back()->Object().GetAllBelow<Text3D>();
  const auto found = std::ranges::find_if(texts, [&](const Text3D* text) { return text->text == control; });
  if (found == texts.end()) return game.Tap(control);
  const SceneObject& text = (*found)->Object();
  if (auto* const list = text.GetUpwards<MUI_ClippedScroll>())
    for (const float side : {-0.5f, 0.5f}) list->EnsureVisible(text.Place().Position() + Vec3(0, side, 0));
  game.Step(2);
  Vec2 pixel;
  if (!game.PixelOf(text, pixel)) return false;
  game.TapAt(pixel);
  return true;
}

}  // namespace game
