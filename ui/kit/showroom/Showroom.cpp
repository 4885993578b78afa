#include "ui/kit/showroom/Showroom.h"

#include "engine/content/ContentType.h"
#include "ui/kit/tabs/TabPanel.h"

COMPONENT(Showroom)

void Showroom::OnStart() {
  tabs->Set().SetClick({this, &Showroom::Select}).SetAlarm(1, true).SetLock(3, true);
  Select(0);
}

void Showroom::Select(int page) {
  if (page >= static_cast<int>(pages.size())) return;
  for (int one = 0; one < static_cast<int>(pages.size()); ++one) pages[one]->SetActive(one == page);
  tabs->Select(page);
}
