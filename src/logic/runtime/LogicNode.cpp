/*
 * Runs one node: while it is active and its conditions hold, it switches itself off and then
 * executes its actions in order. It stays off until an activation makes it ready again. A node
 * that keeps being activated in quick succession is caught by a counter, which shuts it down with
 * a message to the player.
 */
#include "logic/runtime/LogicNode.h"

#include "base/Log.h"
#include "logic/actions/story/A_Dialoque_Question.h"
#include "scene/Time.h"
#include "ui/windows/MessageBox.h"

namespace game {
namespace {

constexpr double kRapidSeconds = 0.5;
constexpr int kMostRapidExecutions = 5;  // beyond the first

}  // namespace

bool LogicNode::DoConditionsHold() const {
  const auto holds = [](const LogicConditionPtr& condition) { return condition->Check(); };
  // Without this, a node with no conditions and allConditionsTrue off would never run, since
  // any_of over nothing is false.
  if (conditions.empty()) return true;
  return allConditionsTrue ? std::ranges::all_of(conditions, holds) : std::ranges::any_of(conditions, holds);
}

void LogicNode::StepLogic() {
  if (!isActive || !DoConditionsHold()) return;
  // Each run less than half a second after the previous one raises the count. It is compared
  // before it is raised, so six quick runs pass and the seventh attempt shuts the node down.
  if (engine::Time::Unscaled() - lastExecutionTime >= kRapidSeconds) {
    executionProtectorCount = 0;
  } else if (executionProtectorCount > kMostRapidExecutions) {
    isActive = false;
    const std::string problem = fmt::format("Infinite loop in logic execution on node {}", id);
    engine::Log::Error(problem);
    MessageBox::Show(problem);
    return;
  }
  // All of this first: an action may activate it again, or even step the logic.
  isActive = false;
  lastExecutionTime = engine::Time::Unscaled();
  ++executionProtectorCount;
  for (const LogicActionPtr& action : actions) action->LogicAction_Execute();
}

void LogicNode::Activate() {
  isActive = true;
  disabled = false;
}

bool LogicNode::WaitsForAnswer() const {
  return std::ranges::any_of(actions, [](const LogicActionPtr& action) {
    const auto* question = dynamic_cast<const A_Dialoque_Question*>(action.get());
    return question && question->IsOpen();
  });
}

void LogicNode::TestLogic() const {
  for (const LogicActionPtr& action : actions) action->LogicAction_CheckData();
}

}  // namespace game
