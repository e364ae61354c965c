/*
 * Offers the speakers in two scrolling rows, the author's own and the built-in ones, and hands the
 * choice to the dialogue panel. Both rows are built anew at each Show, so characters made or
 * changed since then appear. The picker does not hide itself: SelectCharacter, CreateCharacter and
 * ShowScript of the panel switch the windows.
 */
#include "editor/dialogue/SpeakerPicker.h"

#include "editor/EditorControls.h"
#include "editor/dialogue/LE_LI_Dialog.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/Window.h"

namespace game {
namespace {

constexpr Vec2 kSpeakerCell{1.33f, 1.6f};
// The step leaves 1.45 - 1.33 = 0.12 between two cells, just enough for a mark of 0.06 on either
// side.
constexpr float kSpeakerStep = 1.45f, kSpeakerRow = 2.02f, kMarkWidth = 0.06f;

}  // namespace

BEHAVIOUR_TABLE(SpeakerPicker) {}

void SpeakerPicker::Furnish(const Area& screen, const Ref<LE_LI_Dialog>& panel) {
  owner = panel;
  Area area = Build::Window(screen, {12.5f, 6.9f}, "tUI_WhoSpeaks", {panel.Get(), &LE_LI_Dialog::ShowScript});
  Build::Heading(area.Top(0.42f), "tUI_OwnCharacters");
  Area own = area.Top(kSpeakerRow);
  newCharacter =
      Build::Tile(own.Left(2.8f).Top(kSpeakerCell.y + 2 * kMarkWidth),
                  {.text = "tUI_NewCharacter", .icon = "window/plus"}, {panel.Get(), &LE_LI_Dialog::CreateCharacter});
  customScroll = EditorControls::ScrollRow(own);
  Build::Heading(area.Top(0.42f), "tUI_BuiltInCharacters");
  builtinScroll = EditorControls::ScrollRow(area.Top(kSpeakerRow));
}

void SpeakerPicker::Show(const std::string& chosenId) {
  Object().SetActive(true);
  // The tile for a new character is the start unless a row holds the chosen speaker, whose cell
  // then takes over.
  ControllerSelectionWindow::StartOn(*newCharacter);
  BuildCharacterList(*customScroll, DialogCharacterList::customCharacters, chosenId);
  BuildCharacterList(*builtinScroll, DialogCharacterList::builtinCharacters, chosenId);
}

void SpeakerPicker::BuildCharacterList(MUI_ClippedScroll& row, const DialogCharacterList::List& characters,
                                       const std::string& chosenId) const {
  // Cells of an earlier Show go first, or the speakers would pile up.
  Window::EmptyHolder(row, 0);
  // Puts the first cell's left edge on that of the row: for a row 8 wide its middle is at (1.33 -
  // 8) / 2 = -3.335, and half a cell further left is -4.
  Area place(*row.container, kSpeakerCell, Vec2(kSpeakerCell.x - row.scrollSize.x, -kSpeakerCell.y) / 2.0f);
  // Leaves room at the left and the top for the mark around the first cell.
  place = place.Moved({kMarkWidth, -kMarkWidth});
  for (const auto& character : characters) {
    if (character->id == chosenId) Build::Frame(place.Inside(-kMarkWidth), FrameKind::button, FrameLook::accent);
    SceneObject& cell = parts::Child(place, character->id, parts::kControlDepth);
    parts::Show(cell, SlicedMesh::Frame(kSpeakerCell), character->GetMaterial());
    parts::Touchable(cell, kSpeakerCell);
    auto& effect = cell.Add<MUI_click_Effect>();
    if (character->id == chosenId) ControllerSelectionWindow::StartOn(effect);
    Press(owner.Get(), &LE_LI_Dialog::SelectCharacter, character->id).AddTo(cell);
    cell.SetActive(true);
    place = place.Moved({kSpeakerStep, 0});
  }
  // Called once the cells are in place, since the row's extent depends on them.
  row.ContentsChanged();
}

}  // namespace game
