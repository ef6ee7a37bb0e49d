#pragma once

#include <vector>

#include "engine/motion/AnimationClip.h"

namespace engine {

class XmlFile;
struct XmlElement;

/// Adds a `<track>` or an `<event>` to a clip, and reports any other element. Clips' files and states write both alike.
void ReadClipElement(const XmlElement& element, XmlFile& file, AnimationClip::Contents& clip);

}  // namespace engine
