#pragma once

#include <deque>

#include "game/character/PhotoShootRequester.h"

namespace vexa {

/// The photo studio, reached through `PageManager::photoShoot`. So far it is only the queue: it takes no pictures yet.
class PhotoShoot : public Component {
  COMPONENT(PhotoShoot)

 public:
  /// For the character that the requester wants. Asking again replaces the waiting request, at the end of the queue.
  void RequestPlayerModelHeadAndShoulders(Ref<PhotoShootRequester> requester);
  /// Takes out the one who has waited longest and still wants a picture; none when nobody does.
  Ref<PhotoShootRequester> TakeNextRequester();

 private:
  void ForgetObsoleteRequests();

  std::deque<Ref<PhotoShootRequester>> photoTasksQueue;
};

}  // namespace vexa
