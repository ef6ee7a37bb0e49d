#include "engine/draw/gltf/GltfFile.h"

#include <limits>

namespace engine {
namespace {

/// An accessor without a buffer view may claim any count.
constexpr std::size_t kMostElements = 1 << 22;
/// The library's check of a binary file's last chunk overlooks the chunk's header, and reads that much too far.
constexpr std::size_t kOverrun = 8;

/// Newer versions of the library have this callback too.
template <class Callbacks>
void ForbidMeasuring(Callbacks& files) {
  if constexpr (requires { files.GetFileSizeInBytes; })
    files.GetFileSizeInBytes = [](auto*, auto*, auto&, void*) { return false; };
}

/// The library keeps to its own callbacks, which open files, when a single one is left out.
void CutOffFromFiles(tinygltf::TinyGLTF& parser) {
  tinygltf::FsCallbacks files{.FileExists = [](const std::string&, void*) { return false; },
                              .ExpandFilePath = [](const std::string& path, void*) { return path; },
                              .ReadWholeFile = [](auto*, auto*, auto&, void*) { return false; },
                              .WriteWholeFile = [](auto*, auto&, auto&, void*) { return false; }};
  ForbidMeasuring(files);
  parser.SetFsCallbacks(files);
  parser.SetImageLoader([](auto...) { return true; }, nullptr);
}

template <class T>
double NumberAt(const unsigned char* bytes, bool normalized) {
  T value;
  std::memcpy(&value, bytes, sizeof(T));
  return normalized ? std::max(-1.0, static_cast<double>(value) / std::numeric_limits<T>::max()) : value;
}

double NumberAt(const unsigned char* bytes, const tinygltf::Accessor& accessor) {
  switch (accessor.componentType) {
    case TINYGLTF_COMPONENT_TYPE_BYTE: return NumberAt<std::int8_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE: return NumberAt<std::uint8_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_SHORT: return NumberAt<std::int16_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT: return NumberAt<std::uint16_t>(bytes, accessor.normalized);
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT: return NumberAt<std::uint32_t>(bytes, false);
    case TINYGLTF_COMPONENT_TYPE_FLOAT: return NumberAt<float>(bytes, false);
    default: throw Fault("there is no component type {0}", accessor.componentType);
  }
}

bool Fits(std::size_t offset, std::size_t length, std::size_t room) {
  return offset <= room && length <= room - offset;
}

std::uint32_t CheckedIndex(double number, std::size_t limit, std::string_view what) {
  if (!(number >= 0 && number < static_cast<double>(limit))) throw Fault("there is no {0} {1}", what, number);
  return static_cast<std::uint32_t>(number);
}

}  // namespace

GltfFile::GltfFile(std::string_view bytes) {
  tinygltf::TinyGLTF parser;
  CutOffFromFiles(parser);
  const std::string padded = std::string(bytes) + std::string(kOverrun, 0);
  const auto size = static_cast<unsigned>(bytes.size());
  std::string errors, warnings;
  const bool isParsed = bytes.starts_with("glTF")
                            ? parser.LoadBinaryFromMemory(&model_, &errors, &warnings,
                                                          reinterpret_cast<const unsigned char*>(padded.data()), size)
                            : parser.LoadASCIIFromString(&model_, &errors, &warnings, padded.data(), size, "");
  if (!isParsed) throw Fault("it is no sound glTF file ({0})", errors.substr(0, errors.find('\n')));
  if (!model_.extensionsRequired.empty()) throw Fault("it needs the extension {0}", model_.extensionsRequired.front());
}

std::vector<std::uint32_t> GltfFile::ReadIndices(int accessor, int width, std::size_t limit,
                                                 std::string_view what) const {
  std::vector<std::uint32_t> indices;
  for (const double number : Numbers(accessor, width)) indices.push_back(CheckedIndex(number, limit, what));
  return indices;
}

std::vector<double> GltfFile::Numbers(int index, int width) const {
  const tinygltf::Accessor& accessor = Entry(model_.accessors, index, "accessor");
  if (tinygltf::GetNumComponentsInType(accessor.type) != width)
    throw Fault("accessor {0} should have {1} numbers to an element", index, width);
  std::vector<double> numbers = Decode(accessor, width);
  if (accessor.sparse.isSparse) ApplySparse(accessor, width, numbers);
  if (!std::ranges::all_of(numbers, [](double number) { return std::isfinite(number); }))
    throw Fault("accessor {0} holds what is no number", index);
  return numbers;
}

std::vector<double> GltfFile::Decode(const tinygltf::Accessor& accessor, int width) const {
  if (accessor.count > kMostElements) throw Fault("an accessor has more than {0} elements", kMostElements);
  std::vector<double> numbers(accessor.count * width);
  if (accessor.bufferView == -1 || numbers.empty()) return numbers;

  const tinygltf::BufferView& view = Entry(model_.bufferViews, accessor.bufferView, "buffer view");
  const std::vector<unsigned char>& buffer = Entry(model_.buffers, view.buffer, "buffer").data;
  const std::size_t numberSize = std::max(tinygltf::GetComponentSizeInBytes(accessor.componentType), 1);
  const std::size_t stride = view.byteStride ? view.byteStride : numberSize * width;
  if (!Fits(view.byteOffset, view.byteLength, buffer.size()) ||
      !Fits(accessor.byteOffset, (accessor.count - 1) * stride + numberSize * width, view.byteLength))
    throw Fault("an accessor reaches past the end of buffer view {0}", accessor.bufferView);

  const unsigned char* first = buffer.data() + view.byteOffset + accessor.byteOffset;
  for (std::size_t i = 0; i < numbers.size(); ++i)
    numbers[i] = NumberAt(first + i / width * stride + i % width * numberSize, accessor);
  return numbers;
}

/// A sparse accessor lists only the elements that differ, as blend shapes often do.
void GltfFile::ApplySparse(const tinygltf::Accessor& accessor, int width, std::vector<double>& numbers) const {
  tinygltf::Accessor part = accessor;
  part.count = accessor.sparse.count;
  part.bufferView = accessor.sparse.values.bufferView;
  part.byteOffset = accessor.sparse.values.byteOffset;
  const std::vector<double> values = Decode(part, width);

  part.bufferView = accessor.sparse.indices.bufferView;
  part.byteOffset = accessor.sparse.indices.byteOffset;
  part.componentType = accessor.sparse.indices.componentType;
  part.normalized = false;
  const std::vector<double> places = Decode(part, 1);

  for (std::size_t i = 0; i < places.size(); ++i)
    std::copy_n(&values[i * width], width, &numbers[CheckedIndex(places[i], accessor.count, "element") * width]);
}

}  // namespace engine
