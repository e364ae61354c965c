#include "mission/sound/Subtitles.h"

#include "base/Utf8.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "scene/Time.h"

namespace game {
namespace {

constexpr double kSecondsPerLetter = 0.1;

}  // namespace

BEHAVIOUR_TABLE(Subtitles) {
  table.Fields<&Subtitles::subtitles, &Subtitles::bar>();
}

void Subtitles::OnCreate() {
  instance = this;
  Clear();
}

void Subtitles::Show(const std::string& txt, float time) {
  if (!instance) return;
  isVisible = true;
  const std::string& text = Trl::Get(txt);
  instance->Write(text);
  instance->showTime =
      engine::Time::Now() + (time > 0 ? double(time) : kSecondsPerLetter * double(engine::CountCharacters(text)));
}

void Subtitles::Clear() {
  isVisible = false;
  if (instance) instance->Write("");
}

void Subtitles::Write(const std::string& text) {
  if (bar) bar->SetActive(!text.empty());
  if (!subtitles[0]) return;
  subtitles[0]->text = text;
  subtitles[0]->Object().Send(UiMessage::TextChanged);  // which may wrap it
  if (subtitles[1]) subtitles[1]->text = subtitles[0]->text;
}

void Subtitles::OnFrame() {
  if (isVisible && engine::Time::Now() > showTime) Clear();
}

}  // namespace game
