#include "ui/screens/store/StoreTags.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/system/Format.h"
#include "engine/text/Text.h"
#include "game/text/StringUtil.h"
#include "liveops/store/StoreModel.h"

COMPONENT(StoreTags)

namespace {

constexpr const char* tagNames[] = {"new", "hot", "best", "limited"};

}  // namespace

void StoreTags::Set(const std::string& product) {
  for (size_t i = 0; i < tags.size(); ++i)
    tags[i]->SetActive(StoreModel::CheckTag(product, tagNames[i]));
  const int worth = StoreModel::GetValueTag(product);
  sale->SetActive(worth > 0);
  if (worth > 0)
    saleValue->SetText(
        Format("{0}% {1}", worth, Tandrel::StringUtil::GetString("product_value_tag")));
}
