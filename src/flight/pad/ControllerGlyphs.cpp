/*
 * Turns a pad binding into a letter and the font that draws it as a sign. Init fills in the fonts
 * of the device table; GetGlyph then picks the row of a make, asks PadTypes for the element's
 * number in that make and takes the letter at that position. Before Init the letters are found but
 * carry no font, and ControllerInput::LabelOf then shows the element's name instead.
 */
#include "flight/pad/ControllerGlyphs.h"

#include "graphics/letters/Font.h"
#include "input/PadTypes.h"

namespace game {
namespace {

struct DeviceGlyph {
  std::string_view deviceName, hardwareTypeGuid, fontPath;
  std::string_view glyphs;  // the letter of each element, by the element's number
  const engine::Font* font = nullptr;
};

constexpr std::string_view kXboxFont = "INPUT/GlyphFonts/Xbox One";
constexpr std::string_view kSwitchFont = "INPUT/GlyphFonts/NintendoSwitch";
constexpr std::string_view kSonyFont = "INPUT/GlyphFonts/Play Station 4";

constexpr std::string_view glyphsXbox = "hhccjvwryifznlgxsaophcm";
constexpr std::string_view glyphsSwitchDual = "qqeeBAYXTUVGMPCHqeILKJqeNNNN";
constexpr std::string_view glyphsSony = "mmbbrwyifglzcjhxsaopmb";

// A letter's position is the element's number: for "Xbox One", 3 gives 'c' and 4 gives 'j'.
// Inserting or dropping a letter shifts the signs of the elements after it.
DeviceGlyph devices[] = {
    {"XBox 360", "d74a350e-fe8b-4e9e-bbcd-efff16d34115", kXboxFont, glyphsXbox},
    {"Xbox One", "19002688-7406-4f4a-8340-8d25335406c8", kXboxFont, glyphsXbox},
    {"Nintendo Joy-Con (L)", "3eb01142-da0e-4a86-8ae8-a15c2b1f2a04", kSwitchFont, "qqKLJINNTVCMqq"},
    {"Nintendo Joy-Con (R)", "605dc720-1b38-473d-a459-67d5857aa6ea", kSwitchFont, "eeAXBYNNUGHPee"},
    {"Nintendo Joy-Con (Dual)", "521b808c-0248-4526-bc10-f1d16ee76bf1", kSwitchFont, glyphsSwitchDual},
    {"Nintendo Joy-Con (Handheld)", "1fbdd13b-0795-4173-8a95-a2a75de9d204", kSwitchFont, glyphsSwitchDual},
    {"Nintendo Switch Pro Controller", "7bf3154b-9db8-4d52-950f-cd0eed8a5819", kSwitchFont, glyphsSwitchDual},
    {"Sony DualShock 2", "c3ad3cad-c7cf-4ca8-8c2e-e3df8d9960bb", kSonyFont, glyphsSony},
    {"Sony DualShock 3", "71dfe6c8-9e81-428f-a58e-c7e664b7fbed", kSonyFont, glyphsSony},
    {"Steam Controller (non-native)", "2694f4b9-9d84-4f55-9ee8-78fbba744b7d", kXboxFont, glyphsXbox},
    {"Sony DualShock 4", "cd9718bf-a87a-44bc-8716-60a0def28a9f", kSonyFont, "mmbbgzrwyiflcjkkhxsaopmb"},
    {"Standardized Gamepad (for platform-specific standardized layouts)", "04c23ab3-2b99-4404-a5c4-f0df7e62938f",
     kXboxFont, "hhccwryifjzvnlngxsaophc"},
    {"Gamepad Template", engine::PadTypes::kCommon, kXboxFont, "hhccwrAyiAfjzvnlngxsaophcd"},
};

// An unlisted make gets the row of kCommon. That row must stay in the table, or the recursion
// would not end.
const DeviceGlyph& DeviceOf(std::string_view hardwareTypeGuid) {
  const DeviceGlyph* const device = std::ranges::find(devices, hardwareTypeGuid, &DeviceGlyph::hardwareTypeGuid);
  return device == std::end(devices) ? DeviceOf(engine::PadTypes::kCommon) : *device;
}

}  // namespace

void ControllerGlyphs::Init() {
  for (DeviceGlyph& device : devices) device.font = engine::Font::Find(device.fontPath);
}

std::optional<ControlLabel> ControllerGlyphs::GetGlyph(const engine::Binding& elem, std::string_view hardwareTypeGuid) {
  if (elem.source != engine::InputSource::pad) return std::nullopt;
  const DeviceGlyph& device = DeviceOf(hardwareTypeGuid);
  // Asks with the row's id, not the caller's, so that an unlisted make is numbered by the same
  // common layout from which its letters come.
  const int id = engine::PadTypes::ElementNumber(device.hardwareTypeGuid, engine::PadElement(elem.element));
  // A negative number means there is no such element; the upper bound keeps a number beyond a
  // short row from reading past its letters.
  if (id < 0 || size_t(id) >= device.glyphs.size()) return std::nullopt;
  return ControlLabel{device.font, std::string(1, device.glyphs[size_t(id)]), elem.source};
}

}  // namespace game
