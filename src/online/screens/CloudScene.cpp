/*
 * Builds the account's screens and hands them to `CloudSave_Controller` as one set. Most builders
 * follow the same path: a `Sheet` makes a hidden screen with its behaviour, `Open` puts a window
 * on it, and strips are then cut off `area` for buttons, fields and texts. The order of the cuts
 * is the layout, so whatever takes the uncut remainder, often the info line, has to come last. The
 * parts go into public fields of the screen's behaviour, and the presses call its methods. The
 * conflict message at the end stands apart: it is added to a camera that the caller supplies.
 */
#include "online/screens/CloudScene.h"

#include "core/screens/SceneFrame.h"
#include "flight/pad/ControllerNextSelection.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "online/account/CloudSave_AdjustIconToText.h"
#include "online/account/CloudSave_Screen_ChangePassword.h"
#include "online/account/CloudSave_Screen_CloudInfo.h"
#include "online/account/CloudSave_Screen_DeleteAccount.h"
#include "online/account/CloudSave_Screen_Menu.h"
#include "online/account/CloudSave_Screen_Message.h"
#include "online/account/CloudSave_Screen_ResetPassword.h"
#include "online/account/CloudSave_Screen_Settings.h"
#include "online/account/CloudSave_Screen_TermsOfUse.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/screens/HiddenScreen.h"
#include "scenery/space/SpaceBackdrop.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/elements/RadioGroup.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/text/MUI_setup_TextArea.h"
#include "ui/visibility/MUI_setup_ShowHide.h"

namespace game {
namespace {

// `kFormRow` is the height of a field or check row. `kShowWidth` is the room for the switch that
// reveals a password or the account's address.
constexpr float kFormWidth = 9.9f, kFormRow = 0.92f, kShowWidth = 2.3f, kAnswerLine = 0.8f;

// A screen of its own with a window on it, and what is left of that window.
template <class Screen>
struct Sheet {
  Sheet(Camera& camera, const char* name)
      : whole(HiddenScreen(camera, name)), screen(whole.Object().Add<Screen>()), area(whole) {}
  // Has to come before any strip is cut: until then `area` is the whole screen, and this call
  // replaces it with the inside of the window.
  void Open(Vec2 size, const char* title, void (Screen::*close)()) {
    area = Build::Window(whole, size, title, {&screen, close});
  }
  // The one thing to do, at the lower right; the answer comes above it. Returns the room beside it.
  Area AddMainButton(const Face& face, void (Screen::*press)(), float width = 4.5f) {
    Area buttons = area.Bottom(1.28f, 0.05f);
    // Of the screens here only the account's deletion passes the danger look, and so takes the
    // ordinary button instead of the main one.
    MUI_click_Effect& button = face.look == FrameLook::danger
                                   ? Build::Button(buttons.Right(width), face, {&screen, press})
                                   : Build::MainButton(buttons.Right(width), face, {&screen, press});
    button.Object().SetName("Submit");
    // Goes in first on each sheet that calls this; `BuildLogin` counts on that when it takes the
    // front entry.
    screen.idleButtons.push_back(button.Object());
    return buttons;
  }

