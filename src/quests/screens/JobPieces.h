// What the screens of jobs and letters build alike.
#pragma once

#include "state/nations/eNation.h"
#include "ui/builders/Build.h"

namespace game {

class JobPieces {
 public:
  static Area Column(const Area& place, const std::string& icon, const std::string& title);  // its content's area
  static void Emblem(const Area& place, eNation nation);
  // A title that may be long: it takes a second line where it has to, and smaller letters before a third.
  static void Name(const Area& place, const std::string& text);
  static int LinesOf(Text3D& paragraph, float width);       // once it is wrapped
  static float WidthOf(const std::string& text, float em);  // in bold letters
  // An empty object in the place of `old`, for what is built anew. The old one may be in the middle of a click.
  static Area Renew(Ref<SceneObject>& old, const Area& place, std::string_view name);
};

}  // namespace game
