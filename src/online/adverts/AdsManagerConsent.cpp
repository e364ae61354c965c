// Who may use the player's data to choose adverts. A player whose region demands it is asked once, in the main menu;
// everybody can change it in the settings.
#include "adverts/AdTracking.h"
#include "adverts/MediationService.h"
#include "adverts/SecondAdService.h"
#include "base/Text.h"
#include "core/services/GameConfig.h"
#include "data/Store.h"
#include "online/adverts/AdsConfig.h"
#include "online/adverts/AdsManager.h"
#include "online/services/CloudSave_Utils.h"
#include "online/services/WWWwrapper.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

using engine::MediationService;
using engine::Store;

namespace {

using Network = AdsManager::eMediationNetwork;

constexpr const char* kConsentEdited = "AdsConsent__Edited";
constexpr const char* kConsentRequired = "AdsConsent_Required";
// Whoever chose before there were partners 2 to 5, or the second service, lacks these.
constexpr const char* kPartnersDefaulted = "AdsConsent__DefaultedNewNetworks";
constexpr const char* kSecondDefaulted = "AdsConsent__DefaultedNewNetworks2";

// A missing key reads as consent given, so renaming an enumerator would turn a stored refusal into
// consent. Partner3, for one, is kept under "AdsConsent_Partner3".
std::string ConsentKeyOf(Network network) {
  return "AdsConsent_" + engine::NameOf(network);
}

void KeepConsentValue(std::string_view key, int value) {
  Store::Plain().SetInt(key, value);
  Store::Flush();
}

// Not a plain question: the first call stores the mark and answers true, and later calls answer
// false.
bool IsFirstDefault(std::string_view key) {
  if (Store::Plain().Has(key)) return false;
  KeepConsentValue(key, 1);
  return true;
}

// The reply is searched as text, not parsed. A reply of {"is_request_in_eea_or_unknown":true}
// demands consent; one that lacks either text, an empty one included, does not.
bool DemandsConsent(std::string_view reply) {
  return engine::FindIgnoringCase(reply, "is_request_in_eea_or_unknown") != reply.npos &&
         engine::FindIgnoringCase(reply, "true") != reply.npos;
}

}  // namespace

bool AdsManager::GetMediationNetworkConsent(eMediationNetwork network) {
  return Store::Plain().GetInt(ConsentKeyOf(network), 1) > 0;
}

bool AdsManager::HasAllConsents() {
  return std::ranges::all_of(engine::ValuesOf<Network>(), GetMediationNetworkConsent);
}

void AdsManager::SetMediationNetworkConsent(eMediationNetwork network, bool consent) {
  Log(fmt::format("SetMediationNetworkConsent {} {}", engine::NameOf(network), consent));
  // Stored before it is handed on, because HandConsentOn reads the choice back from the store
  // instead of taking it as a parameter.
  KeepConsentValue(ConsentKeyOf(network), consent);
  HandConsentOn(network);
  DestroyMediationUnits();
}

void AdsManager::SetAllMediationNetworkConsent(bool consent) {
  // Lives until the loop is done, in which the seven networks store and flush a value apiece.
  const Store::Together atOnce;
  for (const Network network : engine::ValuesOf<Network>()) SetMediationNetworkConsent(network, consent);
}

void AdsManager::HandConsentOn(eMediationNetwork network) const {
  const bool consent = GetMediationNetworkConsent(network);
  MediationService& mediation = *MediationService::instance;
  switch (network) {
    // CreateAdRequest reads the consent for Main afresh whenever an advert is requested, so there
    // is nothing to hand over here.
    case Network::Main:  // hears it with each request
    case Network::Partner2:
      return;
    case Network::Partner1:
    case Network::Partner3:
      return mediation.SetPartnerConsent(int(network), consent);
    case Network::Partner4:
      // This partner takes a number, 1 for given and 2 for refused, so a plain bool would not do:
      // a refusal would arrive as 0.
      return mediation.SetPartnerConsent(int(network), consent ? 1 : 2);
    case Network::Partner5:
      // The std::string is spelled out because a bare literal converts to bool more readily than
      // to a string.
      return mediation.SetPartnerConsent(int(network), std::string(consent ? "1" : "0"));
    case Network::Second:
      // Before its start the service is told nothing. The choice is not lost, since
      // InitSecondService calls this again once the service is up.
      if (secondServiceInitialized) engine::SecondAdService::instance->SetConsent(consent);
  }
}

