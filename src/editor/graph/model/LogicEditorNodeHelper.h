// The words that tell authors what a node is: the name and the help of its kind, and what it is about.
#pragma once

#include <string>
#include <vector>

namespace game {

class ILogicEntity;
class LogicEditorNode;

class LogicEditorNodeHelper {
 public:
  // Translated; "" for a node that holds nothing.
  static std::string GetNodeTitle(const LogicEditorNode& node);
  static std::string GetNodeTitle(const ILogicEntity& element);
  static std::string GetNodeDescription(const LogicEditorNode& node);
  static std::vector<std::string> GetTitleLines(const LogicEditorNode& node);  // up to two, uncut
};

}  // namespace game
