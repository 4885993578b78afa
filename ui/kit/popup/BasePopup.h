#pragma once

#include <string>

#include "engine/core/Component.h"
#include "ui/kit/events/PopupEventData.h"
#include "ui/kit/popup/PopupFrame.h"

// What the popup stack, and openers that do not know its class, can ask of a popup.
class IPopup {
 public:
  virtual ~IPopup() = default;

  virtual IPopup& _Show() = 0;
  virtual IPopup& _Set() = 0;
  virtual IPopup& _Set(int value) = 0;
  virtual IPopup& _Set(const std::string& value) = 0;
  virtual IPopup& _Refresh() = 0;
  virtual IPopup& _Hide() = 0;
  virtual bool _SetBackScreen(bool value) = 0;
  virtual IPopup& _SetEvent(PopupCallback onEvent) = 0;
  virtual IPopup& _SetStateChange(PopupStateCallback onChange) = 0;
};

// Every popup. Its template bears the name of its class, and PopupConnector::Show opens it. A new
// one derives from PopupOf, below.
class BasePopup : public Component, public IPopup {
 public:
  // Its own dimmer, for those that want another than all share.
  Maybe<SceneObject> backScreen;
  Maybe<PopupFrame> frame;
  FIELDS(backScreen, frame)
  METHODS(OnClickClose)

  // Hears when it is shown and when it is gone.
  PopupStateCallback onChange;

  BasePopup& _SetStateChange(PopupStateCallback onChange) override;
  // Called once it is gone, in whatever way the player closed it.
  BasePopup& WhenHidden(Callback<void()> call);
  // Runs whenever it is shown, also while it is open already; before its opener's setters.
  BasePopup& _Show() override;
  BasePopup& _Set() override { return *this; }
  BasePopup& _Set(int) override { return *this; }
  BasePopup& _Set(const std::string&) override { return *this; }
  // Something that it may show has changed, or the popup above it has gone.
  BasePopup& _Refresh() override { return *this; }
  // Takes it off the stack. It can be called until the frame ends.
  BasePopup& _Hide() override;
  // Whether it has a dimmer of its own, which is then on or off.
  bool _SetBackScreen(bool value) override;
  BasePopup& _SetEvent(PopupCallback) override { return *this; }

  // The close button of its frame.
  virtual void OnClickClose() { _Hide(); }

 protected:
  // How often it was shown: whoever closes it after an event looks whether it was meanwhile opened
  // anew.
  int TimesShown() const { return timesShown; }

 private:
  friend class Popup;
  int timesShown = 0;
  bool hasCurrency = true;
};

// A popup with one listener, and with calls that return it as what it is, for chains:
//
//   class Popup_Sweep : public PopupOf<Popup_Sweep> { ... };
//
//   if (const auto popup = PopupConnector::Show<Popup_Sweep>())
//     popup->SetCount(3).SetEvent({this, &StageGate::OnSweep});
template <class Self>
class PopupOf : public BasePopup {
 public:
  PopupCallback onEvent;

  Self& SetEvent(PopupCallback value) {
    onEvent = std::move(value);
    return Me();
  }
  BasePopup& _SetEvent(PopupCallback value) override { return SetEvent(std::move(value)); }
  Self& Show() { return _Show(), Me(); }
  Self& Refresh() { return _Refresh(), Me(); }
  Self& Hide() { return _Hide(), Me(); }

 protected:
  void Raise(PopupEventType type, PopupEventDataPtr data = nullptr) {
    onEvent(std::move(data), type);
  }
  // About a row or an item, and how many of it or which.
  void Raise(PopupEventType type, const std::string& identifier, int num = 0) {
    Raise(type, About(identifier, num));
  }
  // Closes it at once, also one that the back key cannot close. The opener may show the popup again
  // while it hears of the event: then it stays. An opener that fails leaves nothing open.
  void RaiseAndHide(PopupEventType type, PopupEventDataPtr data = nullptr) {
    const int showing = TimesShown();
    Guard([&] { Raise(type, std::move(data)); }, [&] { return onEvent.Describe(); });
    if (TimesShown() == showing) BasePopup::_Hide();
  }
  void RaiseAndHide(PopupEventType type, const std::string& identifier, int num = 0) {
    RaiseAndHide(type, About(identifier, num));
  }

 private:
  static PopupEventDataPtr About(const std::string& identifier, int num) {
    auto data = std::make_shared<PopupEventData>();
    data->identifier = identifier;
    data->num = num;
    return data;
  }
  Self& Me() { return static_cast<Self&>(*this); }
};