void AdsManager::HandConsentRequiredOn() {
  MediationService::instance->SetPartnerConsentRequired(int(Network::Partner5),
                                                        Store::Plain().GetInt(kConsentRequired) > 0);
}

// --- At the start.

bool AdsManager::IsConsentPending() const {
  return isWaitingForConsentRequired || waitingForConsentEdit || waitingForiOSATTPermission ||
         waitingForiOSATTRequestDone;
}

void AdsManager::BeginConsent() {
  if (Store::Plain().Has(kConsentEdited)) return;
  // Marks a new player as already defaulted, so that ApplyConsents does not overrule separate
  // choices. Otherwise someone who refuses Main but accepts Partner3 in the window would have
  // Partner3 refused as well. This has to happen before the first frame that calls ApplyConsents.
  Store::Plain().SetInt(kPartnersDefaulted, 1);
  KeepConsentValue(kSecondDefaulted, 1);
  Run(CheckAdsConsentRequired());
}

Routine AdsManager::CheckAdsConsentRequired() {
  Log("CheckAdsConsentRequired");
  bool isRequired = true;  // unless the network says otherwise
  if (!AdsConfig::consentHost.empty()) {
    // Counts as pending until the reply is in, which holds back the mediation's units and the
    // second service.
    isWaitingForConsentRequired = true;
    const std::string url = CloudSave_Utils::GetUrlWithSecureProtocol(AdsConfig::consentHost + "/getconfig/pubvendors");
    const WWWwrapper www(CloudSave_Utils::GetWebGLUrlProxy(url));
    co_await www.Finished();
    isWaitingForConsentRequired = false;
    // A failed request leaves isRequired at true, so a player without a connection is asked.
    if (!www.error()) isRequired = DemandsConsent(www.data2string());
  }
  // There is no co_await between clearing the other flag and setting this one, so no frame sees a
  // gap in which consent seems settled.
  waitingForConsentEdit = isRequired;
  KeepConsentValue(kConsentRequired, isRequired);
  // If the mediation is not ready yet, ApplyConsents hands this on later. Whichever of the two
  // comes second passes on the stored value.
  if (mediationConsentApplied) HandConsentRequiredOn();
}

// Networks that came after the player's refusal of the main one count as refused, too.
void AdsManager::ApplyConsents() {
  using enum eMediationNetwork;
  mediationConsentApplied = true;
  const bool isRefused = !GetMediationNetworkConsent(Main);
  // IsFirstDefault stands first because it must store its mark even for a player who has refused
  // nothing. Were it skipped, a refusal of Main made later would spread to these partners at the
  // next start.
  if (IsFirstDefault(kPartnersDefaulted) && isRefused)
    for (const Network network : {Partner2, Partner3, Partner4, Partner5}) SetMediationNetworkConsent(network, false);
  if (IsFirstDefault(kSecondDefaulted) && isRefused) SetMediationNetworkConsent(Second, false);
  for (const Network network : {Partner1, Partner3, Partner4}) HandConsentOn(network);
  HandConsentRequiredOn();
  HandConsentOn(Partner5);
}

// --- The window.

bool AdsManager::IsWaitingForAdsConsentEdit() {
  // Narrower than IsConsentPending: while the region is being looked up, or the system's question
  // is open, there is no window to show. A false early on can therefore become true later.
  return instance && (instance->waitingForConsentEdit || instance->waitingForiOSATTPermission);
}

