#pragma once

// What makes a type part of the saved world; docs/server.md tells how a feature uses it.

/// Names every field of a struct, in any order. The save fails to compile when one is left out.
#define SAVED(Type, ...)                             \
  inline auto SavedFields(const Type*) {             \
    return [](auto& saved_, auto&& visit_) {         \
      [[maybe_unused]] auto& [__VA_ARGS__] = saved_; \
      SAVED_AGAIN_64(SAVED_VISIT(__VA_ARGS__))       \
    };                                               \
  }

/// Lets pointers to an entry of a catalogue be saved, as that entry's `key`.
#define SAVED_BY(Type, key, entries)                       \
  inline auto SavedKey(const Type*) { return &Type::key; } \
  inline auto SavedAmong(const Type*) { return entries; }

// Each scan of the expansion visits one more field.
#define SAVED_VISIT(field, ...) \
  visit_(#field, saved_.field); \
  __VA_OPT__(SAVED_VISIT_NEXT SAVED_BRACKETS(__VA_ARGS__))
#define SAVED_VISIT_NEXT() SAVED_VISIT
#define SAVED_BRACKETS ()
#define SAVED_AGAIN_64(...) SAVED_AGAIN_16(SAVED_AGAIN_16(SAVED_AGAIN_16(SAVED_AGAIN_16(__VA_ARGS__))))
#define SAVED_AGAIN_16(...) SAVED_AGAIN_4(SAVED_AGAIN_4(SAVED_AGAIN_4(SAVED_AGAIN_4(__VA_ARGS__))))
#define SAVED_AGAIN_4(...) SAVED_AGAIN(SAVED_AGAIN(SAVED_AGAIN(SAVED_AGAIN(__VA_ARGS__))))
#define SAVED_AGAIN(...) __VA_ARGS__
