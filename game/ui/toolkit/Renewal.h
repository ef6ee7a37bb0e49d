#pragma once

#include <initializer_list>
#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "game/Engine.h"
#include "game/net/APIRequest.h"
#include "game/ui/framework/PageState.h"

namespace vexa {

/// Loads a page anew once what it shows has run out. It rests between two loads, since a server that is behind must not
/// be asked in every frame. `GetOrAdd` it on the page, or on a slide.
class Renewal : public Component {
  COMPONENT(Renewal)

 public:
  static constexpr double kRestSeconds = 5;
  /// What was loaded that long ago tells of other tokens, matches and missions.
  static constexpr double kStaleSeconds = 300;

  /// Whoever loads tells it: the rest counts from here, and a renewal that is due has become needless.
  void NoteLoad();
  /// Runs `load` as soon as it has rested.
  void Renew(Callback<> load);
  /// For a deed whose page had gone when the answer came: if one of these is shown, it may have been opened before the
  /// deed was booked, and is opened anew as below.
  static void ReloadIfShown(std::initializer_list<PageState> pages);
  /// Opens the current page anew once nothing lies over it and no claim is under way. Never in the forced tutorial.
  static void ReloadPageWhenFree();
  /// For a page that can take the news while the player goes on. In place of being opened anew, and whenever the app
  /// comes back to it stale, it asks `path` and shows the answer. The player hasn't asked, so he isn't told of a
  /// failure either: it tries again later. If given, `isFree` must agree too.
  void ReloadWith(std::string path, APIRequest::SuccessCallback show, Callback<bool()> isFree = {});
  /// Runs `load` whenever the app comes back to a stale page: once nothing lies over the page and, if given, `isFree`
  /// agrees. The rest is as above.
  void RenewAfterPause(Callback<> load, Callback<bool()> isFree = {});
  /// The same for a page that is filled once, as it opens: whatever led to it is opened anew.
  void ReopenAfterPause();

 private:
  void Wake() override;

  void OnPause(bool paused);
  void ReloadWhenFree();
  bool IsFree() const;
  Task LoadWhenRested(Callback<> load);
  Task LoadWhenFree(Callback<> load);
  Task AskForNews();
  void GiveUpRequest();
  void OnNews(const Json& reply);

  double loadedAt = -kRestSeconds;
  TaskHandle renewal;

  Callback<> loadAfterPause;
  Callback<bool()> isPageFree;
  std::string newsPath;
  APIRequest::SuccessCallback showNews;
  /// The latest for news; none once its answer is out of date.
  std::shared_ptr<APIRequest> request;
};

}  // namespace vexa
