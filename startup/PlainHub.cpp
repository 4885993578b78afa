#include "startup/PlainHub.h"

#include "engine/content/ContentType.h"
#include "engine/text/Text.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoString.h"
#include "framework/text/NumberDisplay.h"
#include "game/save/UserInfoModel.h"

COMPONENT(PlainHub)

void PlainHub::OnStart() {
  const UserInfoModel& state = UserInfoModel::Instance();
  userName->SetText(state.userName->Value());
  state.gold->SubscribeChangeAction({this, &PlainHub::ShowGold});
}

void PlainHub::ShowGold(const BigInteger& amount, const BigInteger&, std::string_view) {
  gold->SetText(Tandrel::NumberDisplay::ToDividedString(amount));
}
