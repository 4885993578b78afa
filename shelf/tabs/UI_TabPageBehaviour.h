#pragma once

#include "engine/core/Callback.h"
#include "shelf/tabs/UI_TabPageModel.h"
#include "shelf/views/UIBaseView.h"

class UI_TabController;

// Pages with their tabs, made from a list of templates.
class UI_TabPageBehaviour : public Orvik::UIBaseView {
 public:
  int firstSelectedIndex = 0;
  Ref<Orvik::UI_TabPageModel> model;
  Ref<SceneObject> tabButtonParent;
  Ref<SceneObject> pageParent;
  // Beside it; made when there is none.
  Maybe<UI_TabController> tabController;
  FIELDS_OF(UIBaseView, firstSelectedIndex, model, tabButtonParent, pageParent, tabController)

  void Init() override;
  void Show() override;
  void Show(int pos) override;
  UI_TabPageBehaviour& Select(int pos);
  UI_TabPageBehaviour& SetSelect(Callback<void(int)> value);
  int nowTab() const;
  int count() const { return model ? static_cast<int>(model->tabPageSets.size()) : 0; }

  // Hands each page to the listener.
  template <class T>
  UI_TabPageBehaviour& AllSpawn(const Callback<void(T&)>& onValue) {
    for (const auto& page : pages) onValue(*page->Find<T>());
    return *this;
  }

 protected:
  void OnCreate() override { Show(); }
  void OnDisable() override { Hide(); }

  virtual void SpawnAll();
  void Spawn(const Orvik::UI_TabPageModel& sets, SceneObject& under);

 private:
  void SetUI();
  void OnSelect(int pos) { onSelect(pos); }

  std::vector<Ref<SceneObject>> pages;
  Callback<void(int)> onSelect;
};

// With a second list of pages, in another place, behind the same bar of tabs.
class UI_TabPageBehaviour_new : public UI_TabPageBehaviour {
 public:
  Ref<Orvik::UI_TabPageModel> model_02;
  Ref<SceneObject> pageParent_02;
  FIELDS_OF(UI_TabPageBehaviour, model_02, pageParent_02)

 protected:
  void SpawnAll() override;
};
