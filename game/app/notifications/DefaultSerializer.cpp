/*
 * Packs a list of notifications into one binary string and reads it back: a version byte, a 32-bit
 * count, then the fields of one notification after the other. `Writer` and `Reader` mirror each
 * other, and nothing in the file names a field, so order and widths must change on both sides
 * together. Damage found anywhere while reading ends the whole read, and the entries already read
 * are dropped too.
 */
#include "game/app/notifications/DefaultSerializer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Files.h"

namespace vexa {
namespace {

constexpr std::uint8_t kVersion = 0;
/// In a text's length: another byte follows.
constexpr std::uint8_t kMore = 0x80;

// The file counts local time in ticks of 100 nanoseconds since the year 1.
constexpr std::int64_t kTicksASecond = 10'000'000;
constexpr std::int64_t kSecondsBefore1970 = 62'135'596'800;
constexpr std::int64_t kSecondsBefore10000 = 315'537'897'600;

// A type of its own, so that `Deserialize` catches damaged content but lets other exceptions
// through.
struct Damaged : std::runtime_error {
  using runtime_error::runtime_error;
};

// With a local offset of 3600, 1.5 becomes local second 3601 and 621,356,004,015,000,000 ticks.
std::int64_t TicksOf(double utc) {
  // Times before 1970 become 1970. The day kept free at the upper end leaves room for the local
  // offset, so the result stays below the limit that `UtcOf` checks.
  utc = std::clamp<double>(utc, 0, kSecondsBefore10000 - kSecondsBefore1970 - 86'400);
  const auto seconds = static_cast<std::int64_t>(utc);
  const std::int64_t local = seconds + Clock::LocalOffset(seconds);
  // Whole seconds are multiplied as integers, and just the fraction as a double. At about 6.2e17
  // ticks neighbouring doubles lie 128 apart, so a sum in doubles would lose the last digits.
  return (kSecondsBefore1970 + local) * kTicksASecond + std::llround((utc - seconds) * kTicksASecond);
}

double UtcOf(std::int64_t ticks) {
  if (ticks < 0 || ticks / kTicksASecond >= kSecondsBefore10000) throw Damaged("a time is no date");
  const std::int64_t local = ticks / kTicksASecond - kSecondsBefore1970;
  // The offset belongs to the very moment that is sought; the first guess is near enough to tell it.
  const std::int64_t guess = local - Clock::LocalOffset(local);
  // For the 3601.5 local seconds of the example above, the guess is 1, its offset 3600, and the
  // result 1.5.
  return local - Clock::LocalOffset(guess) + static_cast<double>(ticks % kTicksASecond) / kTicksASecond;
}

class Writer {
 public:
  template <class T>
  void Number(T value) {
    // Lowest byte first, whatever the machine's own order: a 32-bit 258 is written as 02 01 00 00.
    for (size_t byte = 0; byte < sizeof(T); ++byte) bytes += static_cast<char>(value >> 8 * byte);
  }

  // A missing value takes one byte, a present one five.
  void OptionalNumber(std::optional<std::int32_t> value) {
    Number<std::uint8_t>(value.has_value());
    if (value) Number(*value);
  }

  void Text(std::string_view text) {
    size_t length = text.size();
    // Seven bits a byte, lowest first. 300 gives AC, then 02: the cast drops the bits above the
    // eighth, and the shift brings them into the next byte.
    for (; length >= kMore; length >>= 7) Number<std::uint8_t>(length | kMore);
    Number<std::uint8_t>(length);
    bytes += text;
  }

  std::string bytes;
};

/// Throws `Damaged` rather than read past the end.
class Reader {
 public:
  // Keeps a view and no copy, so the bytes must outlive the reader.
  explicit Reader(std::string_view bytes) : rest(bytes) {}

  template <class T>
  T Number() {
    std::uint64_t value = 0;
    int shift = 0;
    // `unsigned char` matters: a byte from 80 upwards would otherwise be sign-extended and spoil
    // the higher bits.
    for (const unsigned char byte : Take(sizeof(T))) value |= std::uint64_t{byte} << std::exchange(shift, shift + 8);
    return static_cast<T>(value);
  }

  std::optional<std::int32_t> OptionalNumber() {
    // Any byte but zero counts as present.
    return Number<std::uint8_t>() ? std::optional(Number<std::int32_t>()) : std::nullopt;
  }

  std::string Text() {
    std::uint64_t length = 0;
    // Five bytes at most, with shifts 0 to 28. AC 02 gives 44, then 2 << 7 = 256, together 300. A
    // fifth byte that still announces another ends in the throw.
    for (int shift = 0; shift < 32; shift += 7) {
      const std::uint64_t byte = Number<std::uint8_t>();
      length |= byte % kMore << shift;
      if (byte < kMore) return std::string(Take(length));
    }
    throw Damaged("a text's length has no end");
  }

 private:
  std::string_view Take(std::uint64_t count) {
    // Checked before anything is cut off, since `substr` would silently return a shorter piece.
    if (count > rest.size()) throw Damaged("it ends too early");
    return std::exchange(rest, rest.substr(count)).substr(0, count);
  }

  std::string_view rest;
};

// Writing and reading both walk this table. A new order or another entry changes the file's
// layout.
constexpr std::string IGameNotification::* kTexts[] = {&IGameNotification::Title, &IGameNotification::Body,
                                                       &IGameNotification::Subtitle, &IGameNotification::Group,
                                                       &IGameNotification::IntentData};

std::vector<IGameNotification> ReadAll(Reader reader) {
  reader.Number<std::uint8_t>();  // the version
  std::vector<IGameNotification> notifications;
  // A count of zero or less reads nothing. One that is too large runs into the end of the bytes
  // and throws, so no memory is reserved by it beforehand.
  for (auto count = reader.Number<std::int32_t>(); count > 0; --count) {
    IGameNotification& notification = notifications.emplace_back();
    notification.Id = reader.OptionalNumber();
    for (const auto text : kTexts) notification.*text = reader.Text();
    notification.BadgeNumber = reader.OptionalNumber();
    notification.DeliveryTime = UtcOf(reader.Number<std::int64_t>());
  }
  return notifications;
}

}  // namespace

void DefaultSerializer::Serialize(std::span<const IGameNotification> notifications) const {
  Writer writer;
  writer.Number(kVersion);
  writer.Number(static_cast<std::int32_t>(notifications.size()));
  for (const IGameNotification& notification : notifications) {
    writer.OptionalNumber(notification.Id);
    for (const auto text : kTexts) writer.Text(notification.*text);
    writer.OptionalNumber(notification.BadgeNumber);
    writer.Number(TicksOf(notification.DeliveryTime));
  }
  // The bytes are complete before the file is touched, so an exception while packing leaves the
  // old file as it was.
  Files::Write(filename, writer.bytes);
}

std::vector<IGameNotification> DefaultSerializer::Deserialize() const {
  const std::optional<std::string> bytes = Files::Read(filename);
  if (!bytes) return {};
  try {
    return ReadAll(Reader(*bytes));
  } catch (const Damaged& damage) {
    Log::Warning(Format("{0} is damaged and begins anew: {1}", filename, damage.what()));
    return {};
  }
}

}  // namespace vexa
