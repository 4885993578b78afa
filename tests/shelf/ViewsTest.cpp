#include "engine/content/Assets.h"
#include "engine/content/ContentType.h"
#include "engine/draw/Screen.h"
#include "engine/driver/Driver.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "shelf/tabs/UI_TabPageModel.h"
#include "shelf/views/UIContainer.h"
#include "shelf/views/UIPage.h"
#include "shelf/views/UIPageSwiper.h"
#include "shelf/views/UIStateObject.h"
#include "tests/FrameTest.h"

namespace {

using Orvik::UIStateType;

class UiBases : public FrameTest {
 protected:
  UiBases() { canvas.Add<Canvas>(); }

  SceneObject& canvas = SceneObject::Create("canvas");
};

class InnPage : public Orvik::UIPage {
 public:
  std::string told;
  void Init() override { told += "init "; }
  void Show() override { told += "show "; }
  void Hide() override {}
};

TEST_F(UiBases, APageIsMadeReadyOnceAndShownEachTime) {
  InnPage& page = canvas.Add<InnPage>();
  for (int i = 0; i < 2; ++i) {
    page.SetEnabled(false);
    page.SetEnabled(true);
  }
  EXPECT_EQ(page.told, "init show show show ");
}

TEST_F(UiBases, AViewTellsItsListenersAndItsPresenterKnowsIt) {
  std::string told;
  auto& view = canvas.Add<Orvik::UIBaseView>();
  view.OnUIInit += [&] { told += "init "; };
  view.OnUIShow += [&] { told += "show "; };
  view.OnUIHide += [&] { told += "hide "; };
  view.Init();
  view.Show(3);
  EXPECT_TRUE(view.isInited);

  auto& presenter = canvas.Add<Orvik::UIBasePresenter>();
  view.SetPresenter(presenter);
  presenter.view->Show();
  presenter.view->Hide();
  EXPECT_EQ(told, "init show show hide ");
}

TEST_F(UiBases, AStateShowsTheObjectsOfItsBits) {
  auto& button = canvas.Add<Orvik::UIMenuButton>();
  const auto add = [&](const char* name, std::vector<Ref<SceneObject>>& list) {
    list = {&SceneObject::Create(name, &canvas)};
  };
  add("on ", button.goOns);
  add("off ", button.goOffs);
  add("selected ", button.goSelecteds);
  add("deselected ", button.goDeselecteds);
  add("alarm ", button.goAlarms);

  const std::pair<UIStateType, std::string> cases[] = {
      {UIStateType::locked, "off deselected "},      {UIStateType::on, "on deselected "},
      {UIStateType::selected, "off selected "},      {UIStateType::onSelected, "on selected "},
      {UIStateType::alarm, "off deselected alarm "},
  };
  for (const auto& [state, expected] : cases) {
    button.Set(state);
    std::string shown;
    for (const SceneObject* child : canvas.Children())
      if (child->IsActive()) shown += child->Name();
    EXPECT_EQ(shown, expected) << EnumName(state);
    EXPECT_EQ(button.StateType(), state);
  }
}

class Popup_Inn : public Orvik::UIPopup {
 public:
  void AddEsc() override {}
  void Init() override {}
  void Show() override { Owner().SetActive(true); }
  void Hide() override { Owner().SetActive(false); }
};
COMPONENT(Popup_Inn)

TEST_F(UiBases, PopupsAreUsedAgainOnceTheyAreHidden) {
  Assets::Define("templates", "Popup_Inn", "<Popup_Inn/>");
  auto& container = Orvik::UIContainer::Instance();
  container.popupPrefabList = {Template("Popup_Inn")};
  container.popupParent = &canvas;

  const auto first = container.ShowPopup("Popup_Inn");
  ASSERT_TRUE(first);
  EXPECT_EQ(first->Owner().Parent(), &canvas);
  const auto second = container.ShowPopup("Popup_Inn");
  EXPECT_NE(second, first);
  first->Hide();
  EXPECT_EQ(container.ShowPopup("Popup_Inn"), first);
  EXPECT_TRUE(first->IsActive());

  EXPECT_EQ(container.ShowPopup<Popup_Inn>().Get(), first.Get()) << "by class, also one on show";
  first->Owner().DestroyNow();
  second->Owner().DestroyNow();
  EXPECT_TRUE(container.ShowPopup<Popup_Inn>());
  EXPECT_FALSE(container.ShowPopup("Popup_Nowhere"));
}

class PageSwiper : public testing::Test {
 protected:
  PageSwiper() {
    canvas.Add<Canvas>();
    Box::Of(panel).SetSize({3 * 1080, 1920});
    swiper.totalPages = 2;
    game.Frame();
  }
  float Place() const { return panel.LocalPosition().x; }

  Driver game;
  SceneObject& canvas = SceneObject::Create("canvas");
  SceneObject& panel = SceneObject::Create("panel", &canvas);
  Orvik::UIPageSwiper& swiper = panel.Add<Orvik::UIPageSwiper>();
};

TEST_F(PageSwiper, ALongEnoughDragTurnsThePage) {
  const struct {
    float share;  // of the screen's width, to the right
    int page;
  } drags[] = {{0.3f, 1}, {-0.1f, 1}, {-0.3f, 2}, {-0.45f, 2}, {0.1f, 2}, {0.3f, 1}};
  for (const auto& [share, page] : drags) {
    const float rest = Place();
    game.Drag({270, 480}, {270 + share * 540, 500});
    EXPECT_NEAR(Place(), rest + share * 1080, 20) << "it follows the finger";
    game.Run(0.6);
    EXPECT_EQ(swiper.currentPage, page) << share;
    EXPECT_NEAR(Place(), (1 - page) * 1080, 0.1f) << share;
  }
}

TEST_F(PageSwiper, AFingerTakesThePanelOutOfItsMovement) {
  game.Drag({270, 480}, {170, 480});
  game.Run(0.1);
  Input::Push({InputKind::Press, 0, {270, 480}});
  game.Frame();
  Input::Push({InputKind::Move, 0, {370, 480}});
  game.Frame();
  const float held = Place();
  game.Run(0.1);
  EXPECT_EQ(Place(), held);
}

TEST_F(UiBases, ATabControlsPagesAreContent) {
  Assets::Define("templates", "InnPage", "<Object/>");
  Assets::Define("templates", "InnButton", "<Object/>");
  Assets::Define("data", "InnTabs",
                 "<UI_TabPageModel><tabPageSets tabName='inn' tabPagePrefab='InnPage' "
                 "tabButtonPrefab='InnButton'/></UI_TabPageModel>");
  const auto model = DataAsset::Load<Orvik::UI_TabPageModel>("InnTabs");
  ASSERT_TRUE(model);
  ASSERT_EQ(model->tabPageSets.size(), 1u);
  EXPECT_EQ(model->tabPageSets[0].tabButtonPrefab.Name(), "InnButton");
}

}  // namespace
