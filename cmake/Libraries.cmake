find_package(PkgConfig REQUIRED)
find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)

pkg_check_modules(ENGINE REQUIRED
  sdl2 SDL2_mixer glesv2 freetype2 harfbuzz fribidi pugixml libcurl icu-uc icu-i18n libpng libturbojpeg stb libcrypto)
pkg_check_modules(SERVER REQUIRED libmicrohttpd)
pkg_check_modules(TEST_HTTP REQUIRED cpp-httplib)

# Every file is compiled with the same flags, so that all share the precompiled headers.
include_directories(SYSTEM ${ENGINE_INCLUDE_DIRS})
add_compile_options(${TEST_HTTP_CFLAGS_OTHER})

add_library(engine_libraries INTERFACE)
target_link_libraries(engine_libraries INTERFACE ${ENGINE_LIBRARIES} tinygltf
  BulletDynamics BulletCollision LinearMath Recast Detour)
add_library(server_libraries INTERFACE)
target_link_libraries(server_libraries INTERFACE ${SERVER_LIBRARIES} z)
# Tests have a plain client and server beside the real ones.
add_library(test_http INTERFACE)
target_link_libraries(test_http INTERFACE ${TEST_HTTP_LIBRARIES} ssl crypto)