  // Members are initialised in the order of their declaration, and `screen` and `area` are both
  // made from `whole`, so it must stay first.
  const Area whole;
  Screen& screen;
  Area area;
};

// Gives the screen its place for answers. Both icons share one spot and the text one line, since a
// message is either information or a warning; the two colours are stored for the same choice.
void AddInfoLine(const Area& area, CloudSave_Screen& screen) {
  SceneObject& spot = Build::Spot(area, "Info line");
  auto& line = spot.Add<CloudSave_InfoMessage>();
  Area words(spot, area.Size());
  const Area sign = words.Left(0.46f, 0.16f);
  line.warningIcon = Build::Icon(sign, "window/warning", Tone::danger).Object();
  line.infoIcon = Build::Icon(sign, "window/info", Tone::information).Object();
  line.text = Build::Note(words, "", {Letters::label});
  // Messages are shown letter by letter, so characters that look like markup do not change the
  // text.
  line.text->format.richText = false;
  line.textColorInfo = Build::ColourOf(Tone::information);
  line.textColorWarning = Build::ColourOf(Tone::danger);
  screen.infoMessage = line;
}

// A field with its name inside its frame.
MUI_InputText& AddField(const Area& area, const char* name) {
  constexpr float kNameWidth = 2.35f;
  MUI_InputText& field = Build::Field(area);
  field.Object().SetName(name);
  // The typed text starts 2.35 further right to make room for the name, and its width shrinks by
  // the same amount; without that, long input would run out of the frame.
  field.textMesh->Place().SetLocalPosition(field.textMesh->Place().LocalPosition() + Vec3(kNameWidth, 0, 0));
  field.textMesh->Object().Get<MUI_setup_TextArea>()->W -= kNameWidth;
  // Built on the field's own object, so the name moves and hides with it. It is 0.15 narrower than
  // the room made for it, which keeps it off the typed text.
  Build::Label(Area(field.Object(), area.Size()).Inside({0.3f, 0}).Left(kNameWidth - 0.15f), name,
               {Letters::label, Tone::second});
  return field;
}

MUI_InputText& AddEmailField(const Area& area) {
  MUI_InputText& field = AddField(area, "tUI_Email");
  field.emailInput = true;
  return field;
}

// Works for any screen that has `passwords` and `OnSwitchShowPassword`. Each call adds one switch
// and one field, so entries with the same index belong together; the password change ends up with
// three of each. `row` is a copy, so cutting it leaves the caller's area alone.
template <class Screen>
MUI_InputText& AddPasswordField(Area row, const char* name, Screen& screen) {
  const Area show = row.Right(kShowWidth);
  MUI_InputText& field = AddField(row, name);  // first: of two controls that lie equally near, a pad takes that one
  screen.passwords.toggles.push_back(
      Build::CheckRow(show, "tUI_PasswordShow", {&screen, &Screen::OnSwitchShowPassword}));
  field.passwordInput = true;
  screen.passwords.fields.push_back(field);
  return field;
}

// Hangs the repeated password and the newsletter under one object, so that the login can show or
// hide them together when the tab changes.
void AddRegisterRows(const Area& area, CloudSave_Screen_Login& login) {
  login.registerRows = Build::Spot(area, "Only to sign up");
  const std::vector<Area> rows = Area(*login.registerRows, area.Size()).Rows(2);
  login.repeatPasswordField = AddPasswordField(rows[0], "tUI_PasswordRepeat", login);
  Area news = rows[1];
  // The lambda runs long after this function has returned. That works because it refers to the
  // screen itself, which lives in the scene, and not to anything local.
  const auto explain = [&login] { login.InfoMessage("tUI_NewsletterInfo", false); };
  Build::IconButton(news.Right(kFormRow), "window/info", {&login, explain});
  login.newsletterToggle = Build::Check(news, "tUI_Newsletter", CheckForm::boxInRow);
}

CloudSave_Screen_Login& BuildLogin(Camera& camera) {
  using Login = CloudSave_Screen_Login;
  Sheet<Login> sheet(camera, "Login");
  Login& login = sheet.screen;
  // A reference, taken before `Open` puts the window's inside there; a copy would still describe
  // the whole screen.
  Area& area = sheet.area;
  sheet.Open({kFormWidth, 9.2f}, "tUI_CloudTitle", &Login::OnClickBack);
  const Area help = area.At({1, 1}, Vec2(0.66f)).Moved({-0.85f, 1.05f});  // beside the cross
  Build::IconButton(help, "window/help", {&login, &Login::OnClickShowInfo});

  // The index follows the order of the captions below: 0 is the login, and the other tab is the
  // registration.
  const auto onTab = [&login](int tab) { tab == 0 ? login.OnClickSwitchLogin() : login.OnClickSwitchRegister(); };
  login.modeTabs = Build::Tabs(area.Top(0.88f, 0.22f), {"tCloudButtonLogin", "tCloudButtonRegister"}, {&login, onTab});
  login.emailField = AddEmailField(area.Top(kFormRow));
  login.passwordField = AddPasswordField(area.Top(kFormRow), "tUI_Password", login);
  // Sets aside 2 * 0.92 + 0.12 = 1.96 for the two rows. The room is cut off for the login tab as
  // well, so the parts below are laid out the same for both.
  AddRegisterRows(area.Top(2 * kFormRow + 0.12f, 0), login);

  Area beside = sheet.AddMainButton({"-", "window/account"}, &Login::OnClickLogin);
  // The front entry is the main button that `AddMainButton` has just added, so nothing may be put
  // into `idleButtons` before it.
  login.loginButtonText = login.idleButtons.front()->GetBelow<Text3D>(engine::Search::all);
  login.idleButtons.push_back(
      Build::Button(beside.Left(3.4f), {"tUI_PasswordForgotten", "window/key"}, {&login, &Login::OnClickResetPassword})
          .Object());
  ControllerSelectionWindow::StartOn(*login.emailField);
  // A form that is filled in leads down to its main button.
  for (SceneObject* const last : {&login.passwordField->Object(), &login.newsletterToggle->Object()})
    last->Add<ControllerNextBlockedSelection>().bottom = login.idleButtons.back();
  AddInfoLine(area, login);
  return login;
}

// Uses the login's class with only a window and an info line. The tabs, fields and
// `loginButtonText` are not set here, so code in that class must not take them for granted.
CloudSave_Screen_Login& BuildAutoLogin(Camera& camera) {
  Sheet<CloudSave_Screen_Login> sheet(camera, "Automatic login");
  sheet.Open({kFormWidth, 2.8f}, "tUI_CloudTitle", &CloudSave_Screen_Login::OnClickBack);
  AddInfoLine(sheet.area, sheet.screen);
  return sheet.screen;
}

// Closing the window and going back both call `OnClickNo`; only the main button agrees. The text
// is added after the buttons and takes the room that they leave.
CloudSave_Screen_TermsOfUse& BuildTerms(Camera& camera) {
  using Terms = CloudSave_Screen_TermsOfUse;
  Sheet<Terms> sheet(camera, "Terms of use");
  sheet.Open({kFormWidth, 6}, "tUI_Terms", &Terms::OnClickNo);
  Area beside = sheet.AddMainButton({"tUI_Agree", "window/check"}, &Terms::OnClickYes);
  Build::Button(beside.Left(3.4f), {"tUI_Back"}, {&sheet.screen, &Terms::OnClickNo});
  Build::Paragraph(sheet.area, "tUI_TermsText");
  return sheet.screen;
}

// Serves both for questions and for plain notices. It makes its window without a press to close
// it, so the answers are the way out.
CloudSave_Screen_Message& BuildMessage(Camera& camera) {
  using Message = CloudSave_Screen_Message;
  Sheet<Message> sheet(camera, "Account message");
  Message& message = sheet.screen;
  Area area = Build::Window(sheet.whole, {kFormWidth, 4.8f}, "tUI_CloudTitle");
  const std::vector<Area> answers = area.Bottom(0.96f, 0.3f).Columns(2);
  MUI_click_Effect& no = Build::Button(answers[0], {"tUI_No"}, {&message, &Message::OnClickCancel});
  ControllerSelectionWindow::StartOn(no);  // yes deletes the saved games of this device
  message.buttonCancel = no.Object();
  message.buttonOK =
      Build::Button(answers[1], {.text = "tUI_Yes", .look = FrameLook::danger}, {&message, &Message::OnClickOK})
          .Object();
  // Lies on the same place as the yes button: a question uses no and yes, a notice only this one.
  message.buttonClose = Build::Button(answers[1], {.text = "tUI_OK", .look = FrameLook::accent, .isWayOn = true},
                                      {&message, &Message::OnClickClose})
                            .Object();
  // Both harmless ways out get `MUI_backButton`, no for a question and OK for a notice; the yes
  // button does not get it.
  message.buttonCancel->Add<MUI_backButton>();
  message.buttonClose->Add<MUI_backButton>();
  message.textWarning = Build::Icon(area.Left(0.6f, 0.2f).Top(0.6f), "window/warning", Tone::danger).Object();
  message.messageText = Build::Paragraph(area, "");
  return message;
}

// One of the two games, with the button that makes it the only one.
Text3D& AddSavePanel(const Area& place, const Face& heading, Face way, const Press& press,
                     CloudSave_Screen_Menu::Way& button) {
  // The negative inset widens the area that the panel offers, by 0.08.
  Area area = Build::Panel(place).Inside(-0.08f);
  Area title = area.Top(0.6f, 0.05f);
  Build::Icon(title.Left(0.52f, 0.2f), heading.icon, Tone::information);
  Build::Label(title, heading.text, {Letters::row, Tone::text, true});
  Build::Rule(area.Top(0.02f));
  const Area at = area.Bottom(1.2f);
  // `way` is a copy, so it can be changed between the two buttons. They share place, caption and
  // press and differ only in look; `button` keeps both, so that the screen can pick which one
  // stands out.
  way.atLeft = true;
  button.plain = Build::Button(at, way, press).Object();
  way.look = FrameLook::accent;
  button.main = Build::Button(at, way, press).Object();
  // A preview may be longer than the panel, so it scrolls in the room left between the rule and
  // the button.
  return Build::Paragraph(Build::ScrollList(area).content.Inside({0.1f, 0}), "");
}

// Cuts from the outside in: the icon at the left, the account code at the right, then the switch;
// the address gets what remains. `row` is a copy, so the caller's area is not touched.
void AddAccountLine(Area row, CloudSave_Screen_Menu& menu) {
  Build::Icon(row.Left(0.6f, 0.25f).Middle(Vec2(0.52f)), "window/account", Tone::success);
  const std::vector<Area> code = row.Right(2.6f).Rows(2, 0);
  Build::Label(code[0], "tUI_AccountCode", {Letters::label, Tone::second, false, Build::kRight});
  menu.loginInfoText2 = Build::Label(code[1], "", {Letters::row, Tone::text, true, Build::kRight});
  const Area show = row.Right(kShowWidth, 0.3f);
  // The switch sits in an object of its own, so that `CloudSave_AdjustIconToText` below can shift
  // it as a whole.
  SceneObject& mover = Build::Spot(show, "Show the address");
  menu.checkboxShowEmail =
      Build::CheckRow(Area(mover, show.Size()), "tUI_PasswordShow", {&menu, &CloudSave_Screen_Menu::OnSwitchShowEmail});
  const std::vector<Area> who = row.Rows(2, 0);
  Text3D& caption = Build::Label(who[0], "tCloudLoggedAsInfo", {Letters::label, Tone::second});
  menu.loginInfoText = Build::Label(who[1], "", {Letters::row, Tone::text, true});
  menu.loginInfoText->format.richText = false;
  // The length of the address is not known while building, so the switch gets its place from the
  // text later, to its right with a margin of 0.35.
  auto& beside = mover.Add<CloudSave_AdjustIconToText>();
  beside.textObject = menu.loginInfoText->Object();
  beside.caption = caption;
  beside.toRight = true;
  beside.margin = 0.35f;
}

CloudSave_Screen_Menu& BuildSaves(Camera& camera) {
  using Menu = CloudSave_Screen_Menu;
  Sheet<Menu> sheet(camera, "Cloud menu");
  Menu& menu = sheet.screen;
  sheet.Open({12.5f, 9.2f}, "tUI_Cloud", &Menu::OnClickBack);
  AddAccountLine(sheet.area.Top(kFormRow), menu);
  const std::vector<Area> buttons = sheet.area.Bottom(kFormRow, 0.08f).Columns(3);
  Build::Button(buttons[0], {"tUI_Settings", "window/settings"}, {&menu, &Menu::OnClickSettings});
  // Assigned as a whole, since this screen has no main button from the sheet. Settings is left
  // out: only the password change and the logout are listed as idle buttons.
  menu.idleButtons = {
      Build::Button(buttons[1], {"tUI_PasswordChange", "window/key"}, {&menu, &Menu::OnClickSetPassword}).Object(),
      Build::Button(buttons[2], {"tUI_LogOut", "window/exit"}, {&menu, &Menu::OnClickLogout}).Object()};
  // Cut from the bottom after the buttons, so it lies directly above them; the two panels share
  // the rest.
  AddInfoLine(sheet.area.Bottom(kAnswerLine, 0.08f), menu);
  const std::vector<Area> sides = sheet.area.Columns(2, 0.22f);
  // Export belongs to the panel of this device and goes up to the cloud; import belongs to the
  // cloud's panel and comes down.
  menu.localSavePreviewText =
      AddSavePanel(sides[0], {"tUI_ThisDevice", "window/phone"}, {"tUI_Upload", "window/upload", "tUI_UploadInfo"},
                   {&menu, &Menu::OnClickExport}, menu.exportButton);
  menu.cloudSavePreviewText = AddSavePanel(sides[1], {"tUI_InTheCloud", "window/cloud"},
                                           {"tUI_Download", "window/download", "tUI_DownloadInfo"},
                                           {&menu, &Menu::OnClickImport}, menu.importButton);
  return menu;
}

CloudSave_Screen_Settings& BuildAccountSettings(Camera& camera) {
  using Settings = CloudSave_Screen_Settings;
  Sheet<Settings> sheet(camera, "Account settings");
  Settings& settings = sheet.screen;
  Area& area = sheet.area;
  sheet.Open({8, 6.7f}, "tUI_Settings", &Settings::OnClickBack);
  settings.newsletterToggle =
      Build::CheckRow(area.Top(kFormRow), "tUI_Newsletter", {&settings, &Settings::OnSwitchNewsletter});
  // Works on `area` by reference, so each call takes the next strip further down. With the check
  // row the strips add up to 0.92 + 3 * 0.96 = 3.8 plus the gaps, and the info line gets the
  // remainder.
  const auto addWay = [&](Face face, void (Settings::*press)()) {
    face.atLeft = true;
    Build::Button(area.Top(0.96f), face, {&settings, press});
  };
  addWay({"tUI_PasswordChange", "window/key"}, &Settings::OnClickChangePassword);
  addWay({"tUI_PasswordReset", "window/mail"}, &Settings::OnClickResetPassword);
  addWay({.text = "tUI_DeleteAccount", .icon = "window/delete", .look = FrameLook::danger},
         &Settings::OnClickDeleteAccount);
  AddInfoLine(area, settings);
  return settings;
}

CloudSave_Screen_ChangePassword& BuildPasswordChange(Camera& camera) {
  using Change = CloudSave_Screen_ChangePassword;
  Sheet<Change> sheet(camera, "Change password");
  Change& change = sheet.screen;
  sheet.Open({kFormWidth, 7.7f}, "tUI_PasswordChange", &Change::OnClickBack);
  change.emailText = Build::Label(sheet.area.Top(0.5f), "", {Letters::row, Tone::second});
  change.emailText->format.richText = false;
  // The three fields are made from top to bottom, which is also their order in `passwords`.
  change.oldPasswordField = AddPasswordField(sheet.area.Top(kFormRow), "tUI_PasswordOld", change);
  change.newPasswordField = AddPasswordField(sheet.area.Top(kFormRow), "tUI_PasswordNew", change);
  change.repeatNewPasswordField = AddPasswordField(sheet.area.Top(kFormRow), "tUI_PasswordRepeat", change);
  sheet.AddMainButton({"tUI_Save", "window/key"}, &Change::OnClickChangePassword);
  ControllerSelectionWindow::StartOn(*change.oldPasswordField);
  AddInfoLine(sheet.area, change);
  return change;
}

// The explanation is cut off the top before the address, so it stands above the field; the answer
// to a request appears between the field and the button.
CloudSave_Screen_ResetPassword& BuildPasswordReset(Camera& camera) {
  using Reset = CloudSave_Screen_ResetPassword;
  Sheet<Reset> sheet(camera, "Reset password");
  sheet.Open({kFormWidth, 6.1f}, "tUI_PasswordReset", &Reset::OnClickBack);
  Build::Paragraph(sheet.area.Top(1.1f), "tUI_PasswordSendInfo");
  sheet.screen.emailField = AddEmailField(sheet.area.Top(kFormRow));
  sheet.AddMainButton({"tUI_PasswordSend", "window/mail"}, &Reset::OnClickResetPassword);
  ControllerSelectionWindow::StartOn(*sheet.screen.emailField);
  AddInfoLine(sheet.area, sheet.screen);
  return sheet.screen;
}

CloudSave_Screen_DeleteAccount& BuildAccountDeletion(Camera& camera) {
  using Deletion = CloudSave_Screen_DeleteAccount;
  Sheet<Deletion> sheet(camera, "Delete account");
  sheet.Open({kFormWidth, 6.5f}, "tUI_DeleteAccount", &Deletion::OnClickBack);
  Build::Paragraph(sheet.area.Top(1.5f), "tUI_DeleteAccountInfo");
  sheet.screen.passwordField = AddPasswordField(sheet.area.Top(kFormRow), "tUI_Password", sheet.screen);
  sheet.AddMainButton({.text = "tUI_Delete", .icon = "window/delete", .look = FrameLook::danger},
                      &Deletion::OnClickDelete);
  // A pad starts on the password and not on the button that deletes.
  ControllerSelectionWindow::StartOn(*sheet.screen.passwordField);
  AddInfoLine(sheet.area, sheet.screen);
  return sheet.screen;
}

// Draws the way from the device to the cloud. In a strip 6.4 wide the two icons with their gaps
// take 2 * (1.2 + 0.3) = 3, which leaves 3.4 for the five small dots. The big dot is placed in the
// middle of the same room, over the third.
void AddTravellingDots(Area strip, CloudSave_Screen_CloudInfo& info) {
  Build::Icon(strip.Left(1.2f, 0.3f), "window/phone", Tone::information);
  Build::Icon(strip.Right(1.2f, 0.3f), "window/cloud", Tone::information);
  for (const Area& place : strip.Columns(5))
    info.animDots.push_back(Build::Icon(place.Middle(Vec2(0.3f)), "window/next", Tone::accent).Object());
  info.animDotBig = Build::Icon(strip.Middle(Vec2(0.6f)), "window/next").Object();
}

// Built twice. Opened from the login it only explains, so both the cross and the main button lead
// back there; otherwise yes, later and the cross each have a method of their own.
CloudSave_Screen_CloudInfo& BuildCloudInfo(Camera& camera, bool isFromLogin) {
  using Info = CloudSave_Screen_CloudInfo;
  Sheet<Info> sheet(camera, "About the cloud");
  sheet.Open({kFormWidth, 6.4f}, "tUI_CloudTitle", isFromLogin ? &Info::OnClickCloseToLogin : &Info::OnClickBack);
  AddTravellingDots(sheet.area.Top(1.3f, 0.2f).Middle({6.4f, 1.2f}), sheet.screen);
  Area beside = sheet.AddMainButton({.text = "tUI_Yes", .icon = "window/check", .isWayOn = true},
                                    isFromLogin ? &Info::OnClickCloseToLogin : &Info::OnClickYes);
  if (!isFromLogin) Build::Button(beside.Left(3.4f), {"tUI_CloudLater"}, {&sheet.screen, &Info::OnClickNo});
  Build::Paragraph(sheet.area, "tUI_CloudInfo");
  return sheet.screen;
}

}  // namespace

void BuildCloudScene() {
  // Must be read before `CloudSave_Game` is created below: a missing instance is what tells a
  // launch from a later visit.
  const bool isLaunch = !CloudSave_GameInterface::instance;
  Camera& camera = BeginScene(eMusic::menu);
  // A launch that will not open the storage scene passes through without the backdrop, which
  // nobody would see.
  if (!isLaunch || CloudSave_Controller::WillOpenCloudStorageScene()) BuildSpaceBackdrop();
  SceneObject::Create("CloudSave_Game").Add<CloudSave_Game>();  // before the controller, which needs it at once
  // Designated initialisers have to follow the order in which the fields are declared, so a new
  // screen must be entered at the matching place.
  SceneObject::Create("CloudSave_Controller").Add<CloudSave_Controller>().screens = {
      .cloudInfoScreen = BuildCloudInfo(camera, false),
      .cloudInfoScreenLogin = BuildCloudInfo(camera, true),
      .loginScreen = BuildLogin(camera),
      .autoLoginScreen = BuildAutoLogin(camera),
      .menuScreen = BuildSaves(camera),
      .changePasswordScreen = BuildPasswordChange(camera),
      .settingsScreen = BuildAccountSettings(camera),
      .deleteAccountScreen = BuildAccountDeletion(camera),
      .resetPasswordScreen = BuildPasswordReset(camera),
      .messageScreen = BuildMessage(camera),
      .termsOfUseScreen = BuildTerms(camera)};
  EndScene(camera);
}

void BuildCloudConflictMessage(Camera& camera, SceneObject& main, const Press& openCloud) {
  auto& screens = camera.Object().Add<MUI_setup_ShowHide>();
  screens.SetEnabled(false);  // it acts on the message only: the menu may start with another screen
  screens.objectToShow = {main};
  // Collected before the message's own screen is made, otherwise it would be hidden along with the
  // rest. Screens added to the camera after this call are not in the list, so build them first.
  for (SceneObject* other : camera.Object().Children())
    if (other != &main) screens.objectToHide.push_back(other);

  const Area screen = Build::Screen(camera, "CloudConflictMessage");
  // The cross and the later button share this press. It takes the message away first and then has
  // `screens` undo the hiding.
  const Press close(&screens, [&screens, message = Ref<SceneObject>(screen.Object())] {
    message->SetActive(false);
    screens.MUISetupHideAll(false);
  });
  Area area = Build::Window(screen, {kFormWidth, 4.9f}, "tUI_Cloud", close);
  const std::vector<Area> answers = area.Bottom(0.96f, 0.3f).Columns(2);
  Build::Button(answers[0], {"tUI_CloudLater"}, close);
  Build::Button(answers[1],
                {.text = "tUI_CloudTitle", .icon = "window/cloud", .look = FrameLook::accent, .isWayOn = true},
                openCloud);
  for (const char* const text : CloudSave_Game::conflictTexts) Build::Paragraph(area, text);
  screen.Object().SetActive(false);
}

}  // namespace game
