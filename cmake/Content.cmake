# The target `content` makes everything that the game loads, in <build folder>/content.

pkg_check_modules(BAKE REQUIRED IMPORTED_TARGET librsvg-2.0 cairo fontconfig harfbuzz-subset)
file(GLOB bake_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/bake/*.cpp)
list(REMOVE_ITEM bake_sources ${PROJECT_SOURCE_DIR}/tools/bake/main.cpp)
add_library(tools_bake STATIC ${bake_sources})
target_include_directories(tools_bake INTERFACE ${PROJECT_SOURCE_DIR}/tools)
target_link_libraries(tools_bake PUBLIC PkgConfig::LIBRARIES PkgConfig::BAKE)
program(bake ${PROJECT_SOURCE_DIR}/tools/bake/main.cpp USES tools/bake)

add_custom_target(content ALL)

# Drawings, figures, fonts, texts and templates. The program knows by itself what has changed.
add_custom_target(baked_content COMMAND bake ${PROJECT_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
  Prefabs Scenes Config VERBATIM)
add_dependencies(content baked_content)
