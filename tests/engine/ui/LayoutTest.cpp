/*
 * Builds trees of objects with rows, columns, grids and fitters, and compares the places and sizes
 * that the layout gives them. The layout runs within a step of the App, and one step must settle
 * everything, however deep the groups are nested; a single test uses Layout::UpdateNow instead.
 * BoxesIn measures from the parent's upper left corner, so expected boxes read from left to right
 * and from top to bottom.
 */
#include <gmock/gmock.h>

#include "engine/core/App.h"
#include "engine/ui/ColumnLayout.h"
#include "engine/ui/FitToContent.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutItem.h"
#include "engine/ui/RowLayout.h"
#include "engine/ui/ScaledLayout.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;

/// Wraps like a text: lines are 10 high.
class Paragraph : public Component, public LayoutSource {
 public:
  // Both questions are counted, so a test can tell whether a settled layout still asks.
  float PreferredWidth() override { return ++asked, length; }
  // A length of 700 in a width of 200 takes 3.5 lines, rounded up to 4, and so a height of 40.
  float PreferredHeight() override { return ++asked, 10 * std::ceil(length / GetObject().Width()); }

  float length = 0;
  int asked = 0;
};

/// Left, top, width and height, from the parent's upper left corner.
using Box = std::array<float, 4>;

class Layouts : public testing::Test {
 protected:
  static Ref<Object> Add(const Ref<Object>& parent, Vec2 size = {}) {
    const Ref<Object> object = Object::Create("box", parent);
    object->SetSize(size);
    return object;
  }

  static Ref<Paragraph> AddParagraph(const Ref<Object>& parent, float length) {
    const Ref<Paragraph> paragraph = Add(parent)->Add<Paragraph>();
    paragraph->length = length;
    return paragraph;
  }

  static std::vector<Box> BoxesIn(const Ref<Object>& parent) {
    std::vector<Box> boxes;
    for (const Ref<Object>& child : parent->Children()) {
      // Leaves out what the layout passes over, such as inactive and ignored children.
      if (!LayoutGroup::Places(*child)) continue;
      const Vec2 at = child->LocalPosition();
      // Positions grow upwards and boxes count downwards, so the top is taken from the parent's
      // upper edge. With centred pivots in a parent of 300 by 100, a child of 40 by 20 at (-130,
      // 40) has its left at -130 - 20 + 150 = 0 and its top at 50 - 40 - 10 = 0.
      boxes.push_back({at.x + child->LocalRect().min.x - parent->LocalRect().min.x,
                       parent->LocalRect().max.y - at.y - child->LocalRect().max.y, child->Width(), child->Height()});
    }
    // Rounded to hundredths, so the boxes can be compared exactly.
    for (Box& box : boxes)
      for (float& number : box) number = std::round(number * 100) / 100;
    return boxes;
  }

  App app;
  // Declared after `app`, so the App exists before the first object is made.
  Ref<Object> root = Add({}, {300, 100});
};

