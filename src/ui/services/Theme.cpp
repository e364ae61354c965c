/*
 * Turns the text of the theme file into a Theme and makes shared materials from it. Get reads the
 * text once and hands it to Read, which fills the struct group by group; a missing or malformed
 * member throws, so no half-filled Theme gets out. The material functions keep what they make:
 * frames by kind and look with values from Get, icons and plain squares by look and colour.
 * Callers with the same arguments therefore share one material, and a change to it shows wherever
 * it is used.
 */
#include "ui/services/Theme.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "data/Resources.h"
#include "graphics/Atlas.h"

namespace game {
namespace {

using engine::Color;
using nlohmann::json;

// Takes six hex digits and, after one space, a percentage: #0A131F 82% gives the number 0x0A131F
// and an alpha of 0.82. Without the second part percent stays 100.
Color ParseColour(const std::string& text) {
  uint32_t number = 0;
  int percent = 100;
  const char* const end = text.data() + text.size();
  const auto [colourEnd, error] = std::from_chars(text.data() + 1, end, number, 16);
  // Parsing stops at the first character that is no hex digit, so an end at 7 demands exactly six
  // of them; five or eight are refused.
  bool right = text.starts_with('#') && error == std::errc() && colourEnd == text.data() + 7;
  if (right && colourEnd != end) {
    const auto [percentEnd, percentError] = std::from_chars(colourEnd + 1, end, percent);
    // The % must be the last character; its place is tested before it is read.
    right = *colourEnd == ' ' && percentError == std::errc() && percentEnd + 1 == end && *percentEnd == '%';
  }
  if (!right) throw std::runtime_error("a colour looks like #0A131F or #0A131F 82%");
  return Color::Hex(number, float(percent) / 100);
}

// Reads the members of one group; an error names the member and its line.
class Group {
 public:
  // Copies the group out of parent but only refers to text and name, so both must outlive this
  // object. A group that is missing throws here already.
  Group(const json& parent, const char* name, const std::string& text) : text_(text), name_(name) {
    Checked(name, [&] { group_ = parent.at(name); });
  }
  void operator()(const char* name, float& value) const {
    Checked(name, [&] { value = group_.at(name).get<float>(); });
  }
  void operator()(const char* name, Color& value) const {
    Checked(name, [&] { value = ParseColour(group_.at(name).get<std::string>()); });
  }
  void operator()(const char* name, std::array<float, 4>& value) const {
    Checked(name, [&] { value = group_.at(name).get<std::array<float, 4>>(); });
  }
  void operator()(const char* name, Theme::Look& value) const {
    Checked(name, [&] {
      const auto colours = group_.at(name).get<std::array<std::string, 3>>();
      value = {ParseColour(colours[0]), ParseColour(colours[1]), ParseColour(colours[2])};
    });
  }
  bool Has(const char* name) const { return group_.contains(name); }
  const json& Json() const { return group_; }

 private:
  // Runs one step and throws its error again with the place in the file added.
  template <class Step>
  void Checked(const char* name, Step step) const {
    try {
      step();
    } catch (const std::exception& error) {
      const size_t group = text_.find(fmt::format("\"{}\"", name_));
      // The search starts at the group's name, since a member such as row occurs in several
      // groups. A name that is not found counts as the end of the text, so the last line is
      // reported.
      const size_t place = std::min(text_.find(fmt::format("\"{}\"", name), group), text_.size());
      const auto line = 1 + std::count(text_.begin(), text_.begin() + ptrdiff_t(place), '\n');
      throw std::runtime_error(fmt::format("ui/theme.json, line {}, {}.{}: {}", line, name_, name, error.what()));
    }
  }

