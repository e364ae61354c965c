/*
 * Show translates a line, writes it to both labels and sets the time at which OnFrame clears it.
 * Write takes the wrapped text and its scale from the cache if Fit has stored them, and otherwise
 * has the label's object told that its text changed. Prepare fills that cache ahead of time. The
 * static functions work on the instance that OnCreate sets; without one, Show and Prepare do
 * nothing.
 */
#include "mission/sound/Subtitles.h"

#include "base/Utf8.h"
#include "core/services/Trl.h"
#include "graphics/DrawList.h"
#include "graphics/Text3D.h"
#include "scene/Time.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {
namespace {

constexpr double kSecondsPerLetter = 0.1;
constexpr float kCloserToOneLine = 0.1f;

}  // namespace

BEHAVIOUR_TABLE(Subtitles) {
  table.Fields<&Subtitles::subtitles, &Subtitles::name, &Subtitles::bar>();
}

void Subtitles::OnCreate() {
  instance = this;
  // isVisible is static, so a line left over from an earlier instance would otherwise still count
  // as shown.
  Clear();
}

void Subtitles::Show(const std::string& txt, float time, const std::string& speaker) {
  if (!instance) return;
  isVisible = true;
  if (instance->name) instance->name->text = Trl::Get(speaker);
  const std::string& text = Trl::Get(txt);
  instance->Write(text);
  // Without a time above 0 a line stays 0.1 seconds for each character: 40 characters stay for 4
  // seconds.
  instance->showTime =
      engine::Time::Now() + (time > 0 ? double(time) : kSecondsPerLetter * double(engine::CountCharacters(text)));
}

void Subtitles::Clear() {
  isVisible = false;
  if (instance) instance->Write("");
}

void Subtitles::Prepare(const std::vector<std::string>& keys, const std::vector<std::string>& speakers) {
  if (!instance || !instance->subtitles[0]) return;
  // The loops below overwrite the label and the bar; writing this line again at the end brings
  // both back.
  const std::string shown = instance->line;
  for (const std::string& key : keys) instance->Fit(Trl::Get(key));
  engine::DrawList unseen;
  for (const std::string& key : keys) {  // their letters are drawn, and the label gets room for the longest
    instance->Write(Trl::Get(key));
    instance->subtitles[0]->AddTo(unseen, {}, instance->subtitles[0]->WorldBounds());
  }
  if (Text3D* const label = instance->name.Get()) {
    const std::string present = label->text;
    for (const std::string& speaker : speakers) {
      label->text = Trl::Get(speaker);
      label->AddTo(unseen, {}, label->WorldBounds());
    }
    label->text = present;
  }
  instance->Write(shown);
}

void Subtitles::Fit(const std::string& text) {
  Text3D& label = *subtitles[0];
  if (bar) bar->SetActive(true);
  label.text = text;
  if (auto* const lineBreak = label.Object().Get<MUI_setup_LineBreak>()) lineBreak->BreakNowText(true);
  // The key is the text before wrapping, because Write looks it up by what Show hands over;
  // label.text may hold line breaks by now.
  fitted[text] = {label.text, label.Place().LocalScale()};
}

void Subtitles::Write(const std::string& text) {
  line = text;
  if (bar) bar->SetActive(!text.empty());
  if (!subtitles[0]) return;
  if (const auto known = fitted.find(text); known != fitted.end()) {
    subtitles[0]->text = known->second.lines;
    subtitles[0]->Place().SetLocalScale(known->second.scale);
  } else {
    subtitles[0]->text = text;
    subtitles[0]->Object().Send(UiMessage::TextChanged);  // which may wrap it
  }
  if (subtitles[1]) subtitles[1]->text = subtitles[0]->text;
  if (!name) return;
  // The height is taken from nameHeight each time, so the shift never adds up: with nameHeight 2
  // the name sits at 1.9 over one line and at 2 over more.
  const bool isOneLine = subtitles[0]->text.find('\n') == std::string::npos;
  const Vec3 place = name->Place().LocalPosition();
  name->Place().SetLocalPosition({place.x, nameHeight - (isOneLine ? kCloserToOneLine : 0), place.z});
}

void Subtitles::OnFrame() {
  if (isVisible && engine::Time::Now() > showTime) Clear();
}

}  // namespace game
