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
  Prefabs Scenes Config CSV/SensitiveWords VERBATIM)
add_dependencies(content baked_content)

# Sounds: each is made from its own description.
pkg_check_modules(VORBIS REQUIRED IMPORTED_TARGET vorbisenc vorbis ogg)
file(GLOB sound_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/sounds/*.cpp)
list(REMOVE_ITEM sound_sources ${PROJECT_SOURCE_DIR}/tools/sounds/main.cpp)
add_library(tools_sounds STATIC ${sound_sources} ${PROJECT_SOURCE_DIR}/tools/bake/Source.cpp)
target_include_directories(tools_sounds INTERFACE ${PROJECT_SOURCE_DIR}/tools)
target_link_libraries(tools_sounds PUBLIC PkgConfig::LIBRARIES PkgConfig::VORBIS)
program(sounds ${PROJECT_SOURCE_DIR}/tools/sounds/main.cpp USES tools/sounds)

set(sounds ${PROJECT_SOURCE_DIR}/content/Sounds)
set(extension_Effects wav) # there at once
set(extension_Music ogg) # small, unpacked while it plays
foreach(folder Effects Music)
  file(GLOB descriptions CONFIGURE_DEPENDS ${sounds}/${folder}/*.txt)
  foreach(description ${descriptions})
    cmake_path(GET description STEM name)
    set(output ${CMAKE_BINARY_DIR}/content/Audio/${name}.${extension_${folder}})
    add_custom_command(OUTPUT ${output} COMMAND sounds ${sounds} ${description} ${output}
      DEPENDS sounds ${description} ${sounds}/Instruments.txt ${sounds}/Loudness.txt VERBATIM)
    list(APPEND audio ${output})
  endforeach()
endforeach()
add_custom_target(sound_content DEPENDS ${audio})
add_dependencies(content sound_content)

# Configuration tables. A rule that does not hold stops the build and names table, line and rule.
file(GLOB table_program CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tools/tables/*.cpp)
list(REMOVE_ITEM table_program ${PROJECT_SOURCE_DIR}/tools/tables/main.cpp)
add_library(tools_tables STATIC ${table_program})
target_include_directories(tools_tables INTERFACE ${PROJECT_SOURCE_DIR}/tools)
target_compile_definitions(tools_tables INTERFACE TABLE_SOURCES="${PROJECT_SOURCE_DIR}/content/Tables")
target_link_libraries(tools_tables PUBLIC PkgConfig::LIBRARIES)
program(tables ${PROJECT_SOURCE_DIR}/tools/tables/main.cpp USES tools/tables)

set(tables ${PROJECT_SOURCE_DIR}/content/Tables)
file(GLOB_RECURSE table_sources CONFIGURE_DEPENDS ${tables}/*.csv ${tables}/*.json)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/tables.made
  COMMAND tables ${tables} ${CMAKE_BINARY_DIR}/content/CSV
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/tables.made
  DEPENDS tables ${table_sources} VERBATIM)
add_custom_target(table_content DEPENDS ${CMAKE_BINARY_DIR}/tables.made)
add_dependencies(content table_content)
