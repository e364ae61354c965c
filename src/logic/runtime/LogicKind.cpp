/*
 * Keeps a table of kinds by name, which each kind enters as it is constructed.
 */
#include "logic/runtime/LogicKind.h"

#include "logic/runtime/LogicAction.h"

namespace game {
namespace {

// Kinds register during static initialisation, in no fixed order across files; a static inside a
// function is there for whichever comes first.
std::map<std::string_view, const LogicKind*>& Kinds() {
  static std::map<std::string_view, const LogicKind*> kinds;
  return kinds;
}

}  // namespace

LogicKind::LogicKind(std::string_view kindName, const LogicKind* kindBase, Maker kindMake)
    : name(kindName), base(kindBase), make(kindMake) {
  // The key is a view of this object's own name, which stays in place because kinds cannot be
  // copied.
  Kinds().emplace(name, this);
}

const LogicKind* LogicKind::Find(std::string_view name) {
  const auto found = Kinds().find(name);
  return found == Kinds().end() ? nullptr : found->second;
}

const LogicAction* LogicKind::Example() const {
  if (!example_ && make) example_ = make();
  return example_.get();
}

}  // namespace game
