// Founding a team, and its way into the tournaments.

#include "server/wire/Api.h"
#include "server/world/Onboarding.h"

namespace server {
namespace {

Json CreateEntrance(const Call& call) {
  NoteEntrance(call.Caller());
  return {{"success", true}};
}

const Paths paths = {{"aux/create-entrance", CreateEntrance}};

}  // namespace
}  // namespace server
