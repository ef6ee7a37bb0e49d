#include "game/ui/framework/PageOptions.h"

#include <map>
#include <utility>

#include "engine/core/Text.h"

namespace vexa {

struct PageOptions::Record {
  struct Entry {
    std::any value;
    std::string text;
  };

  std::map<std::string, Entry, std::less<>> entries;
  SharedJson data;
  std::string slide;
};

PageOptions::PageOptions() : record_(std::make_shared<Record>()) {}

bool PageOptions::Has(std::string_view key) const { return record_->entries.contains(key); }

std::string PageOptions::GetString(std::string_view key, std::string fallback) const {
  const auto found = record_->entries.find(key);
  return found == record_->entries.end() ? fallback : found->second.text;
}

int PageOptions::GetInt(std::string_view key, int fallback) const {
  const std::int64_t number = GetLong(key, fallback);
  return std::in_range<int>(number) ? static_cast<int>(number) : fallback;
}

std::int64_t PageOptions::GetLong(std::string_view key, std::int64_t fallback) const {
  return ParseInteger(GetString(key)).value_or(fallback);
}

bool PageOptions::GetBool(std::string_view key) const {
  const bool* flag = GetObject<bool>(key);
  return flag && *flag;
}

const SharedJson& PageOptions::Data() const { return record_->data; }

PageOptions PageOptions::SetData(SharedJson data) {
  record_->data = std::move(data);
  return *this;
}

const std::string& PageOptions::GetSlide() const { return record_->slide; }

PageOptions PageOptions::SetSlide(std::string slide) {
  record_->slide = std::move(slide);
  return *this;
}

PageOptions PageOptions::Store(std::string_view key, std::any value, std::string text) {
  record_->entries[std::string(key)] = {std::move(value), std::move(text)};
  return *this;
}

std::any* PageOptions::Find(std::string_view key) const {
  const auto found = record_->entries.find(key);
  return found == record_->entries.end() ? nullptr : &found->second.value;
}

}  // namespace vexa
