#pragma once

#include "game/Engine.h"

namespace vexa {

/// The places outside the app that the game leads to.
class OuterLinks {
 public:
  // The settings "forum-url" and "chat-url". What is no https address is logged, and opens nothing.
  static void OpenForum();
  static void OpenChat();
  /// The app's page in this build's store. Without a package id it opens nothing.
  static void OpenStore();
};

}  // namespace vexa
