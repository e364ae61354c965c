// The warning sign beside an entity that the node being edited cannot rely on. It is hidden while all is well.
#pragma once

#include "editor/graph/model/PathValidator.h"
#include "ui/builders/Area.h"

namespace game {

class LogicEditorValidationInfo : public Behaviour {
  BEHAVIOUR(LogicEditorValidationInfo, Behaviour)

 public:
  static LogicEditorValidationInfo& Create(const Area& area);

  void Set(const ILogicIdentifiable* inTermsOf);  // for the current node; none: no warning
  void Set(PathValidator::Attribute attribute);

  Ref<MeshRenderer> meshFilter;
};

}  // namespace game