void AdsManager::InitAdsConsentWindow(const Callback<>& closeCallback) {
  if (!instance) return;
  // The consent window goes first. If the tracking text is due too, OnCloseAdsConsentWindow opens
  // it with the same callback, so the caller hears once, after both.
  if (instance->waitingForConsentEdit) return instance->ShowAdsConsentWindow2(closeCallback);
  if (instance->waitingForiOSATTPermission) return instance->ShowiOSATTPermissionInfo(closeCallback);
  engine::Log::Error("Ads: InitAdsConsentWindow may only be called while IsWaitingForAdsConsentEdit is true");
}

void AdsManager::EditAdsConsentWindow(const Callback<>& closeCallback) {
  if (instance) instance->ShowAdsConsentWindow2(closeCallback);
}

void AdsManager::ShowAdsConsentWindow2(const Callback<>& closeCallback) {
  Log("ShowAdsConsentWindow");
  // If the window cannot open, the callback is dropped and waitingForConsentEdit stays set, so the
  // menu can try again.
  if (!Open(adsConsentScreen)) return;
  closeConsentWindowCallback = closeCallback;
  // Keeps OnFrame from creating units while choices are being made, also from the settings, where
  // nothing else is pending.
  consentWindowIsOpen = true;
  Show(adsConsentButtonPrivacyPolicy, !GameConfig::GetConfigValue(kPrivacyPolicyUrl).empty());
  ShowConsents();
}

void AdsManager::ShowConsents() const {
  for (const Ref<CloudSave_Checkbox>& checkbox : adsConsentCheckboxes) {
    // A parameter that names no network marks the checkbox for all of them, here and in
    // OnClickAdsProviderConsent.
    const std::optional<Network> network = engine::EnumByName<Network>(checkbox->GetCustomParam());
    checkbox->SetChecked(network ? GetMediationNetworkConsent(*network) : HasAllConsents());
  }
}

void AdsManager::OnClickAdsProviderConsent(CloudSave_Checkbox* checkbox) {
  if (const std::optional<Network> network = engine::EnumByName<Network>(checkbox->GetCustomParam())) {
    SetMediationNetworkConsent(*network, checkbox->isChecked());
  } else {
    SetAllMediationNetworkConsent(checkbox->isChecked());
  }
  // One click can change other boxes: refusing a single network also unticks the one for all.
  ShowConsents();
}

void AdsManager::OnCloseAdsConsentWindow() {
  Show(adsConsentScreen, false);
  waitingForConsentEdit = consentWindowIsOpen = false;
  KeepConsentValue(kConsentEdited, 1);
  // Taken out of the member before the call, so the callback may open a window with a callback of
  // its own.
  const Callback<> closed = std::exchange(closeConsentWindowCallback, {});
  if (waitingForiOSATTPermission) return ShowiOSATTPermissionInfo(closed);
  closed();
}

// --- The system's own question about tracking, and a few words before it.

void AdsManager::ShowiOSATTPermissionInfo(const Callback<>& closeCallback) {
  Log("ShowiOSATTPermissionInfo");
  if (Open(iOSATTPermissionInfo)) closeConsentWindowCallback = closeCallback;
}

void AdsManager::OnCloseiOSATTPermisionInfo() {
  Show(iOSATTPermissionInfo, false);
  std::exchange(closeConsentWindowCallback, {})();
  waitingForiOSATTPermission = false;
  // Takes over from waitingForiOSATTPermission, so consent stays pending until the system has
  // answered.
  waitingForiOSATTRequestDone = true;
  KeepConsentValue("AdsConsent__iOSATTRequested", 1);
  engine::AdTracking::instance->RequestAuthorization({this, &AdsManager::OniOSATTRequestDone});
}

void AdsManager::OniOSATTRequestDone(int status) {
  Log(fmt::format("OniOSATTRequestDone {}", status));
  // The wait ends whatever the status is. If nothing else is pending, the next frame may start the
  // second service.
  waitingForiOSATTRequestDone = false;
  KeepConsentValue("AdsConsent__iOSATTStatus", status);
}

}  // namespace game
