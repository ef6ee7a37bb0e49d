/*
 * Turns a reflected value into JSON text by walking its type description and appending to one
 * string. Write picks the form by kind, and records, lists, maps and held documents come back to
 * it for their parts. Commas and line breaks are decided from the last character written and the
 * current depth, so containers have to begin with Open and end with Close.
 */
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/Json.h"
#include "engine/core/Text.h"

namespace engine {
namespace {

/// Written by hand, so that no update of a library can change the text that cache names are hashes of.
class JsonWriter {
 public:
  explicit JsonWriter(JsonLayout layout) : indented_(layout == JsonLayout::Indented) {}

  std::string Take() { return std::move(text_); }

  void Write(Value value) {
    switch (value.type->kind) {
      case Kind::Bool: text_ += value.As<bool>() ? "true" : "false"; return;
      case Kind::Byte: text_ += std::to_string(value.As<std::uint8_t>()); return;
      case Kind::Int32:
      case Kind::Enum: text_ += std::to_string(value.As<std::int32_t>()); return;
      case Kind::Int64: text_ += std::to_string(value.As<std::int64_t>()); return;
      case Kind::Float: return WriteFraction(value.As<float>());
      case Kind::Double: return WriteFraction(value.As<double>());
      case Kind::Text: return WriteText(value.As<std::string>());
      case Kind::Json: return WriteDocument(value.As<Json>());
      case Kind::Record: return WriteRecord(value);
      case Kind::List: return WriteList(value);
      case Kind::Optional: return WriteOptional(value);
      case Kind::Map: return WriteMap(value);
      case Kind::Parsed:
      case Kind::Reference:
      case Kind::Event: throw std::logic_error("This kind of field has no JSON form");
    }
  }

 private:
  // Keeping float apart from double lets 0.1f come out as 0.1 instead of the longer digits of its
  // double. NaN and the infinities, which JSON cannot express, become 0.0.
  template <class Number>
  void WriteFraction(Number number) {
    char buffer[32];
    const std::string_view digits(buffer,
                                  std::to_chars(buffer, std::end(buffer), std::isfinite(number) ? number : 0).ptr);
    text_ += digits;
    // 5 becomes 5.0, while 0.25 and 1e+20 already read as fractions and stay as they are.
    if (digits.find_first_of(".e") == std::string_view::npos) text_ += ".0";
  }

  void WriteText(std::string_view text) {
    constexpr std::string_view kSpecial = "\"\\\b\f\n\r\t", kEscapes = "\"\\bfnrt", kHex = "0123456789abcdef";
    text_ += '"';
    for (unsigned char byte : Encode(Decode(text))) {
      if (const size_t index = kSpecial.find(byte); index != std::string_view::npos)
        text_ += {'\\', kEscapes[index]};
      else if (byte < 0x20)
        text_ += {'\\', 'u', '0', '0', kHex[byte / 16], kHex[byte % 16]};
      else
        text_ += byte;
    }
    text_ += '"';
  }

  void WriteOptional(Value optional) {
    const size_t before = text_.size();
    optional.type->each(optional.address, [&](const void*, Value held) { Write(held); });
    // An empty optional makes no call, so the text has not grown. A held value always adds at
    // least one character, even an empty text, which adds its quotes.
    if (text_.size() == before) text_ += "null";
  }

  void WriteRecord(Value record) {
    Open('{');
    record.type->describe(record.address, [&](std::string_view name, Value field) { WriteMember(name, field); });
    Close('}');
  }

  void WriteList(Value list) {
    Open('[');
    list.type->each(list.address, [&](const void*, Value element) { WriteElement(element); });
    Close(']');
  }

  void WriteMap(Value map) {
    Open('{');
    map.type->each(map.address, [&](const void* key, Value element) {
      WriteMember(KeyText({const_cast<void*>(key), &map.type->key()}), element);
    });
    Close('}');
  }

  // JSON keys must be text, so the integer 5 becomes the digit alone and WriteMember adds the
  // quotes. An enumeration gives its name here, although as a value it is written as a number.
  static std::string KeyText(Value key) {
    if (key.type->kind == Kind::Text) return key.As<std::string>();
    if (key.type->kind == Kind::Enum) return key.type->enumeration().NameOf(key.As<int>());
    return WriteValue(key);
  }

  void WriteDocument(const Json& document) {
    if (document.is_object()) {
      Open('{');
      for (const auto& [name, value] : document.get_ref<const Json::object_t&>()) WriteMember(name, ValueOf(value));
      Close('}');
    } else if (document.is_array()) {
      Open('[');
      for (const Json& element : document) WriteElement(ValueOf(element));
      Close(']');
    } else if (document.is_string()) {
      WriteText(document.get_ref<const std::string&>());
    } else if (document.is_number_float()) {
      // Takes the same path as a double field, so both follow one format; dump gets only what is
      // left, such as null, booleans and whole numbers.
      WriteFraction(document.get<double>());
    } else {
      text_ += document.dump();
    }
  }

  void WriteMember(std::string_view name, Value value) {
    BeginEntry();
    WriteText(name);
    text_ += indented_ ? ": " : ":";
    Write(value);
  }

  void WriteElement(Value value) {
    BeginEntry();
    Write(value);
  }

  void Open(char bracket) {
    text_ += bracket;
    ++depth_;
  }

  void BeginEntry() {
    if (!IsJustOpened()) text_ += ',';
    BreakLine();
  }

  void Close(char bracket) {
    // The depth drops first so that the bracket lines up with the line that opened it. An empty
    // container stays {} or [] even when indented.
    --depth_;
    if (!IsJustOpened()) BreakLine();
    text_ += bracket;
  }

  // The last character is enough to tell, because no finished value ends in an opening bracket: a
  // text ends in its quote. Needs a text that is not empty, which Open provides.
  bool IsJustOpened() const { return text_.back() == '{' || text_.back() == '['; }

  void BreakLine() {
    if (indented_) text_.append("\n").append(depth_ * 2, ' ');
  }

  std::string text_;
  bool indented_;
  int depth_ = 0;
};

}  // namespace

std::string WriteValue(Value source, JsonLayout layout) {
  JsonWriter writer(layout);
  writer.Write(source);
  return writer.Take();
}

}  // namespace engine
