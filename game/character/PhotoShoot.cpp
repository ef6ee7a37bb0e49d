#include "game/character/PhotoShoot.h"

namespace vexa {

DESCRIBE_COMPONENT(PhotoShoot, Component)

void PhotoShoot::RequestPlayerModelHeadAndShoulders(Ref<PhotoShootRequester> requester) {
  ForgetObsoleteRequests();
  std::erase(photoTasksQueue, requester);
  photoTasksQueue.push_back(std::move(requester));
}

Ref<PhotoShootRequester> PhotoShoot::TakeNextRequester() {
  ForgetObsoleteRequests();
  if (photoTasksQueue.empty()) return {};
  const Ref<PhotoShootRequester> next = photoTasksQueue.front();
  photoTasksQueue.pop_front();
  return next;
}

void PhotoShoot::ForgetObsoleteRequests() {
  std::erase_if(photoTasksQueue,
                [](const Ref<PhotoShootRequester>& waiting) { return !waiting || !waiting->Wanted(); });
}

}  // namespace vexa
