/*
 * Keeps the common data in Player::cdata and turns it into a text of fields that each end in ';',
 * and back. LoadCommon fills the data from the store at first use, and until the flag
 * commonDataInitialized is cleared again, further calls return at once. Most changes end in
 * SaveChange, which raises the counter and writes the whole save anew. WriteCommonSave and
 * ReadCommon have to agree on the order of fields, as nothing in the text names them. A save that
 * cannot be read is set aside, and the lists are rebuilt from the keys in the store.
 */
#include "state/saves/CommonSave.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "core/services/DevLog.h"
#include "core/services/GameConfig.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "data/Crypto.h"
#include "data/Store.h"
#include "device/Device.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/SocialCampaignLoader.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "state/player/Player.h"
#include "state/saves/ChosenCampaign.h"
#include "state/saves/GameOwner.h"
#include "state/saves/LastShared.h"
#include "state/saves/SaveFields.h"
#include "state/saves/SaveIdentity.h"

namespace game {
namespace {

using Ids = std::vector<std::string>;
// Stands for a colour nobody has set: it fills gaps in the list and answers for an index outside
// of it.
constexpr engine::Color kNoColor{1, 1, 1, 0.5f};
constexpr const char* kFirstCampaign = "2";
// The writer puts 4 + 3 = 7 zeros here. The reader skips four plain fields, then three lists, of
// which each zero is the size. Changing either number shifts all fields behind it.
constexpr int kReserved = 4, kReservedLists = 3;

CommonData& Data() {
  return Player::cdata;
}

std::string DownloadedId(int64_t guid) {
  return "Social__" + std::to_string(guid);
}

bool RemoveFirst(Ids& ids, const std::string& id) {
  const auto found = std::ranges::find(ids, id);
  if (found == ids.end()) return false;
  ids.erase(found);
  return true;
}

// The counter goes up first, so that the save written next already holds the new number.
void SaveChange() {
  Player::RaiseCommonChangesCounter(false);
  Player::SaveCommon();
}

// While the common data is being read, nobody may see half of it.
class Initializing {
 public:
  // Members are initialized before this body runs, so before_ holds the earlier value. A nested
  // use, as when LoadCommon resets the data, thus does not end the outer one.
  Initializing() { Player::isInitializingCommon = true; }
  ~Initializing() { Player::isInitializingCommon = before_; }

 private:
  const bool before_ = Player::isInitializingCommon;
};

// Ends each field with ';' and puts the size before a list: the ids "2" and "7" become "2;2;7;".
// Entries of two values take two fields but count as one item.
class Writer {
 public:
  template <class Value>
  Writer& operator<<(const Value& value) {
    fmt::format_to(std::back_inserter(text), "{};", value);
    return *this;
  }
  Writer& operator<<(const NumbersByGuid::Entry& entry) { return *this << entry.first << entry.second; }
  Writer& operator<<(const ValStringUInt& entry) { return *this << entry.sval << entry.uval; }
  Writer& operator<<(engine::Color color) {
    for (const float part : {color.r, color.g, color.b, color.a}) *this << engine::ToFixedText(part, 3);
    return *this;
  }
  template <class Item>
  Writer& operator<<(const std::vector<Item>& list) {
    *this << list.size();
    for (const Item& item : list) *this << item;
    return *this;
  }

  std::string text;
};

// Reads field after field.
class Reader {
 public:
  // Keeps a reference, so the fields must outlive the reader.
  Reader(const SaveFields& fields, int start) : fields_(fields), next_(start) {}

  std::string Text() { return fields_.Text(next_++); }
  int Int() { return fields_.Int(next_++); }
  int64_t Long() { return fields_.Long(next_++); }
  uint32_t Uint() { return fields_.Uint(next_++); }
  float Float() {
    const auto number = engine::ParseFloat(fields_.View(next_++));
    if (!number) throw DamagedSave("a colour is none");
    return *number;
  }
  void Skip(int count) { next_ += count; }

