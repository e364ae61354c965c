/*
 * Keeps one hint bubble per scene behind static calls that do nothing until it has been created.
 * Show sets text and end time and leaves the plate to the next late frame, which fits it to the
 * text and later hides both.
 */
#include "ui/game/Message.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/DialogueScript.h"
#include "scene/Time.h"
#include "scenery/light/Weather.h"
#include "ui/common/MUI_Sound.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(Message) {
  table.Fields<&Message::text, &Message::bkg, &Message::mapTutorial>();
}

void Message::OnCreate() {
  inst = this;
  if (mapTutorial) mapTutorial->SetActive(false);
  // Taken before FitPlate moves anything: it reuses x and z from here and works out y anew.
  if (bkg) posBkgOrg = bkg->Place().LocalPosition();
  if (text) posTxtOrg = text->Place().LocalPosition();
  Hide();
}

void Message::Show(const std::string& t, float delay) {
  if (!inst || !inst->text || !inst->bkg) return;
  Message& hint = *inst;
  if (Weather::IsNight()) hint.text->SetColor({1, 1, 1, 0.5f});
  hint.Place().SetLocalScale(1);
  hint.time = Time::Now() + double(delay);
  hint.text->Object().SetActive(true);
  hint.bkg->SetActive(true);
  hint.text->text = t;
  hint.text->Object().Send(UiMessage::TextChanged);
  hint.updateBkg = true;
}

void Message::Remark(const std::string& key) {
  constexpr float kSecondsToRead = 3;
  const std::vector<DialogueScript::Line> lines = DialogueScript::Read(Trl::Get(key));
  Show(lines.empty() ? Trl::Get(key) : lines.front().body, kSecondsToRead);
  // Comes after Show, which may have set the night colour.
  if (inst && inst->text) inst->text->SetColor(Color());  // indoors it is never night
}

void Message::Hide() {
  if (!inst) return;
  // Puts the end far ahead, or OnLateFrame would hide the bubble and play the sound again in each
  // frame.
  inst->time = Time::Now() + 100000;
  if (inst->bkg) inst->bkg->SetActive(false);
  if (inst->text) inst->text->Object().SetActive(false);
}

bool Message::IsVisible() {
  return inst && inst->text && inst->text->Object().IsActive();
}

void Message::RepaintBkg() {
  if (IsVisible()) inst->FitPlate();
}

void Message::ShowMapTutorial() {
  if (inst && inst->mapTutorial) inst->mapTutorial->SetActive(true);
}

void Message::OnLateFrame() {
  if (updateBkg) FitPlate();
  if (time >= Time::Now()) return;
  Hide();
  MUI_Sound::Play(UiSound::close);
}

void Message::FitPlate() {
  updateBkg = false;
  if (!text || !bkg) return;
  const Vec3 size = text->WorldBounds().Size() / Vec3(MUI_ClippedScroll::Scale(text->Object(), false), 1);
  // The anchor counts row by row in threes, so 5 means column 2, row 1.
  const int column = int(text->format.anchor) % 3, row = int(text->format.anchor) / 3;  // 0: left, upper
  const float height = size.y + 0.4f;
  bkg->Place().SetLocalScale(size + Vec3(1, 0.4f, 0));
  text->Place().SetLocalPosition({posTxtOrg.x, -height / 2, posTxtOrg.z});
  // Moves the plate's centre from the text's anchor to the text's middle. For a text of 4 by 1
  // anchored at the upper left, x grows by 2 and y is -0.7 - 0.5 = -1.2.
  bkg->Place().SetLocalPosition(
      {posBkgOrg.x + float(1 - column) * size.x / 2, -height / 2 + float(row - 1) * size.y / 2, posBkgOrg.z});
  bkg->Send(UiMessage::Calculate);
}

}  // namespace game