TEST_F(Layouts, ARowPlacesAndSizesItsChildren) {
  struct Case {
    const char* name;
    std::function<void(RowLayout&, Object& second)> arrange;
    std::vector<Box> expected;
  };
  // Children of 40 by 20 and 60 by 40 leave 200 of the row's 300 free. Centred, half of that comes
  // first, so they start at 100 and 140, and their tops are (100 - 20) / 2 = 40 and (100 - 40) / 2
  // = 30.
  const Case cases[] = {
      {"plain", [](auto&, auto&) {}, {{0, 0, 40, 20}, {40, 0, 60, 40}}},
      {"padded", [](auto& row, auto&) { row.SetPadding({5, 7, 0, 0}); }, {{5, 7, 40, 20}, {45, 7, 60, 40}}},
      {"overlapping", [](auto& row, auto&) { row.SetSpacing(-10); }, {{0, 0, 40, 20}, {30, 0, 60, 40}}},
      {"centred",
       [](auto& row, auto&) { row.SetAlignment(Alignment::Center); },
       {{100, 40, 40, 20}, {140, 30, 60, 40}}},
      {"in the lower right, padded",
       [](auto& row, auto&) {
         // Padding goes left, top, right, bottom, so the content ends at 290 and 80. The second
         // child starts at 290 - 60 = 230 and the first at 190.
         row.SetAlignment(Alignment::BottomRight);
         row.SetPadding({0, 0, 10, 20});
       },
       {{190, 60, 40, 20}, {230, 40, 60, 40}}},
      {"expanded",
       [](auto& row, auto&) {
         // The spacing comes off first, and the children share the rest: (300 - 20) / 2 = 140.
         row.SetSpacing(20);
         row.SetExpands(Horizontal, true);
         row.SetExpands(Vertical, true);
       },
       {{0, 0, 140, 100}, {160, 0, 140, 100}}},
      {"one flexible",
       [](auto&, Object& second) { second.Add<LayoutItem>()->SetFlexible(Horizontal, 1); },
       {{0, 0, 40, 20}, {40, 0, 260, 40}}},
      {"one that asks for too much",
       [](auto&, Object& second) { second.Add<LayoutItem>()->SetPreferred(Horizontal, 500); },
       {{0, 0, 40, 20}, {40, 0, 260, 40}}},
      {"one that insists on too much",
       [](auto&, Object& second) {
         // A preferred width alone shrinks to the 260 that are left, but a minimum holds even
         // where the child then runs out of the row.
         second.Add<LayoutItem>()->SetPreferred(Horizontal, 500);
         second.Get<LayoutItem>()->SetMinimum(Horizontal, 400);
       },
       {{0, 0, 40, 20}, {40, 0, 400, 40}}},
      {"odd anchors and pivot",
       [](auto&, Object& second) {
         // The row has to allow for these, so the box comes out as in the plain case.
         second.SetAnchors({1, 0}, {1, 0});
         second.SetPivot({0.25f, 1});
       },
       {{0, 0, 40, 20}, {40, 0, 60, 40}}},
  };
  for (const auto& [name, arrange, expected] : cases) {
    const Ref<Object> row = Add({}, {300, 100});
    Add(row, {40, 20});
    // The layout and the second child may be made in either order; the first child is already
    // there, so their sequence is certain.
    arrange(*row->Add<RowLayout>(), *Add(row, {60, 40}));
    app.Step();
    EXPECT_THAT(BoxesIn(row), ElementsAreArray(expected)) << name;
  }
}

TEST_F(Layouts, AnEnlargedChildPushesAwayWhatFollowsIt) {
  root->Add<ColumnLayout>()->SetExpands(Horizontal, true);
  root->Get<ColumnLayout>()->SetControls(Vertical, true);
  const Ref<Object> scaled = Add(root);
  // The column makes this object 300 wide, so content 200 wide is scaled by 1.5. It keeps its own
  // height of 30 but takes up 45, and that is where the next child has to begin.
  scaled->Add<ScaledLayout>()->SetContentWidth(200);
  const Ref<Object> content = Add(scaled, {1, 30});
  Add(root, {10, 10});
  for (const float height : {30.f, 40.f}) {
    content->SetHeight(height);
    app.Step();
    EXPECT_EQ(content->Size(), Vec2(200, height));
    EXPECT_EQ(content->LocalScale().x, 1.5f);
    EXPECT_EQ(BoxesIn(root).back()[1], 1.5f * height);
  }
}