  json group_;
  const std::string& text_;
  const char* name_;
};

// Indexed by FrameKind, so the order must be that of the enum. The same holds for kLooks, where a
// look added to the enum without a name here would leave a null pointer.
constexpr std::array<const char*, 4> kKinds = {"window", "button", "row", "chip"};
constexpr std::array<const char*, size_t(FrameLook::count)> kLooks = {
    "normal", "selected", "pressed", "danger", "accent",    "field",  "typing",
    "hint",   "list",     "dense",   "tab",    "activeTab", "flight", "grip"};

engine::MaterialPtr MakeFrame(FrameKind kind, FrameLook look) {
  const Theme& theme = Theme::Get();
  const Theme::Frame& frame = theme.frames[size_t(kind)];
  const Theme::Look& colours = theme.looks[size_t(kind)][size_t(look)];
  const bool isMarked = look == FrameLook::selected || look == FrameLook::typing;
  // Light at the top goes with a visible bright line, except on the accent look; otherwise the
  // sheen gets alpha 0.
  const bool hasSheen = colours.bright.a > 0 && look != FrameLook::accent;
  auto material =
      std::make_shared<engine::Material>("frame", fmt::format("{}_{}", kKinds[size_t(kind)], kLooks[size_t(look)]));
  material->SetFloat("_Cut", frame.cut);
  material->SetColor("_Fill", colours.fill);
  material->SetColor("_Line", colours.line);
  material->SetFloat("_LineWidth", isMarked ? theme.frameLines.selected : theme.frameLines.line);
  material->SetColor("_Bright", colours.bright);
  material->SetFloat("_BrightWidth", theme.frameLines.bright);
  material->SetFloat("_BrightArm", frame.arm);
  material->SetColor("_Sheen", Color::Hex(0x9CC8F0, hasSheen ? frame.sheen : 0));
  material->SetFloat("_SheenDepth", frame.sheenDepth);
  // The flight look gets no value here, since how clear it is depends on the player.
  if (look != FrameLook::flight) material->SetFloat("_buttonAlpha", 1);
  if (look == FrameLook::activeTab) material->SetColor("_Mark", theme.colours.accent);
  return material;
}

engine::Material MakeIconLook() {
  engine::Material look("icons");
  const engine::Atlas* const icons = engine::Atlas::Find("icons");
  // Without the atlas the look stays untextured. IconMaterial keeps this result, so the atlas has
  // to be there before its first call.
  if (!icons) return look;
  look.SetTexture(icons->GetTexture());
  look.SetTexture("_Coloured", icons->GetColouredTexture());
  return look;
}

// Materials of one colour are the same, so that what they show is drawn together.
engine::MaterialPtr SharedMaterial(const engine::Material& look, Color colour) {
  static std::map<std::pair<std::string, std::array<float, 4>>, engine::MaterialPtr> known;
  // A new key gets an empty pointer, which is then filled through this reference. Colours are
  // compared exactly, and entries stay until the program ends, so a colour that changes smoothly
  // would add a material for each step.
  engine::MaterialPtr& material = known[{look.name, {colour.r, colour.g, colour.b, colour.a}}];
  if (material) return material;
  // A copy, so that look.name, a part of the key, stays as it is when the colour is appended to
  // the material's name.
  material = std::make_shared<engine::Material>(look);
  material->SetColor(colour);
  material->name += fmt::format(" {} {} {} {}", colour.r, colour.g, colour.b, colour.a);  // looks are found by name
  return material;
}

}  // namespace

// A name in the file is the member's name here.
#define READ(object, member) group(#member, object.member)

Theme Theme::Read(const std::string& text) {
  // Broken JSON throws here with the parser's own message, before there is a group to name.
  const json all = json::parse(text);
  Theme theme;
  {
    // READ calls whatever is named group at that point, hence a block with its own group for each
    // part.
    const Group group(all, "colours", text);
    Colours& to = theme.colours;
    READ(to, glass), READ(to, denseGlass), READ(to, raised), READ(to, row), READ(to, selectedRow);
    READ(to, line), READ(to, buttonLine), READ(to, brightLine), READ(to, buttonBrightLine);
    READ(to, text), READ(to, secondText), READ(to, accent), READ(to, textOnAccent);
    READ(to, information), READ(to, success), READ(to, danger), READ(to, hot), READ(to, canBeAdded),
        READ(to, scrollTrack);
    READ(to, veil), READ(to, dialogueVeil), READ(to, outline);
  }
  {
    const Group group(all, "texts", text);
    Texts& to = theme.texts;
    READ(to, label), READ(to, row), READ(to, title), READ(to, mainButton), READ(to, outline);
  }
  {
    const Group frames(all, "frames", text), looks(all, "looks", text);
    const Group shared(looks.Json(), "all", text);
    for (size_t i = 0; i < theme.frames.size(); ++i) {
      const Group group(frames.Json(), kKinds[i], text), ownLooks(looks.Json(), kKinds[i], text);
      Frame& to = theme.frames[i];
      READ(to, cut), READ(to, arm), READ(to, sheen), READ(to, sheenDepth);
      // A look that the kind does not define comes from "all": a button without "hint" takes the
      // shared one. The first look, "normal", has no such substitute, so each kind must define it
      // or reading fails.
      for (size_t k = 0; k < kLooks.size(); ++k)
        (ownLooks.Has(kLooks[k]) || k == 0 ? ownLooks : shared)(kLooks[k], theme.looks[i][k]);
    }
    const Group group(all, "frameLines", text);
    READ(theme.frameLines, line), READ(theme.frameLines, selected), READ(theme.frameLines, bright);
  }
  {
    const Group group(all, "sizes", text);
    Sizes& to = theme.sizes;
    READ(to, button), READ(to, row), READ(to, mainButton), READ(to, leastTouch);
    READ(to, rowIcon), READ(to, buttonIcon), READ(to, tileIcon), READ(to, ware), READ(to, rowWare);
    READ(to, switchWidth), READ(to, switchHeight), READ(to, checkBox);
    READ(to, sliderTrack), READ(to, sliderKnobWidth), READ(to, sliderKnobHeight);
    READ(to, scrollBar), READ(to, scrollGrip), READ(to, bar);
    READ(to, windowTitle), READ(to, windowTitleLeft), READ(to, line);
  }
  {
    const Group group(all, "distances", text);
    Distances& to = theme.distances;
    READ(to, neighbours), READ(to, sidePanel), READ(to, window), READ(to, screenEdge);
  }
  {
    const Group group(all, "flight", text);
    Flight& to = theme.flight;
    READ(to, joystickRadius), READ(to, joystickX), READ(to, joystickY);
    READ(to, mainWeaponRadius), READ(to, mainWeaponX), READ(to, mainWeaponY);
    READ(to, weaponRadius), READ(to, weaponDistance), READ(to, weaponAngles), READ(to, hotFrom);
  }
  {
    const Group group(all, "motion", text);
    Motion& to = theme.motion;
    READ(to, pressedSize), READ(to, press), READ(to, release);
    READ(to, windowIn), READ(to, windowInSize), READ(to, windowOut);
    READ(to, bar), READ(to, targetBrackets), READ(to, hint), READ(to, sceneFade), READ(to, disabledOpacity);
  }
  return theme;
}

#undef READ

const Theme& Theme::Get() {
  // If Read throws, the static stays unset and the next call tries again; after a success the
  // reference is valid until the program ends.
  static const Theme theme = [] {
    const auto text = engine::Resources::Text("ui/theme");
    return Read(text ? *text : "");
  }();
  return theme;
}

engine::TextFormat Theme::Text(float em, Color colour, engine::FontStyle style) {
  engine::TextFormat format;
  format.style = style;
  // An em of 0.5 gives a fontSize of 50; with the characterSize of 0.1 the product is 5, ten times
  // the em.
  format.fontSize = em * 100;
  format.characterSize = 0.1f;
  format.color = colour;
  return format;
}

const engine::MaterialPtr& Theme::FrameMaterial(FrameKind kind, FrameLook look) {
  // One place for each kind and look. The returned reference points into this array;
  // FrameLook::count would lie outside it.
  static std::array<std::array<engine::MaterialPtr, kLooks.size()>, kKinds.size()> materials;
  engine::MaterialPtr& material = materials[size_t(kind)][size_t(look)];
  if (!material) material = MakeFrame(kind, look);
  return material;
}

engine::MaterialPtr Theme::IconMaterial(Color tint) {
  static const engine::Material look = MakeIconLook();
  return SharedMaterial(look, tint);
}

engine::MaterialPtr Theme::PlainMaterial(Color colour) {
  // The look's name is part of the key in SharedMaterial, so a plain square and an icon of one
  // colour get different materials.
  static const engine::Material look("ui", "plain");
  return SharedMaterial(look, colour);
}

}  // namespace game
