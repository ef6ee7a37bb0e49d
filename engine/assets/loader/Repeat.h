#pragma once

namespace engine {

class XmlFile;

/// Replaces every `<repeat count="5">` of the file by that many copies of its children, and works out what they write
/// of the index in braces: `name="row {i}" at="0 {-80 * i}"`.
void ExpandRepeats(XmlFile& file);

}  // namespace engine