TEST_F(Layouts, AColumnFollowsEachChangeOfItsChildrenInTheSameFrame) {
  root->Add<ColumnLayout>()->SetSpacing(5);
  root->Add<FitToContent>()->SetFits(Vertical, true);
  const Ref<Object> a = Add(root, {10, 10}), b = Add(root, {10, 20}), c = Add(root, {10, 30});
  // Gives the top of each placed child and, as the last number, the height of the root. At first
  // that is 0, 10 + 5 = 15, 15 + 20 + 5 = 40 and 40 + 30 = 70.
  const auto tops = [&] {
    app.Step();
    std::vector<float> found;
    for (const Box& box : BoxesIn(root)) found.push_back(box[1]);
    found.push_back(root->Height());
    return found;
  };

  EXPECT_THAT(tops(), ElementsAre(0, 15, 40, 70));
  a->SetHeight(50);
  EXPECT_THAT(tops(), ElementsAre(0, 55, 80, 110));
  c->SetSiblingIndex(0);
  EXPECT_THAT(tops(), ElementsAre(0, 35, 90, 110));
  a->SetActive(false);
  EXPECT_THAT(tops(), ElementsAre(0, 35, 55));
  const Ref<LayoutItem> item = c->Add<LayoutItem>();
  // Settles the layout with the new item in it, so that what follows is due to SetIgnored alone.
  app.Step();
  item->SetIgnored(true);
  EXPECT_THAT(tops(), ElementsAre(0, 20));
  b->Destroy();
  EXPECT_THAT(tops(), ElementsAre(0));
}

TEST_F(Layouts, NestedGroupsWrapTextInOnePassAndThenCostNothing) {
  const Ref<ColumnLayout> column = root->Add<ColumnLayout>();
  column->SetExpands(Horizontal, true);
  column->SetControls(Vertical, true);
  root->Add<FitToContent>()->SetFits(Vertical, true);
  const Ref<RowLayout> row = Add(root)->Add<RowLayout>();
  row->SetControls(Horizontal, true);
  row->SetControls(Vertical, true);
  Add(&row->GetObject(), {100, 15});
  const Ref<Paragraph> text = AddParagraph(&row->GetObject(), 700);
  Add(root, {0, 25});

  app.Step();
  // The first child keeps its 100 and the paragraph gets the other 200, which makes it 40 high.
  // That height depends on a width handed down through two groups, and still one step must do.
  EXPECT_THAT(BoxesIn(&row->GetObject()), ElementsAre(Box{0, 0, 100, 15}, Box{100, 0, 200, 40}));
  EXPECT_THAT(BoxesIn(root), ElementsAre(Box{0, 0, 300, 40}, Box{0, 40, 300, 25}));

  text->asked = 0;
  // Moving the root changes no size, so no text may be measured again.
  root->SetAnchoredPosition({50, 50});
  app.Run(1);
  EXPECT_EQ(text->asked, 0);

  text->length = 900;
  // `length` is a plain field, so the layout has to be told. 900 in 200 makes 5 lines, 50 + 25 =
  // 75 in all; at a root width of 400 the text gets 300 and 3 lines, hence 55.
  Layout::Invalidate(text->GetObject());
  app.Step();
  EXPECT_EQ(root->Height(), 75);
  root->SetWidth(400);
  app.Step();
  EXPECT_EQ(root->Height(), 55);
}

TEST_F(Layouts, AGroupStretchedOverAPlacedChildFollowsInTheSameFrame) {
  root->Add<RowLayout>()->SetExpands(Horizontal, true);
  const Ref<Object> inner = Add(Add(root, {0, 50}));
  inner->FillParent();
  inner->Add<RowLayout>()->SetAlignment(Alignment::TopRight);
  Add(inner, {10, 10});
  app.Step();

  // A second child halves the first to 150. The inner group is only stretched over that one, not
  // placed by the row, yet its box has to move from 290 to 140 in the same step.
  Add(root);
  app.Step();
  EXPECT_THAT(BoxesIn(inner), ElementsAre(Box{140, 0, 10, 10}));
}

TEST_F(Layouts, WhatAHandlerOfANewSizeChangesIsLaidOutInTheSameFrame) {
  // Three children in 300 get 100 each, which switches the first one off while the layout is
  // running. The other two must then share the width anew, 150 each.
  struct GivesWayWhenNarrow : Component {
    void SizeChanged() override { SetActive(GetObject().Width() > 100); }
  };
  root->Add<RowLayout>()->SetExpands(Horizontal, true);
  for (int child = 0; child < 3; ++child) Add(root, {200, 10});
  root->Child(0)->Add<GivesWayWhenNarrow>();
  app.Step();
  EXPECT_THAT(BoxesIn(root), ElementsAre(Box{0, 0, 150, 10}, Box{150, 0, 150, 10}));
}