  template <class ReadItem>
  void List(ReadItem read) {
    // The size is taken before the first item, and read has to consume exactly the fields of one
    // item, or everything behind the list is misread.
    for (int left = fields_.Size(next_++); left > 0; --left) read();
  }
  Ids ReadIds() {
    Ids ids;
    List([&] { ids.push_back(Text()); });
    return ids;
  }
  NumbersByGuid ReadNumbers() {
    NumbersByGuid numbers;
    List([&] {
      // Read in a statement of its own, as C++ does not fix the order in which arguments are
      // evaluated: the number could be read before the guid.
      const int64_t guid = Long();
      numbers.Set(guid, Int());
    });
    return numbers;
  }

 private:
  const SaveFields& fields_;
  int next_;
};

// Returns the current campaign's id.
std::string ReadCommon(std::string_view save, CommonData& read) {
  const SaveFields fields(save, ';');
  // Fields 0 to 9 are the head, and the lists begin at 10. Fields 5 to 7 tell about the moment of
  // saving and are not taken into the data.
  if (fields.Count() < 10 || fields.Int(0) != Player::commonSaveVer) throw DamagedSave("it is of another version");
  // Filled apart from the result and moved there at the end, so damage found halfway leaves the
  // caller's data as it was.
  CommonData data;
  data.commonSaveUID = fields.Uint(1);
  data.cloudSaveUserID = fields.Uint(2);
  data.startCommonSaveAppVersion = fields.Text(3);
  data.startCommonSaveDate = fields.Text(4);
  data.commonChangesCounter = fields.Int(8, 0, kMostChanges);

  Reader reader(fields, 10);
  data.startedCampaignsIds = reader.ReadIds();
  reader.Skip(kReserved);
  for (int i = 0; i < kReservedLists; ++i) reader.List([&] { reader.Skip(1); });
  data.editorCampaignsIds = reader.ReadIds();
  data.downloadedCampaignsIds = reader.ReadIds();
  data.customCampaignRatedDifficulty = reader.ReadNumbers();
  data.customCampaignRatedRating = reader.ReadNumbers();
  reader.List([&] { data.customCampaignFinished.push_back(reader.Long()); });
  data.customCampaignResultsForSend = reader.ReadNumbers();
  data.deletedEditorCampaignsIds = reader.ReadIds();
  reader.List([&] {
    std::string id = reader.Text();
    data.deletedCampaignsSavesUIDs.push_back({std::move(id), reader.Uint()});
  });
  reader.List([&] {
    engine::Color color;
    for (float* part : {&color.r, &color.g, &color.b, &color.a}) *part = reader.Float();
    data.customizedShipColors.push_back(color);
  });
  read = std::move(data);
  return fields.Text(9);
}

// Without its lists the saves and projects in the store would be neither shown, nor deleted, nor sent to the cloud.
void ListWhatIsStored() {
  const engine::Store& store = engine::Store::Protected();
  // Keys with the ending kUnreadable are left out, or they would be listed as started campaigns.
  for (std::string& id : store.KeysAfter(Player::GetSaveKey("")))
    if (!id.ends_with(SaveIdentity::kUnreadable)) Data().startedCampaignsIds.push_back(std::move(id));
  for (std::string& id : store.KeysAfter(kProjectKeyPrefix)) {
    Ids& list =
        Player::IsTypeDownloadedSocialCampaignId(id) ? Data().downloadedCampaignsIds : Data().editorCampaignsIds;
    list.push_back(std::move(id));
  }
}

// Returns the list without ids whose project is gone from the store, and saves only if there were
// such. The reference points into cdata, so it shows what LoadCommon fills in. During a reset,
// commonDataInitialized is false, and LoadCommon would start all over from here; hence the empty
// list.
const Ids& Pruned(Ids& ids) {
  static const Ids none;
  if (Player::isInitializingCommon) return none;
  Player::LoadCommon();
  if (std::erase_if(ids, [](const std::string& id) { return !SaveWrapper::HasKey(ProjectKey(id)); }) > 0) SaveChange();
  return ids;
}

}  // namespace

bool CommonSave::HasCommonSave() {
  return SaveWrapper::HasKey(GetCommonSaveKey());
}

// Also completes the data in memory: owner, first version and first date are filled in while they
// are empty and then stay. With emptySaveUID no UID is created, and one that exists is written as
// 0 but kept in memory.
std::string CommonSave::GetCommonSaveString(bool emptySaveUID) {
  CommonData& data = Data();
  if (!emptySaveUID && data.commonSaveUID == 0) data.commonSaveUID = SaveIdentity::Create();
  if (data.cloudSaveUserID == 0 && GameOwner::MayBeAccountLoggedIn())
    data.cloudSaveUserID = CloudSave_UserSession::logged_account_id;
  if (data.startCommonSaveAppVersion.empty()) data.startCommonSaveAppVersion = GameConfig::GetApplicationVersion();
  if (data.startCommonSaveDate.empty()) data.startCommonSaveDate = engine::Clock::Now().ToText();
  CommonData written = data;
  if (emptySaveUID) written.commonSaveUID = 0;
  return WriteCommonSave(written, Campaign::GetPlayedId());
}

std::string CommonSave::WriteCommonSave(const CommonData& data, const std::string& currentCampaign) {
  Writer writer;
  // The counter has to be field 8, the campaign field 9 and the size of the first list field 10,
  // since ReadCommon and GetCommonSaveInfo read by these numbers.
  writer << Player::commonSaveVer << data.commonSaveUID << data.cloudSaveUserID << data.startCommonSaveAppVersion
         << data.startCommonSaveDate << GameConfig::GetApplicationVersion() << engine::Clock::Now().ToText()
         << GetCommonSystemInfo() << data.commonChangesCounter << currentCampaign << data.startedCampaignsIds;
  for (int i = 0; i < kReserved + kReservedLists; ++i) writer << 0;
  writer << data.editorCampaignsIds << data.downloadedCampaignsIds << data.customCampaignRatedDifficulty.Entries()
         << data.customCampaignRatedRating.Entries() << data.customCampaignFinished
         << data.customCampaignResultsForSend.Entries() << data.deletedEditorCampaignsIds
         << data.deletedCampaignsSavesUIDs << data.customizedShipColors;
  return writer.text;
}

std::string CommonSave::GetCommonSystemInfo() {
  std::string model = engine::Device::Model();
  // ';' would split the field in the save and '|' the parts within it, so a model "A;B" is written
  // as "A B".
  std::ranges::replace_if(
      model, [](char c) { return c == ';' || c == '|'; }, ' ');
  return fmt::format("{}|{}|{}|{}", model, Platform::GetPlatformID(),
                     engine::Store::Plain().GetInt("AdsConsent__iOSATTStatus", -1),
                     MUI_data::Get(eCheck::useVirtualJoystick) ? 1 : 0);
}

void CommonSave::LoadCommon() {
  if (Player::commonDataInitialized) return;
  ResetCommonValues();
  // Set after the reset, which clears it, and before reading, so that calls to LoadCommon from in
  // between return at once.
  Player::commonDataInitialized = true;
  const std::string save = SaveWrapper::GetString(GetCommonSaveKey());
  if (save.empty()) {
    const std::string chosen = ChosenCampaign::WithoutCommonSave();
    if (Campaign::CanPlay(chosen)) Campaign::SetCurrent(chosen);
    return;
  }
  std::string campaign;
  try {
    // Ends with the try block, also on damage. ReloadSocial below comes after it, since the lists
    // are handed out empty while this lasts.
    const Initializing now;
    campaign = ReadCommon(save, Data());
  } catch (const DamagedSave& damage) {
    // Comes before anything can save, as SaveCommon writes to the same key.
    SaveIdentity::KeepUnreadable(GetCommonSaveKey(), damage.what());
    ListWhatIsStored();
  }
  Campaign::ReloadSocial();
  Campaign::SetCurrent(Campaign::CanPlay(campaign) ? campaign : kFirstCampaign);  // it may have gone since
}

std::optional<CommonData> CommonSave::ReadCommonSave(std::string_view commonSave) {
  try {
    CommonData data;
    ReadCommon(commonSave, data);
    return data;
  } catch (const DamagedSave&) {
    return std::nullopt;
  }
}

void CommonSave::SaveCommon() {
  if (!Player::MaySave()) return;
  // Made before the log line, as completing the data may still change it, and moved away only
  // after it was logged.
  std::string save = GetCommonSaveString(false);
  if (DevLog::active) {
    DevLog::Log(fmt::format("Player: SaveCommon commonChangesCounter={} save={}", Data().commonChangesCounter, save));
  }
  SaveWrapper::SetString(GetCommonSaveKey(), std::move(save));
  SaveWrapper::Save();
}

// Leaves commonDataInitialized false, so the next LoadCommon reads the store again. The store
// itself is not touched. While the campaigns are reloaded, the lists of projects count as empty.
void CommonSave::ResetCommonValues() {
  const Initializing now;
  Player::commonDataInitialized = false;
  Data() = {};
  Campaign::ReloadSocial();
  Campaign::SetCurrent(kFirstCampaign);
}

// Looks at the head alone, so a save with damaged lists still tells its owner and date, although
// ReadCommonSave gives none for it. The device model is the first part of field 7.
CommonSaveInfo CommonSave::GetCommonSaveInfo(std::string_view commonSave) {
  try {
    const SaveFields fields(commonSave, ';');
    if (fields.Count() < 10 || fields.Int(0) != Player::commonSaveVer) return {};
    return {fields.Uint(1), fields.Uint(2), fields.Int(8), SaveFields(fields.View(7), '|').Text(0),
            fields.Text(6), fields.Text(9)};
  } catch (const DamagedSave&) {
    return {};
  }
}

void CommonSave::RaiseCommonChangesCounter(bool save) {
  ++Data().commonChangesCounter;
  if (save) SaveCommon();
}

void CommonSave::InitCustomizedShipColors(std::span<const engine::Color> defaultColors, int maxCnt) {
  std::vector<engine::Color>& colors = Data().customizedShipColors;
  // A negative maxCnt counts as 0. Colours already there stay: with one stored, five defaults and
  // maxCnt 3, the defaults 1 and 2 are added.
  const size_t wanted = std::min(defaultColors.size(), size_t(std::max(maxCnt, 0)));
  while (colors.size() < wanted) colors.push_back(defaultColors[colors.size()].WithAlpha(0.5f));
}

engine::Color CommonSave::GetCustomizedShipColor(int idx) {
  const std::vector<engine::Color>& colors = Data().customizedShipColors;
  return idx >= 0 && idx < int(colors.size()) ? colors[size_t(idx)] : kNoColor;
}

void CommonSave::SetCustomizedShipColor(int idx, engine::Color c) {
  if (idx < 0) return;
  std::vector<engine::Color>& colors = Data().customizedShipColors;
  // Setting index 4 in a list of two fills 2 and 3 with kNoColor.
  if (idx >= int(colors.size())) colors.resize(size_t(idx) + 1, kNoColor);
  colors[size_t(idx)] = c;
  // Nothing is written yet; the colour gets into the store with the next SaveCommon.
  RaiseCommonChangesCounter(false);
}

void CommonSave::AddEditorCampaignId(std::string id) {
  Player::LoadCommon();
  // An id already listed moves to the end. This also puts it on the list of deleted ones, where it
  // stays; CloudProjects ignores such entries while the project is listed.
  RemoveEditorCampaignId(id);
  Data().editorCampaignsIds.push_back(id);
  SaveChange();
}

// The id is a copy, as a reference into the list would dangle once RemoveFirst has erased it. The
// project's text stays in the store, and an id that is not listed is not recorded as deleted.
void CommonSave::RemoveEditorCampaignId(std::string id) {
  Player::LoadCommon();
  if (!RemoveFirst(Data().editorCampaignsIds, id)) return;
  Data().deletedEditorCampaignsIds.push_back(id);
  SaveChange();
}

const Ids& CommonSave::GetEditorCampaignsIds() {
  return Pruned(Data().editorCampaignsIds);
}

bool CommonSave::AddDownloadedSocialCampaign(int64_t guid, const std::string& save) {
  if (!SocialCampaignLoader::CanDownload(save)) return false;
  Player::LoadCommon();
  const std::string id = DownloadedId(guid);
  RemoveDownloadedSocialCampaignId(id);
  Data().downloadedCampaignsIds.push_back(id);
  // Must follow the removal, which deletes this very key if the campaign was there before.
  SaveWrapper::SetString(ProjectKey(id), save);
  // The cloud may have just been told that it was removed.
  LastShared::ForgetIfHad(id, engine::Crypto::ToBase64(save));
  SaveWrapper::Save();
  SaveChange();
  Campaign::ReloadSocial();
  return true;
}

void CommonSave::RemoveDownloadedSocialCampaignId(std::string id) {
  Player::LoadCommon();
  if (!RemoveFirst(Data().downloadedCampaignsIds, id)) return;
  if (GameOwner::IsAtDevice()) {
    // Reads the text while it is still stored; the key is deleted below.
    LastShared::Remember(id, engine::Crypto::ToBase64(SaveWrapper::GetString(ProjectKey(id))));
  } else {
    LastShared::Forget();  // a guest removes nothing from the account
  }
  SaveWrapper::DeleteKey(ProjectKey(id));
  SaveWrapper::Save();
  // The campaign just removed cannot stay the current one.
  if (id == Campaign::GetCurrentId()) Campaign::SetCurrent(kFirstCampaign);
  SaveChange();
}

bool CommonSave::IsDownloadedSocialCampaignAdded(int64_t guid) {
  Player::LoadCommon();
  return Contains(Data().downloadedCampaignsIds, DownloadedId(guid));
}

const Ids& CommonSave::GetDownloadedSocialCampaignsIds() {
  return Pruned(Data().downloadedCampaignsIds);
}

// Does not load the common data itself, so it has to be loaded before. A second vote is saved as a
// change too.
void CommonSave::SetCustomCampaignRatedDifficulty(int64_t guid, int diff) {
  Data().customCampaignRatedDifficulty.Set(guid, diff);
  SaveChange();
}
int CommonSave::GetCustomCampaignRatedDifficulty(int64_t guid) {
  return Data().customCampaignRatedDifficulty.Get(guid).value_or(-1);
}
void CommonSave::SetCustomCampaignRatedRating(int64_t guid, int rating) {
  Data().customCampaignRatedRating.Set(guid, rating);
  SaveChange();
}
int CommonSave::GetCustomCampaignRatedRating(int64_t guid) {
  return Data().customCampaignRatedRating.Get(guid).value_or(-1);
}

bool CommonSave::IsFinishedCustomCampaign(int64_t guid) {
  const std::vector<int64_t>& finished = Data().customCampaignFinished;
  return std::ranges::find(finished, guid) != finished.end();
}

void CommonSave::AddFinishedCustomCampaign(int64_t guid) {
  // A repeated finish neither adds a duplicate nor raises the counter.
  if (IsFinishedCustomCampaign(guid)) return;
  Data().customCampaignFinished.push_back(guid);
  SaveChange();
}

}  // namespace game
