/*
 * Makes a control's texts and materials faint, and puts them back from what parts_ recorded before
 * the change.
 */
#include "ui/Dimmer.h"

#include "graphics/Text3D.h"
#include "ui/Theme.h"

namespace game {

void Dimmer::Dim(SceneObject& control) {
  // Without this, a second Dim() would record the faint look as the original: alpha 0.8 at opacity
  // 0.5 would come back as 0.4.
  Restore();
  for (Renderer* const renderer : control.GetAllBelow<Renderer>(engine::Search::all)) {
    if (Text3D* const text = renderer->Object().Get<Text3D>()) {
      const Color colour = text->GetColor();
      parts_.push_back({renderer, nullptr, colour.a});
      text->SetColor(colour.WithAlpha(colour.a * Theme::Get().motion.disabledOpacity));
    } else if (const MaterialPtr material = renderer->GetMaterial()) {
      parts_.push_back({renderer, material, 1});
      renderer->SetMaterial(Theme::Faint(material));
    }
  }
}

void Dimmer::Restore() {
  for (const Part& part : std::exchange(parts_, {})) {
    if (!part.renderer) continue;
    if (part.material) {
      part.renderer->SetMaterial(part.material);
    } else if (Text3D* const text = part.renderer->Object().Get<Text3D>()) {
      // Only alpha is put back, so a colour changed meanwhile stays.
      text->SetColor(text->GetColor().WithAlpha(part.textAlpha));
    }
  }
}

}  // namespace game
