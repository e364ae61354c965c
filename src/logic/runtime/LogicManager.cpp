/*
 * Runs the nodes of the current campaign and keeps their progress for the save. Stepping, building
 * the world, saving and loading call Init first, which discards everything when the campaign has
 * changed. A step retells what a loaded save left open, activates the node of the next chapter if
 * one is due, then steps each node. Steps may nest, as an action can ask for another.
 */
#include "logic/runtime/LogicManager.h"

#include "base/Numbers.h"
#include "editor/graph/model/LogicHelper.h"
#include "logic/actions/story/A_BeginChapter.h"
#include "logic/actions/story/A_Dialoque.h"
#include "logic/actions/story/ActionsWithoutValues.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "logic/runtime/LogicNode.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "universe/galaxy/Universe.h"

namespace game {
namespace {

constexpr int kEndIsDue = -1;  // in a save, among the numbers of nodes

// A text that nobody has written yet ends at once, and so steps the logic from within a step. A long chain of them
// would fill the stack: from here on, each step waits for the one before it.
constexpr int kDeepestStep = 30;

// Counts depth by its lifetime, so that it falls again however a step is left. All depths share
// isNextDue.
struct RunningStep {
  RunningStep() { ++depth; }
  ~RunningStep() { --depth; }
  static inline int depth = 0;
  static inline bool isNextDue = false;
};

bool IsSaved(const LogicNode& node) {
  return node.disabled || node.isActive || node.WaitsForAnswer();  // an open question is asked again after a restart
}

}  // namespace

BEHAVIOUR_TABLE(LogicManager) {}

void LogicManager::OnCreate() {
  if (instance) return engine::SceneObject::Destroy(this);
  instance = this;
  nodes = compiledNodes;
  Object().KeepAcrossScenes();
}

void LogicManager::Init() {
  if (instance && campaignId == Campaign::GetCurrentId()) return;
  Discard();
  const std::string id = Campaign::GetCurrentId();
  CampaignLocalization::LoadLogicTranslations(Campaign::Factory::Create(id));
  campaignId = id;
}

// Its dialogues end at once, although the object itself goes at the end of the frame.
void LogicManager::Discard() {
  nodes.clear();
  unreadTexts.clear();
  isEndDue = mustRetell = false;
  if (!instance) return;
  engine::SceneObject::Destroy(&instance->Object());
  // OnCreate destroys a newcomer while this is set, and the old object still exists until the
  // frame ends, so it is cleared at once.
  instance = nullptr;
}

void LogicManager::Reset() {
  nextChapterFound = true;
  Discard();
}

void LogicManager::StepLogic() {
  if (Player::quitting) return;  // objects that go now may still ask for a step
  RunningStep::isNextDue = true;
  // At depth 30 a call only leaves the mark; the loop already running there finds it after its own
  // StepOnce and goes round again.
  if (RunningStep::depth == kDeepestStep) return;
  const RunningStep step;
  while (std::exchange(RunningStep::isNextDue, false)) StepOnce();
}

bool LogicManager::IsStepping() {
  return RunningStep::depth > 0;
}

void LogicManager::StepOnce() {
  Init();
  if (std::exchange(mustRetell, false)) {
    for (const std::string& text : std::exchange(unreadTexts, {})) A_Dialoque::Begin(text);
    if (isEndDue) RunCoroutine(A_FinishCampaign::ShowTheEnd());
  }
  PrepareNextChapter();
  // An action may step the logic again, or start another game.
  const engine::Ref<LogicManager> manager = instance;
  // The copy keeps the nodes alive and the loop valid even if an action clears or replaces the
  // list.
  const std::vector<LogicNodePtr> stepped = nodes;
  for (const LogicNodePtr& node : stepped) {
    if (!manager || manager != instance) return;
    node->StepLogic();
  }
  if (!manager || manager != instance || manager->firstStep) return;
  // Set before the call, so that a step from within onReady does not announce it again.
  manager->firstStep = true;
  Universe::onReady();
}

// With chapter 2 finished and 2 current, looks for the node that begins 3. If there is none,
// nextChapterFound spares later steps the search until it is set again, as Reset does.
void LogicManager::PrepareNextChapter() {
  if (!nextChapterFound || Player::FinishedChapter < Player::CurrentChapter) return;
  const auto begins = [](const LogicActionPtr& action) {
    const auto* chapter = dynamic_cast<const A_BeginChapter*>(action.get());
    return chapter && LogicHelper::PIDToInt(*chapter) == int64_t(Player::FinishedChapter) + 1;
  };
  const auto next =
      std::ranges::find_if(nodes, [&](const LogicNodePtr& node) { return std::ranges::any_of(node->actions, begins); });
  nextChapterFound = next != nodes.end();
  if (nextChapterFound) (*next)->Activate();
}

void LogicManager::BuildWorld() {
  Init();
  Universe::ExecuteLogic();
}

LogicNodePtr LogicManager::GetNode(int id) {
  const auto found = std::ranges::find(nodes, id, &LogicNode::id);
  return found == nodes.end() ? nullptr : *found;
}

// Active node 3, disabled node 5, unread text abc and a due end give "3@x5@tabc@-1@". A text
// containing separators is left out, as it would break the pieces apart.
std::string LogicManager::GetSaveString() {
  Init();
  std::string saved;
  for (const LogicNodePtr& node : nodes)
    if (IsSaved(*node)) saved += fmt::format("{}{}@", node->disabled ? "x" : "", node->id);
  for (const std::string& text : unreadTexts)
    if (WithoutSeparators(text) == text) saved += fmt::format("t{}@", text);
  if (isEndDue) saved += fmt::format("{}@", kEndIsDue);
  return saved;
}

void LogicManager::LoadFromString(std::string_view str) {
  // Must come first: a change of campaign discards texts and flags, and would wipe what is read
  // below.
  Init();
  for (const LogicNodePtr& node : nodes) node->isActive = false;
  unreadTexts.clear();
  isEndDue = false;
  const SaveFields pieces(str, '@');
  // Each piece ends in "@", so what follows the last one is empty and is not read.
  for (int i = 0; i < pieces.Count() - 1; ++i) {
    std::string_view piece = pieces.View(i);
    if (piece.starts_with('t')) {
      unreadTexts.emplace_back(piece.substr(1));
      mustRetell = true;
      continue;
    }
    const bool disabled = piece.starts_with('x');
    if (disabled) piece.remove_prefix(1);
    const std::optional<int> id = engine::ParseInt(piece);
    if (!id) throw DamagedSave("a logic node has no number");
    if (*id == kEndIsDue) isEndDue = mustRetell = true;
    const LogicNodePtr node = GetNode(*id);
    // A number without a node in this campaign is passed over; only a piece that is no number
    // counts as damage.
    if (!node) continue;
    node->isActive = !disabled;
    if (disabled) node->disabled = true;
  }
}

// Takes the mark of the saved node with the highest id: with 3 and 7 saved, that of 7. The answer
// is 0 outside own projects and when no node would be saved.
int LogicManager::GetStoryMark() {
  if (!Campaign::IsOwnProject(Campaign::GetCurrentId())) return 0;
  Init();
  const LogicNode* last = nullptr;
  for (const LogicNodePtr& node : nodes)
    if (IsSaved(*node) && (!last || node->id > last->id)) last = node.get();
  return last ? last->mark : 0;
}

// A savedMark of 0 never counts as another story. The comparison uses the nodes' present state, so
// the saved nodes must be loaded before asking.
bool LogicManager::IsOtherStory(int savedMark) {
  return savedMark != 0 && !nodes.empty() && savedMark != GetStoryMark();
}

std::string LogicManager::GetActiveNodes() {
  std::string active;
  for (const LogicNodePtr& node : nodes)
    if (node->isActive) active += fmt::format("{} ", node->id);
  return active;
}

void LogicManager::RemoveUnreadText(const std::string& textID) {
  const auto found = std::ranges::find(unreadTexts, textID);
  if (found != unreadTexts.end()) unreadTexts.erase(found);
}

// Without a manager the routine is dropped.
void LogicManager::RunCoroutine(engine::Routine routine) {
  if (instance) instance->Run(std::move(routine));
}

}  // namespace game
