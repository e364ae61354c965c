/*
 * Lets the scene's cameras draw into a picture, often smaller than the screen, which a square
 * before the interface's camera then shows. Change chooses between that and drawing straight to
 * the screen, and works on the shared instance. It runs when the setup is enabled, when a new
 * material is set, and when OnFrame finds that the checksum has moved. Each run in picture mode
 * makes new pictures for the scene and for the opaque copy.
 */
#include "scenery/light/ColorSetup.h"

#include "base/Numbers.h"
#include "core/services/MUI_data.h"
#include "core/testers/TestingHelper.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "physics/Layers.h"
#include "scenery/space/DrawPicture.h"
#include "ui/layout/MUI_setup_Scaler.h"

namespace game {
namespace {

using engine::Camera;
using engine::SceneObject;
using engine::Screen;

constexpr float kFinestDensity = 250;  // pixels an inch
constexpr float kQuadHeight = 10;      // what the interface's camera sees
constexpr float kGain = 3;
constexpr float kSimpleShare = 0.5f;  // of width and height; simple shaders alone save only a quarter of a frame

}  // namespace

BEHAVIOUR_TABLE(ColorSetup) {
  table.Fields<&ColorSetup::cam, &ColorSetup::cam2, &ColorSetup::cam3, &ColorSetup::quad>();
}

ColorSetup& ColorSetup::Create(Camera& sceneCamera, Camera& interfaceCamera) {
  SceneObject& square = SceneObject::Create("Scene picture", &interfaceCamera.Object());
  square.SetLayer(engine::Layers::kMui);
  auto& renderer = square.Add<engine::MeshRenderer>();
  renderer.mesh = MakeSquare(0.5f);
  renderer.margin = INFINITY;
  renderer.SetMaterial(std::make_shared<engine::Material>("scene_picture"));

  // Created inactive so that cam and quad are set before OnEnable calls Change, which does nothing
  // without them. The further cameras may stay empty.
  SceneObject& object = SceneObject::CreateInactive("ColorSetup");
  auto& setup = object.Add<ColorSetup>();
  setup.cam = sceneCamera;
  setup.quad = square;
  object.SetActive(true);
  return setup;
}

bool ColorSetup::IsEnabled() {
  return !TestingHelper::instance || !TestingHelper::instance->dontUseColorSetup;
}

// At 1920 by 1080 and enabled this is 1000 + 1920000 + 10800000 = 12721000, with the test settings
// and full screen on top. The optimized mode is not part of it, so switching that needs a call of
// Change.
int ColorSetup::GetChangedSettingsChecksum() {
  const int tester = 2 * MUI_setup_Scaler::testResolutionDownscale + 4 * MUI_setup_Scaler::currTestResolutionsIndex;
  return 1000 * int(IsEnabled()) + 1000 * Screen::Width() + 10000 * Screen::Height() +
         (tester | int(Screen::IsFullScreen()));
}

std::string ColorSetup::GetResolutionText() {
  if (!instance) return "";
  // A share of 0.625 turns 1920 by 1080 into "1200x675".
  const float share = std::min(instance->resolution, 1.0f);
  return fmt::format("{}x{}", engine::ToInt(float(Screen::Width()) * share),
                     engine::ToInt(float(Screen::Height()) * share));
}

void ColorSetup::OnEnable() {
  // Has to come first, since Change reaches the setup through instance.
  instance = this;
  Change();
}

void ColorSetup::OnFrame() {
  if (GetChangedSettingsChecksum() != currentSettingsChecksum) Change();
}

void ColorSetup::OnDestroy() {
  // When another setup has taken over, the global texture is its own and must stay.
  if (instance && instance != this) return;
  renderTexture = nullptr;
  engine::Material::SetGlobalTexture("_OpaqueTexture", nullptr);
}

void ColorSetup::Set(engine::MaterialPtr material) {
  if (!instance || !instance->quad) return;
  if (auto* const quadr = instance->quad->Get<engine::Renderer>()) quadr->SetMaterial(std::move(material));
  // The new material knows neither the picture nor the gain, and Change sets both on it.
  Change();
}

bool ColorSetup::Change() {
  // Leaves before the checksum is stored, so OnFrame tries again as long as the sums differ.
  if (!instance || !instance->cam || !instance->quad) return true;
  instance->currentSettingsChecksum = GetChangedSettingsChecksum();
  instance->quad->SetActive(IsEnabled());
  if (IsEnabled()) {
    instance->DrawToPicture();
  } else {
    instance->DrawToScreen();
  }
  return true;
}

// Undoes what DrawToPicture set on the cameras, so each target given there has to be cleared here.
void ColorSetup::DrawToScreen() {
  resolution = 1;
  renderTexture = nullptr;
  cam->target = cam->opaqueCopy = nullptr;
  cam->clear = Camera::Clear::depth;
  for (const engine::Ref<Camera>& other : {cam2, cam3})
    if (other) other->target = nullptr;
  if (auto* const quadr = quad->Get<engine::Renderer>()) quadr->SetTexture(nullptr);
}

void ColorSetup::DrawToPicture() {
  const float density = Screen::ReportedDensity();
  // A screen of 400 pixels an inch gets 250 / 400 = 0.625, one of 250 or less its full size. An
  // unknown density, reported as 0, counts as full size too. The halving below comes after the
  // clamp, so it can go down to 0.05.
  resolution = density > 0 ? std::clamp(kFinestDensity / density, 0.1f, 1.0f) : 1;
  if (MUI_data::Get(eCheck::optimizedMode)) resolution *= kSimpleShare;
  // Comes after the resolution is settled, as CreateRT reads it.
  cam->target = renderTexture = CreateRT(true, "main");
  cam->clear = Camera::Clear::color;
  for (const engine::Ref<Camera>& other : {cam2, cam3})
    if (other) other->target = renderTexture;
  if (auto* const quadr = quad->Get<engine::Renderer>()) {
    quadr->SetTexture(renderTexture);
    quadr->SetFloat("_gain", kGain);
  }
  // Fits the square to the interface camera's view: at 16 to 9 it is about 17.8 wide and 10 high.
  quad->Place().SetLocalScale({kQuadHeight * Screen::Aspect(), kQuadHeight, quad->Place().LocalScale().z});
  SetupOpaqueCommand();
}

engine::RenderTexturePtr ColorSetup::CreateRT(bool withDepth, std::string_view name) const {
  const auto scaled = [&](int pixels) {
    // At least one pixel, so that a window without height still gives a valid size. At a
    // resolution of 0.5 and a test factor of 1, 1080 becomes 540.
    return std::max(1, engine::ToInt(resolution * float(MUI_setup_Scaler::testResolutionDownscale * pixels)));
  };
  // Where pixel meets pixel there is nothing to mix.
  const engine::Texture::Options options{.smooth = resolution < 1 || MUI_setup_Scaler::testResolutionDownscale != 1};
  auto picture =
      std::make_shared<engine::RenderTexture>(scaled(Screen::Width()), scaled(Screen::Height()), withDepth, options);
  picture->name = name;
  return picture;
}

void ColorSetup::SetupOpaqueCommand() {
  // Has the size of the main picture, as both come from the same resolution, but no depth. Shaders
  // find it by its global name until OnDestroy withdraws it.
  cam->opaqueCopy = CreateRT(false, "Opaque texture");
  engine::Material::SetGlobalTexture("_OpaqueTexture", cam->opaqueCopy);
}

}  // namespace game
