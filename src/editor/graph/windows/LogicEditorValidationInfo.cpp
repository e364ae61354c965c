/*
 * Shows or hides a warning sign according to what PathValidator says about an entity as seen from
 * the node being edited. The overload for an entity works out the attribute and hands it to the
 * other one, which alone touches the sign.
 */
#include "editor/graph/windows/LogicEditorValidationInfo.h"

#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "graphics/MeshRenderer.h"
#include "ui/builders/Build.h"
#include "ui/common/IconAtlas.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorValidationInfo) {
  table.Fields<&LogicEditorValidationInfo::meshFilter>();
}

LogicEditorValidationInfo& LogicEditorValidationInfo::Create(const Area& area) {
  MeshRenderer& sign = Build::Icon(area, "IconAtlas/LevelEditor.PathValidator/Attribute/MissingContent", Tone::danger);
  auto& badge = sign.Object().Add<LogicEditorValidationInfo>();
  badge.meshFilter = sign;
  badge.Set(PathValidator::Attribute::OK);
  return badge;
}

void LogicEditorValidationInfo::Set(const ILogicIdentifiable* inTermsOf) {
  const Ref<LogicEditorNode> current = LogicEditorManager::CurrentNode;
  // Without an entity, a current node or logic in that node there is nothing to validate, and the
  // sign is hidden as for OK.
  const bool canTell = inTermsOf && current && current->node;
  Set(canTell ? PathValidator::Validate(*current->node, *inTermsOf) : PathValidator::Attribute::OK);
}

void LogicEditorValidationInfo::Set(PathValidator::Attribute attribute) {
  using enum PathValidator::Attribute;
  Object().SetActive(attribute > OK);
  // The attribute can hold several flags; missing content takes precedence over the other sign.
  if (attribute > OK && meshFilter)
    meshFilter->mesh = IconAtlas::GetMesh(PathValidator::Has(attribute, MissingContent) ? MissingContent : Disposed);
}

}  // namespace game
