/*
 * Shows one text box for each intro page and writes the texts back to the campaign. The pages live
 * in a working copy, and the boxes are built anew from it whenever a page is added or removed.
 * What was typed must therefore be taken into the copy before each such change. Closing the window
 * and putting the game away both end in the same store step.
 */
#include "editor/projects/LevelEditorIntroWindow.h"

#include "core/screens/BaseLoaderFromMenu.h"
#include "core/services/Trl.h"
#include "editor/projects/Project.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorIntroWindow) {}

// The cross keeps what was typed, too: it is also the back key, which is pressed in passing.
void LevelEditorIntroWindow::Furnish(const Area& screen) {
  const Press apply{this, &LevelEditorIntroWindow::Apply};
  constexpr Vec2 kSize(12.5f, 9.2f);
  Area area = Build::Window(screen, kSize, "tUI_Intro", apply);
  tooLong = EditorControls::ErrorBesideTitle(Area(area.Object(), kSize));
  Area buttons = area.Bottom(0.96f, 0.2f);
  Build::MainButton(buttons.Right(3.2f), {.text = "tUI_Done", .icon = "window/check"}, apply);
  btnAdd = Build::Button(buttons.Right(4.2f), {.text = "tUI_AddPage", .icon = "window/plus"},
                         {this, &LevelEditorIntroWindow::AddPage})
               .Object();
  scroll = Build::ScrollList(area).view;
}

void LevelEditorIntroWindow::Show() {
  if (!Project::Current) return;
  Window::Show();
  intro = Project::Current->campaignData->intro;
  // A campaign without an intro still gets one box, which fields.front() below relies on.
  if (intro.empty()) intro.emplace_back();
  BuildPages();
  fields.front()->typesAtOnce = intro.front().empty();  // else a Return in passing would change it
  scroll->ResetPosition();
}

void LevelEditorIntroWindow::BuildPages() {
  constexpr float kPageHeight = 2.9f;
  btnAdd->SetActive(intro.size() < maxPages);
  fields.clear();
  Area rows = EditorControls::Refill(*scroll);
  for (const std::string& page : intro) {
    Area row = rows.Top(kPageHeight);
    // The box of this row is not in the list yet, so the list's size is this row's index: 0 for
    // the box named "Page 1". Building all rows again after a removal keeps these indexes right.
    EditorControls::BareButton(row.Right(0.8f, 0).Top(0.9f), "window/delete", Tone::danger,
                               {this, &LevelEditorIntroWindow::RemovePage, int(fields.size())});
    MUI_MultilineInputText& field = Build::TextBox(row, "tUI_TapToWrite");
    field.Object().SetName(fmt::format("Page {}", fields.size() + 1));
    field.limitTextToArea = false;
    field.SetText(page);
    field.linesChanged.Add(this, &LevelEditorIntroWindow::CheckLengths);
    fields.emplace_back(field);
  }
  // The handlers were added after the texts were set, so the lengths are checked once here.
  CheckLengths();
}

void LevelEditorIntroWindow::CheckLengths() {
  constexpr int kMost = BaseLoaderFromMenu::MostLines;
  const bool isTooLong =
      std::ranges::any_of(fields, [](const auto& field) { return field->GetLines().size() > kMost; });
  tooLong.Show(isTooLong ? Trl::GetFormat("tUI_PageTooLong", std::to_string(kMost)) : "");
}

// Needs one box for each page in the same order, which holds from one BuildPages to the next
// change of the copy.
void LevelEditorIntroWindow::TakeTexts() {
  for (size_t i = 0; i < fields.size(); ++i) intro[i] = fields[i]->GetText();
}

void LevelEditorIntroWindow::AddPage() {
  if (intro.size() >= maxPages) return;
  TakeTexts();
  intro.emplace_back();
  BuildPages();
  fields.back()->typesAtOnce = true;
  Run(EditorControls::ScrollToEnd(scroll));
}

void LevelEditorIntroWindow::RemovePage(int idx) {
  if (idx < 0 || idx >= int(intro.size())) return;
  // Before the erase, while box i still belongs to page i; BuildPages would otherwise fill the
  // boxes with the older texts.
  TakeTexts();
  intro.erase(intro.begin() + idx);
  BuildPages();
}

void LevelEditorIntroWindow::Apply() {
  Hide();
  Store();
  if (wndOverview) wndOverview->Show();
}

void LevelEditorIntroWindow::OnPutAway() {
  Store();
}

void LevelEditorIntroWindow::Store() {
  TakeTexts();
  std::vector<std::string> pages = intro;
  // Drops pages that are empty or hold only line breaks; one of spaces stays. The working copy
  // keeps them all, so it still matches the boxes.
  std::erase_if(pages, [](const std::string& page) { return page.find_first_not_of('\n') == page.npos; });
  // The exchange returns the former pages, so the project is saved only when they differ.
  if (std::exchange(Project::Current->campaignData->intro, pages) != pages) Project::Current->Save();
}

}  // namespace game
