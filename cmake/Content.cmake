# The target `content` makes everything that the game loads, in <build folder>/content.

pkg_check_modules(BAKE REQUIRED IMPORTED_TARGET librsvg-2.0 cairo fontconfig harfbuzz-subset)
file(GLOB bake_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/bake/*.cpp)
program(bake ${bake_sources})
target_link_libraries(bake PRIVATE PkgConfig::BAKE)

add_custom_target(content ALL)

# Drawings, figures, fonts, texts and templates. The program knows by itself what has changed.
add_custom_target(baked_content COMMAND bake ${PROJECT_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
  Prefabs Scenes Config VERBATIM)
add_dependencies(content baked_content)
