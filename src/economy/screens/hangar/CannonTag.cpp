/*
 * Shows one weapon or an empty mount as a card and opens the windows for changing the weapon or
 * loading it. A setup method stores the references, Arrange sizes the card to the parts it has,
 * and Print fills in the weapon's texts. ChangeCannon and LoadAmmo hand their mount or weapon to
 * WeaponToMountTagBuilder or AmmoShop before a window opens, and OnFrame compares against the same
 * shared values to mark the card being worked on. The static helpers also serve cards outside this
 * class.
 */
#include "economy/screens/hangar/CannonTag.h"

#include "base/Numbers.h"
#include "combat/weapons/HardPoint.h"
#include "combat/weapons/MissileManager.h"
#include "economy/hangar/AmmoShop.h"
#include "economy/hangar/Wording.h"
#include "economy/screens/hangar/WeaponToMountTagBuilder.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Skills.h"
#include "ui/common/Show.h"
#include "ui/layout/SlicedMesh.h"

namespace game {
namespace {

// The colour is green above a share of 0.8, yellow above 0.3 and red otherwise, so exactly 0.8 is
// still yellow. With 50 of 100 rounds and a share of 0.5 the text is a yellow "50/100"; a full
// weapon shows "100x". The space at the end separates it from the name that follows.
std::string RoundsLeft(const Cannon& cannon) {
  const float share = cannon.GetAmmoPercentF();
  const char* const colour = share > 0.8f ? "#88FF88" : share > 0.3f ? "#FFFF00" : "#FF8888";
  const std::string ofAll = cannon.GetAmmo() < cannon.maxAmmo ? fmt::format("/{}", cannon.maxAmmo) : "x";
  return fmt::format("<color={}>{}{}</color> ", colour, cannon.GetAmmo(), ofAll);
}

std::string VolleyOf(const Cannon& cannon, float damage) {
  // The count also picks an entry of damagePerBulletMul, so it is held within 1 to 4. Two barrels
  // at 10 damage give 20 times entry 2, before the player's skill is applied.
  const int barrels = std::clamp(cannon.GetBarrelsCount(), 1, 4);
  const float volley = damage * float(barrels) * Missile::damagePerBulletMul[size_t(barrels)];
  return std::to_string(engine::ToInt(Skills::IncreaseEnergeticDamage(volley)));
}

}  // namespace

BEHAVIOUR_TABLE(CannonTag) {
  table.Fields<&CannonTag::shortVersion, &CannonTag::lineHeight, &CannonTag::width, &CannonTag::mountLine,
               &CannonTag::weaponPart, &CannonTag::frame, &CannonTag::icon, &CannonTag::warningSign,
               &CannonTag::textName, &CannonTag::textAmount, &CannonTag::textDamage, &CannonTag::textHardPoint,
               &CannonTag::changeButton, &CannonTag::reloadButton, &CannonTag::mountWindow, &CannonTag::ammoWindow>();
  table.Operation<&CannonTag::ChangeCannon>("ChangeCannon");
  table.Operation<&CannonTag::LoadAmmo>("LoadAmmo");
  table.Operation<&CannonTag::UpdateInfoWindow>("UpdateInfoWindow");
}

// A turret's text depends on its barrel count alone. Other weapons use the number of their type in
// the key, so renumbering eCannonType would change their names, and they get a prefix such as "2x
// " only from two barrels on.
std::string CannonTag::GetName(const Cannon& c) {
  const int barrels = std::max(c.GetBarrelsCount(), 1);
  if (c.backCannon) return Trl::Get(fmt::format("tCannon_Turret{}", barrels));
  return (barrels > 1 ? fmt::format("{}x ", barrels) : "") + Trl::Get(fmt::format("tCannon_{}", int(c.cannonType)));
}

std::string CannonTag::GetIcon(const Cannon& c) {
  return "eCannonType/" + (c.backCannon ? "turret" : engine::NameOf(c.cannonType));
}

// Energetic weapons show the damage of a whole volley, to hull and shield, with skills included.
// The others show their rounds and the plain damage of a single missile. Without a missile
// template both texts stay as they were.
void CannonTag::PrintAmmoInfo(const Cannon& c, const Ref<Text3D>& load, const Ref<Text3D>& damage) {
  Missile* const missile = MissileManager::TemplateOf(c.GetMissileType());
  if (!missile) return;
  const std::string& name = Trl::Get(missile->GetNameID());
  if (c.IsEnergetic()) {
    Write(load, name);
    Write(damage, wording::Value("tDamage", VolleyOf(c, missile->damage)) + "   " +
                      wording::Value("tShieldDamage", VolleyOf(c, missile->shieldDamage)));
  } else {
    Write(load, RoundsLeft(c) + name);
    Write(damage, wording::Value("tDamage", fmt::to_string(missile->damage)));
  }
}

void CannonTag::Explain(const Cannon& c) {
  Dialogue::Show("#MECHANIC\n" + Trl::Get(fmt::format("tCannonD_{}", int(c.cannonType))));
}

// Does not touch the weapon. On a fresh card there is none, so Arrange hides the weapon's part and
// leaves only the mount's line and a narrow rim.
void CannonTag::SetupEmptyHardPoint(HardPoint& hp) {
  hardPoint = hp;
  Write(textHardPoint, Trl::Get("tEmptyHardpoint"));
  Arrange(true);
}

// The weapon has to be stored before Arrange and Print, which both read it. The mount may be null,
// and then the card has no mount line.
void CannonTag::Setup(Cannon& c, HardPoint* h) {
  cannon = c;
  hardPoint = h;
  Write(textHardPoint, Trl::Get("tUI_OnMount"));
  Arrange(h && !shortVersion);
  Print();
}

void CannonTag::Arrange(bool withMountLine) {
  constexpr float kRim = 0.08f;  // below a mount's line that stands alone
  const float line = withMountLine ? hardpointExtaLineHeight : 0;
  height = line + (cannon ? lineHeight : kRim + CardList::kBetweenCards);
  Show(mountLine, withMountLine);
  Show(weaponPart, bool(cannon));
  // The shift starts from where the part stands now, so each call with a mount line lowers it by
  // another 1.
  if (weaponPart) weaponPart->Place().SetLocalPosition(weaponPart->Place().LocalPosition() - engine::kUp * line);
  if (!frame) return;
  // The height includes the gap to the next card, but the frame must not cover that gap. A weapon
  // with its mount line has a height of 1 + 1.5 = 2.5 by default, and the frame is drawn shorter
  // by kBetweenCards.
  const float drawn = height - CardList::kBetweenCards;
  frame->mesh = SlicedMesh::Frame({width, drawn});
  // The frame is centred on its position, so half its height down puts its upper edge at the
  // card's place.
  frame->Place().SetLocalPosition({0, -drawn / 2, 0});
}

void CannonTag::Print() {
  if (!cannon) return;
  Show(warningSign, !cannon->IsEnergetic() && cannon->GetAmmo() < cannon->maxAmmo);
  Write(textName, GetName(*cannon));
  CardList::ShowIcon(icon, GetIcon(*cannon));
  PrintAmmoInfo(*cannon, textAmount, textDamage);
  Show(reloadButton, !cannon->IsEnergetic());
}

void CannonTag::OnFrame() {
  const bool isChanged =
      mountWindow && mountWindow->IsActive() && hardPoint == WeaponToMountTagBuilder::currentHardPoint;
  const bool isLoaded = ammoWindow && ammoWindow->IsActive() && cannon == AmmoShop::cannon;
  // The frame is touched only when the state changes, not on each frame.
  if (isMarked == (isChanged || isLoaded)) return;
  isMarked = !isMarked;
  CardList::MarkCard(frame, isMarked);
}

// Both windows are hidden first, so opening one closes the other. The order matters because the
// window to show is one of the two.
void CannonTag::Open(const Ref<SceneObject>& window) {
  Show(mountWindow, false);
  Show(ammoWindow, false);
  Show(window, true);
}

void CannonTag::ChangeCannon() {
  // The mount is chosen before the window appears, so the window never opens on the mount of
  // another card.
  WeaponToMountTagBuilder::SetHardPoint(hardPoint.Get());
  Open(mountWindow);
}

void CannonTag::LoadAmmo() {
  AmmoShop::SetCannon(cannon.Get());
  Open(ammoWindow);
}

void CannonTag::UpdateInfoWindow() {
  if (cannon) return Explain(*cannon);
  Dialogue::Show("tHardpointInfo");
}

}  // namespace game
