/*
 * Checks the rows of the general goods: some must exist by name, rights must be sold once and for
 * good, and goods of two categories don't belong here.
 */
#include "tables/store/DB_StoreProduct.h"

#include "tables/layer/Tables.h"

void DB_StoreProduct::CheckRows(TableCheck& check) {
  check.Needs({"daily_ruby_free", "daily_skillgacha", "daily_equipmentgacha", "special_adremove",
               "special_adskip", "apecial_adbuff"});
  for (const auto& product : FindEntities()) {
    const ProductType type = product->productType();
    const bool isRight =
        type == ProductType::AdRemove || type == ProductType::AdBuff || type == ProductType::Pass;
    // Whatever doesn't start anew counts as for good: None, Limited and Forever. A Pass with
    // Forever and a limit of 1 is fine; with Week, or with a limit of 0, it is a fault.
    const bool isForGood = product->resetProduct() != ResetProductType::Month &&
                           product->resetProduct() != ResetProductType::Week &&
                           product->resetProduct() != ResetProductType::Day &&
                           product->resetProduct() != ResetProductType::Day30;
    if (isRight && (!isForGood || product->buyLimitCount() != 1))
      check.Fault(*product, "buyLimitCount", "a right is bought once and for good");
    if (product->categoryType() == CategoryType::Ruby ||
        product->categoryType() == CategoryType::Surprise)
      check.Fault(*product, "categoryType", "such goods have a table of their own");
  }
}