TEST_F(Layouts, ALabelThatWasFilledWhileDisabledIsMeasuredWhenItComesBack) {
  root->Add<RowLayout>()->SetControls(Horizontal, true);
  const Ref<Label> label = Add(root)->Add<Label>();
  label->SetEnabled(false);
  // The text changes while the label is disabled and a step goes by, so its coming back alone has
  // to make the row measure it.
  label->SetText("Late news");
  app.Step();
  label->SetEnabled(true);
  app.Step();
  EXPECT_EQ(label->GetObject().Width(), label->PreferredWidth());
}

TEST_F(Layouts, CanBeBroughtUpToDateAtOnceEvenWhileHidden) {
  root->SetActive(false);
  const Ref<Object> strip = Add(root);
  strip->Add<RowLayout>()->SetSpacing(10);
  strip->Add<FitToContent>()->SetFits(Horizontal, true);
  Add(strip, {30, 10});
  const Ref<Paragraph> text = AddParagraph(strip, 80);
  text->GetObject().Add<FitToContent>()->SetFits(Horizontal, true);

  Layout::UpdateNow(*root);
  // 30 + 10 + 80, though the root is inactive and no step is run.
  EXPECT_EQ(strip->Width(), 120);

  text->length = 100;
  Layout::Invalidate(text->GetObject());
  // Asked for the innermost object, the update still has to reach the strip above it, which grows
  // to 30 + 10 + 100.
  Layout::UpdateNow(text->GetObject());
  EXPECT_EQ(strip->Width(), 140);
}

TEST_F(Layouts, AGridBreaksItsLinesByItsWidth) {
  const Ref<GridLayout> grid = root->Add<GridLayout>();
  grid->SetCellSize({90, 40});
  grid->SetSpacing({15, 10});
  root->Add<FitToContent>()->SetFits(Vertical, true);
  for (int i = 0; i < 4; ++i) Add(root);

  app.Step();
  // Three cells and two gaps take 3 * 90 + 2 * 15 = 300, just the width there is, so the fourth
  // cell starts a new line at 40 + 10.
  EXPECT_THAT(BoxesIn(root),
              ElementsAre(Box{0, 0, 90, 40}, Box{105, 0, 90, 40}, Box{210, 0, 90, 40}, Box{0, 50, 90, 40}));
  // Narrower than one cell, the grid still keeps one column: 4 * 40 + 3 * 10 = 190.
  root->SetWidth(10);
  app.Step();
  EXPECT_EQ(root->Height(), 190);
  grid->SetColumns(2);
  app.Step();
  EXPECT_EQ(root->Height(), 90);
}

TEST_F(Layouts, TheColumnsOfAGridMayShareItsWidthAndOneIsAddedOnceAllStayWideEnough) {
  const Ref<GridLayout> grid = root->Add<GridLayout>();
  grid->SetCellSize({90, 40});
  grid->SetSpacing({15, 10});
  grid->SetExpandsWidth(true);
  for (int i = 0; i < 3; ++i) Add(root);

  // One unit too narrow for three columns of 90, so two share the width: (299 - 15) / 2 = 142. At
  // 300 the third fits, and all are back at 90.
  root->SetWidth(299);
  app.Step();
  EXPECT_THAT(BoxesIn(root), ElementsAre(Box{0, 0, 142, 40}, Box{157, 0, 142, 40}, Box{0, 50, 142, 40}));
  root->SetWidth(300);
  app.Step();
  EXPECT_THAT(BoxesIn(root), ElementsAre(Box{0, 0, 90, 40}, Box{105, 0, 90, 40}, Box{210, 0, 90, 40}));
}

}  // namespace
}  // namespace engine
