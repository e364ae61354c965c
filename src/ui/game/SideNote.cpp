/*
 * Shows one line of text for some seconds of game time and then empties it. Create must come
 * before Show, which otherwise does nothing; a new note replaces the old one along with its end
 * time.
 */
#include "ui/game/SideNote.h"

#include "graphics/Text3D.h"
#include "scene/Time.h"
#include "ui/builders/Build.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(SideNote) {}

SideNote& SideNote::Create(const Area& place) {
  auto& note = Build::Spot(place, "Note").Add<SideNote>();
  note.text_ = Build::Label(Area(note.Object(), place.Size()), "", {.size = Letters::label, .overScene = true});
  instance = note;
  return note;
}

void SideNote::Show(const std::string& text, float seconds) {
  if (!instance) return;
  Write(instance->text_, text);
  instance->until_ = engine::Time::Now() + double(seconds);
}

void SideNote::OnFrame() {
  if (text_ && !text_->text.empty() && engine::Time::Now() > until_) Write(text_, "");
}

}  // namespace game
