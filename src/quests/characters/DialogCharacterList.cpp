/*
 * Keeps the built-in and the campaign's own speakers in two lists and finds them by id. Loading a
 * campaign empties both, reads its characters and then adds the built-in ones afresh; only the
 * campaign's are saved. The pointers are shared, so a character obtained from Get outlives Clear,
 * though it is no longer the one in the list.
 */
#include "quests/characters/DialogCharacterList.h"

#include "base/Text.h"

namespace game {

std::shared_ptr<DialogCharacter> DialogCharacterList::Get(std::string_view id) {
  if (builtinCharacters.empty()) AddDefault();  // no campaign was chosen yet
  // Built-in characters come first, so one of the campaign's with the same id is not found here.
  for (const List* const list : {&builtinCharacters, &customCharacters})
    for (const auto& character : *list)
      if (character->id == id) return character;
  return nullptr;
}

void DialogCharacterList::Clear() {
  for (List* const list : {&builtinCharacters, &customCharacters}) {
    // Others may still hold the character, so its own material is released here rather than left
    // to the destructor.
    for (const auto& character : *list) character->Dispose();
    list->clear();
  }
}

// Appends without clearing, so the built-in list has to be empty before, or each id would be in it
// twice.
void DialogCharacterList::AddDefault() {
  constexpr std::pair<const char*, const char*> kBuiltin[] = {
      {"#INFO", "AAAAAAAA"},
      {"#WARNING", "ABAAAAAA"},
      {"#REWARD_GIRL", "BAECFAGH"},
      {"#FLIGHT_CONTROL", "BADCCFCI"},
      {"#SYNDICATE", "ACAAAAAA"},
      {"#DELTA", "ADAAAAAA"},
      {"#TRANS", "AEAAAAAA"},
      {"#MECHANIC", "CAGFFAFG"},
      {"#ALIEN", "AFAAAAAA"},
      // Those who speak for the three corporations, in the order of their stories.
      {"#OdileBrask", "AIAAAAAA"},
      {"#FerroLund", "AJAAAAAA"},
      {"#JunoBrask", "AKAAAAAA"},
      {"#PetrusVale", "ALAAAAAA"},
      {"#InesHarrow", "AMAAAAAA"},
      {"#DovKessler", "ANAAAAAA"},
      {"#MaraQuint", "AOAAAAAA"},
      {"#RubenStahl", "APAAAAAA"},
      {"#GusTolliver", "AQAAAAAA"},
      {"#WenAkande", "ARAAAAAA"},
      {"#RosaLind", "ASAAAAAA"},
      {"#AbelMoss", "ATAAAAAA"},
  };
  // The name keeps its default text, which ShownName returns only where the language files have no
  // entry for the id.
  for (const auto& [id, code] : kBuiltin) builtinCharacters.push_back(std::make_shared<DialogCharacter>(id, code));
}

void DialogCharacterList::Reset() {
  Clear();
  AddDefault();
}

// Three fields for each character, in the order that LoadFromString expects: id, code, name.
std::string DialogCharacterList::GetSaveString() {
  std::vector<std::string> fields;
  for (const auto& character : customCharacters)
    fields.insert(fields.end(), {character->id, character->materialID, character->name});
  return engine::Join(fields, "|");
}

void DialogCharacterList::LoadFromString(std::string_view s) {
  Clear();
  const std::vector<std::string_view> fields = engine::Split(s, '|');
  // An incomplete group at the end is left out: of seven fields, the groups at 0 and 3 are read
  // and the last field is ignored.
  for (size_t i = 0; i + 2 < fields.size(); i += 3) {
    auto character = std::make_shared<DialogCharacter>(std::string(fields[i]), std::string(fields[i + 1]));
    character->name = fields[i + 2];
    customCharacters.push_back(std::move(character));
  }
  AddDefault();
}

}  // namespace game
