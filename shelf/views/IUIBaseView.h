#pragma once

namespace Orvik {

class IUIBaseView {
 public:
  virtual ~IUIBaseView() = default;
  virtual void Show() = 0;
  virtual void Hide() = 0;
};

}  // namespace Orvik
