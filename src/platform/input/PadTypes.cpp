/*
 * Translates between SDL's controller types, the ids of pad makes, and the numbers by which each
 * make knows its elements. IdOf() leads from SDL's type to an id, and ElementNumber() from that id
 * and an element to a number. Both search the same constant table and take the first row that
 * matches.
 */
#include "input/PadTypes.h"

#include <SDL2/SDL.h>

namespace engine {
namespace {

using Numbers = std::array<int8_t, size_t(PadElement::count)>;

// `numbers` only refers to a layout, so several makes can share one; the layouts are constants
// that last as long as the program.
struct PadKind {
  int sdlType;
  std::string_view id;
  const Numbers& numbers;
};

// In the order of PadElement: sticks, triggers, south east west north, shoulders, back start guide, pressed sticks, and
// the direction pad as up right down left.
constexpr Numbers kCommonLayout = {0, 1, 2, 3, 11, 13, 4, 5, 7, 8, 10, 12, 14, 15, 16, 17, 18, 19, 20, 21, 22};
constexpr Numbers kLettered = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 22, 14, 15, 16, 17, 18, 19};
// The -1 stands at the place of `guide`: this make has no number for it.
constexpr Numbers kShapes3 = {0, 1, 2, 3, 9, 11, 4, 5, 6, 7, 8, 10, 12, 13, -1, 14, 15, 16, 17, 18, 19};
constexpr Numbers kShapes4 = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 18, 19, 20, 21};
constexpr Numbers kTwoHanded = {0, 1, 2, 3, 10, 11, 4, 5, 6, 7, 8, 9, 12, 13, 15, 16, 17, 18, 19, 20, 21};
// Half a pad, held across: its buttons are turned by a quarter.
constexpr Numbers kLeftHalf = {0, 1, -1, -1, -1, -1, 4, 2, 5, 3, 6, 7, -1, 11, 10, 12, -1, -1, -1, -1, -1};
constexpr Numbers kRightHalf = {0, 1, -1, -1, -1, -1, 2, 3, 4, 5, 6, 7, -1, 11, 10, 12, -1, -1, -1, -1, -1};

// The last row has no type of SDL's and is meant to be found by its id. Rows that share an id must
// share a layout, too, because a search by id stops at the first.
constexpr PadKind kTypes[] = {
    {SDL_CONTROLLER_TYPE_XBOX360, "d74a350e-fe8b-4e9e-bbcd-efff16d34115", kLettered},
    {SDL_CONTROLLER_TYPE_XBOXONE, "19002688-7406-4f4a-8340-8d25335406c8", kLettered},
    {SDL_CONTROLLER_TYPE_PS3, "71dfe6c8-9e81-428f-a58e-c7e664b7fbed", kShapes3},
    {SDL_CONTROLLER_TYPE_PS4, "cd9718bf-a87a-44bc-8716-60a0def28a9f", kShapes4},
    {SDL_CONTROLLER_TYPE_PS5, "cd9718bf-a87a-44bc-8716-60a0def28a9f", kShapes4},  // the same signs
    {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_PRO, "7bf3154b-9db8-4d52-950f-cd0eed8a5819", kTwoHanded},
    {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_PAIR, "521b808c-0248-4526-bc10-f1d16ee76bf1", kTwoHanded},
    {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_LEFT, "3eb01142-da0e-4a86-8ae8-a15c2b1f2a04", kLeftHalf},
    {SDL_CONTROLLER_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT, "605dc720-1b38-473d-a459-67d5857aa6ea", kRightHalf},
    {-1, PadTypes::kCommon, kCommonLayout},
};

}  // namespace

// The test for negative types keeps -1 from matching the row of the common layout.
std::string_view PadTypes::IdOf(int sdlControllerType) {
  const PadKind* type = std::ranges::find(kTypes, sdlControllerType, &PadKind::sdlType);
  return type == std::end(kTypes) || sdlControllerType < 0 ? std::string_view() : type->id;
}

// With kCommon, `south` is element 6 and gives 4, while `leftTrigger` is element 4 and gives 11.
// An id without a row gives -1.
int PadTypes::ElementNumber(std::string_view typeId, PadElement element) {
  const PadKind* type = std::ranges::find(kTypes, typeId, &PadKind::id);
  return type == std::end(kTypes) || element >= PadElement::count ? -1 : type->numbers[size_t(element)];
}

}  // namespace engine
