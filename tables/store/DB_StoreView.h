#pragma once

#include "tables/layer/View.h"
#include "tables/store/StoreTypes.h"

class DB_InventoryView;

// Whatever the store sells. A product is known by its row's name, of which there is one in all
// these tables.
class DB_StoreView : public TableView {
  VIEW_FIELD(ProductType, productType)
  VIEW_FIELD(StoreType, storeType)
  VIEW_FIELD(CategoryType, categoryType)
  VIEW_FIELD(TextKey, titleLocalizationKey)
  VIEW_FIELD(LayoutType, layoutType)
  VIEW_FIELD(SpriteName, spriteImage)
  VIEW_FIELD(PriceType, priceType)
  // In cents, rubies or mileage.
  VIEW_FIELD(int, price)
  // What the platforms' stores call it: Android's, Apple's and the alternative one.
  VIEW_FIELD(std::string, produceIDAos)
  VIEW_FIELD(std::string, produceIDIos)
  VIEW_FIELD(AmountsOf<DB_InventoryView>, production)
  // Given with each purchase.
  VIEW_FIELD(int, mileage)
  VIEW_FIELD(bool, enable)
  VIEW_FIELD(SpriteName, backgroundImage)
  VIEW_FIELD(std::string, produceIDOne)
};

template <class T>
class StoreGoods : public Row<T>, public DB_StoreView {
  FIELD(ProductType, productType)
  FIELD(StoreType, storeType)
  FIELD(CategoryType, categoryType)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(LayoutType, layoutType)
  FIELD(SpriteName, spriteImage)
  FIELD(PriceType, priceType)
  FIELD(int, price)
  FIELD(std::string, produceIDAos)
  FIELD(std::string, produceIDIos)
  FIELD(AmountsOf<DB_InventoryView>, production)
  FIELD(int, mileage)
  FIELD(bool, enable)
  FIELD(SpriteName, backgroundImage)
  FIELD(std::string, produceIDOne)
};
