#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/core/Enum.h"
#include "engine/core/PerRun.h"
#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "game/server/ServerResults.h"
#include "ui/kit/buttons/ButtonResourceSetSO.h"

class Button;
class GameConfig;
class GameSetting;
class Text;
class TitleGauge;
class TitlePicture;
class UIAgreeTerms;

// The steps from the start to the hub, in their order; the bar stands at a tenth of their numbers.
ENUM(IntroState, viewLogo = 0, internetConnection = 1, initFirebase = 2, initAdmob = 3,
     initDatabaseCdn = 4, login = 5, LoadUserInfo = 6, startCheck = 8, enterStage = 9, end = 10)

// The first scene: reaches the service, signs the player in and finds his save. What goes wrong for
// good is told in one alert, which ends the game.
class IntroScene : public Component {
 public:
  // What has been done, a line for each step. Shown to developers only.
  Ref<Text> t;
  Ref<SceneObject> goLogo;
  Ref<SceneObject> loginPopup;
  Ref<Button> goGuestBtn;
  Ref<Button> goGpgsBtn;
  Ref<Button> goAppleBtn;
  // Plays with the prepared save. For developers only.
  Ref<Button> plannedBtn;
  Ref<UIAgreeTerms> agreeTerm;
  Ref<GameConfig> gameConfig;
  Ref<GameSetting> gameSetting;
  Ref<TitleGauge> goGuage;
  Ref<TitlePicture> picture;
  FIELDS(t, goLogo, loginPopup, goGuestBtn, goGpgsBtn, goAppleBtn, plannedBtn, agreeTerm,
         gameConfig, gameSetting, goGuage, picture)
  METHODS(OnClickGuest, OnClickGpgs, OnClickApple, OnClickPlanned)

  // 1 once a developer has chosen the prepared save.
  static inline PerRun<int> num;

  CancelSource cts;
  IntroState currentState = IntroState::viewLogo;

  // Adds a line to those that developers see.
  static void SetText(const std::string& text);
  // Looks for newer content.
  static Task<> InitializeDatabaseCdn(CancelSource cancel);
  // Asks the player for his account, unless he is signed in.
  void AppleLogin(Callback<void()> onSuccess, Callback<void()> onFail);

 protected:
  void OnStart() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  using LoginWay = Task<bool> (IntroScene::*)(CancelSource);

  Task<> FlowRoutine(CancelSource cancel);
  Task<> RunStep(CancelSource cancel);
  void GoToNextState(IntroState next);
  // Waits while the bar glides on to that mark.
  Task<> Linger(double seconds, float mark, CancelSource cancel);
  // The tables, one a frame: the hub then stands at once.
  static Task<> ReadAhead(CancelSource cancel);

  Task<> CheckInternetConnection(CancelSource cancel);
  Task<> InitializeFirebase(CancelSource cancel);
  Task<> Login(CancelSource cancel);
  Task<> WaitForUserInfo(CancelSource cancel);
  Task<> StartCheck(CancelSource cancel);
  void EnterStage();

  Task<bool> LoginAsBefore(CancelSource cancel);
  Task<bool> NoLoginPlayerPrefs(CancelSource cancel);
  Task<bool> GuestLogin(CancelSource cancel);
  Task<bool> GpgsLogin(CancelSource cancel);
  Task<bool> AppleSignIn(CancelSource cancel);
  Task<bool> LoginByToken(CancelSource cancel);
  void ShowLogin(bool isShown);
  void OnClickGuest() { Choose(&IntroScene::GuestLogin); }
  void OnClickGpgs() { Choose(&IntroScene::GpgsLogin); }
  void OnClickApple() { Choose(&IntroScene::AppleSignIn); }
  void Choose(LoginWay way);
  void OnClickPlanned();

  void OnStartCheck(const FResult_StartCheck& answer);
  void HandleNotice(const FResult_StartCheckList& notice);
  void AskBlocked();
  Task<> OpenStoreAndQuit();

  // In the player's language already. Runs onClose once, in whatever way he closes it.
  void ShowAlert(const std::string& text, ButtonType type, Callback<void()> onClose);
  // Ends the flow, and the game once he has read why.
  void QuitFlow(std::string_view reason);

  // Under way from the first frame on, while the player looks at the title.
  std::optional<Task<>> connecting;
  Completion<LoginWay> chosen;
  // He would not say which account is his.
  bool hasDeclined = false;
  Completion<bool> mayGoOn;
};
