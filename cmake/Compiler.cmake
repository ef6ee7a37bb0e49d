if(NOT CMAKE_CXX_COMPILER_ID STREQUAL "Clang" OR CMAKE_CXX_COMPILER_VERSION VERSION_LESS 19)
  message(FATAL_ERROR "VEXA is built with clang 19: run tools/build, or cmake --preset release.")
endif()

option(SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)
option(DEBUGGABLE "Build for a debugger: nothing is optimised, and all that it can show is there" OFF)

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_CXX_COMPILER_LAUNCHER ${PROJECT_SOURCE_DIR}/tools/compile ${PROJECT_SOURCE_DIR})

include_directories(${PROJECT_SOURCE_DIR})
add_compile_options(-gline-tables-only -pthread -Wall -Wextra -Werror -Wno-missing-field-initializers
  -Wno-missing-designated-field-initializers "SHELL:-Xclang -fno-pch-timestamp")
# The standard library's own stable sort calls a function that it has deprecated.
add_compile_options(-Wno-deprecated-declarations)
# Vectors start as zero, matrices as identity; indexing past the end of a standard container stops the program.
add_compile_definitions(GLM_FORCE_CTOR_INIT GLM_FORCE_LEFT_HANDED _GLIBCXX_ASSERTIONS GTEST_HAS_PTHREAD=1)
add_link_options(-fuse-ld=lld-19 -pthread -Wl,--as-needed)

if(SANITIZE)
  add_compile_options(-O1 -fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer)
  add_link_options(-fsanitize=address,undefined)
  add_library(sanitizer_support OBJECT tools/SanitizerSettings.cpp)
else()
  if(DEBUGGABLE)
    add_compile_options(-O0 -g)
  else()
    add_compile_options(-O2)
  endif()
  add_library(sanitizer_support INTERFACE)
endif()

# Only other people's headers are precompiled, so changing one of ours never rebuilds everything.
function(add_precompiled_headers name)
  file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${PROJECT_BINARY_DIR}/${name}.cpp)
  target_precompile_headers(${name} PRIVATE ${ARGN})
endfunction()

set(standard <algorithm> <array> <chrono> <cmath> <coroutine> <deque> <filesystem> <functional> <map> <memory> <mutex>
  <optional> <ranges> <set> <span> <sstream> <string> <thread> <unordered_map> <variant> <vector>)
set(maths <glm/glm.hpp> <glm/gtc/quaternion.hpp>)
add_precompiled_headers(standard_headers ${standard} ${maths} <nlohmann/json_fwd.hpp>)
add_precompiled_headers(json_headers ${standard} <nlohmann/json.hpp>)
set(testing ${standard} ${maths} <nlohmann/json.hpp> <gmock/gmock.h>)
add_precompiled_headers(optimised_test_headers ${testing})
# Tests run once and spend their time in the game, so optimising them would only slow the build.
add_precompiled_headers(test_headers ${testing})
target_compile_options(test_headers PRIVATE -O0)
