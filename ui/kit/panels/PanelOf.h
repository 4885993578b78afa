#pragma once

#include <memory>
#include <utility>

#include "ui/kit/panels/BaseNavigationPanel.h"

// A panel of the HUD that raises what the player taps:
//
//   class ProfilePanel : public PanelOf<ProfilePanel> { ... };
//
// It draws itself in _Refresh, which also runs when the HUD sets it up.
template <class Self>
class PanelOf : public BaseNavigationPanel {
 public:
  NavigationCallback onEvent;

  Self& Set() { return _Set(), Me(); }
  Self& Refresh() { return _Refresh(), Me(); }
  Self& Hide() { return _Hide(), Me(); }
  Self& SetEvent(NavigationCallback value) { return onEvent = std::move(value), Me(); }

  BaseNavigationPanel& _Set() override {
    onEvent = nullptr;
    return _Refresh();
  }
  BaseNavigationPanel& _SetEvent(NavigationCallback value) override {
    return SetEvent(std::move(value));
  }

 protected:
  void Raise(NavigationEventType type, NavigationEventDataPtr data = nullptr) {
    onEvent(std::move(data), type);
  }

 private:
  Self& Me() { return static_cast<Self&>(*this); }
};
