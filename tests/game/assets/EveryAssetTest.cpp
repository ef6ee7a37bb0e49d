/*
 * Loads the XML assets by kind, told apart by the name of their root element, so that a broken
 * file is found without playing the game. Templates get one test case per file, while state
 * machines and clips are walked in one test that names the path on failure.
 */
#include <gmock/gmock.h>

#include "engine/assets/Styles.h"
#include "engine/assets/Template.h"
#include "engine/assets/XmlFile.h"
#include "engine/motion/Animator.h"
#include "tests/engine/support/AssetTest.h"
#include "tests/engine/support/CaseName.h"

namespace vexa {
namespace {

using namespace engine;

/// What the loaders log fails these tests, with file and line.
class EveryAsset : public AssetTest {};
class EveryTemplate : public EveryAsset, public testing::WithParamInterface<std::string> {};

/// The XML files under assets/ whose root element has one of these names.
std::vector<std::string> WithRoot(std::initializer_list<std::string_view> names) {
  std::vector<std::string> paths;
  // The listed paths lack the extension, which is added for reading only; the loaders are given
  // the path without it.
  for (const std::string& path : Assets::List("", ".xml", true))
    XmlFile::Read(path + ".xml", [&](XmlFile& file) {
      if (std::ranges::count(names, file.Root().name) > 0) paths.push_back(path);
    });
  return paths;
}

TEST_F(EveryAsset, StylesLoad) { EXPECT_TRUE(Styles::FindColor("accent")); }

TEST_F(EveryAsset, StateMachinesAndClipsLoad) {
  for (const std::string& path : WithRoot({"animator"})) EXPECT_TRUE(StateMachine::Load(path)) << path;
  for (const std::string& path : WithRoot({"clip"})) EXPECT_TRUE(AnimationClip::Load(path)) << path;
}

TEST_P(EveryTemplate, Loads) { EXPECT_TRUE(Template::Load(GetParam())); }

// The file list is made while the tests are registered, before a fixture is set up, so WithRoot
// must not depend on one.
INSTANTIATE_TEST_SUITE_P(EveryAsset, EveryTemplate,
                         testing::ValuesIn(WithRoot({"object", "text", "image", "use", "model"})), CaseNameOfPath);

}  // namespace
}  // namespace vexa
