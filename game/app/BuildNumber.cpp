#include "game/app/BuildNumber.h"

#include "engine/assets/Template.h"

namespace vexa {

DESCRIBE_COMPONENT(BuildNumber, Component, buildNumber)

const BuildNumber* BuildNumber::Resource() {
  const Ref<Template> asset = Template::Load("BuildNumber/BuildNumber");
  return asset ? asset->Get<BuildNumber>() : nullptr;
}

int BuildNumber::Value() {
  const BuildNumber* resource = Resource();
  return resource ? resource->buildNumber : 0;
}

}  // namespace vexa
