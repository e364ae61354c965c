/*
 * Execution gives the stored name to the nation. In the saved text the nation stands as its field,
 * while the identifying text goes through NationReference.
 */
#include "logic/actions/world/A_Set_Nation_Name.h"

#include "logic/files/NationReference.h"
#include "state/nations/Nations.h"

namespace game {

LOGIC_KIND(A_Set_Nation_Name)

void A_Set_Nation_Name::LogicAction_Execute() {
  Nations::SetName(nation, nationName);
}

std::string A_Set_Nation_Name::Save() const {
  return JoinFields(';', nation, nationName);
}
void A_Set_Nation_Name::Load(std::string_view save) {
  ReadFields(save, ';', nation, nationName);
}

std::string A_Set_Nation_Name::GetIdentifying() const {
  return FieldText(NationReference(nation));
}
void A_Set_Nation_Name::SetIdentifying(const std::string& text) {
  // The reference starts with the present nation, is filled from the text and is then copied back,
  // since ReadField changes only the reference.
  NationReference reference(nation);
  ReadField(text, reference);
  nation = reference.nation;
}
std::string A_Set_Nation_Name::GetPID() const {
  return std::string(NationReference::PID);
}

}  // namespace game
