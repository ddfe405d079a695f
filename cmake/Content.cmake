# The target `content` makes everything that the game loads, in <build folder>/content.

# tool(bake LIBRARY...): the program under tools/bake, and all of it but its main() as a library, for its tests.
function(tool name)
  set(PRECOMPILED common_headers)
  set(folder ${PROJECT_SOURCE_DIR}/tools/${name})
  file(GLOB sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  list(REMOVE_ITEM sources ${folder}/main.cpp)
  add_library(tools_${name} STATIC ${sources})
  target_include_directories(tools_${name} PUBLIC ${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR}/tools)
  target_link_libraries(tools_${name} PUBLIC PkgConfig::LIBRARIES ${ARGN})
  target_precompile_headers(tools_${name} REUSE_FROM ${PRECOMPILED})
  program(${name} ${folder}/main.cpp USES tools/${name})
endfunction()

add_custom_target(content ALL)

pkg_check_modules(BAKE REQUIRED IMPORTED_TARGET librsvg-2.0 cairo fontconfig harfbuzz-subset)
tool(bake PkgConfig::BAKE)

# Drawings, figures, fonts, texts and templates. The program knows by itself what has changed.
add_custom_target(baked_content COMMAND bake ${PROJECT_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content
  Prefabs Scenes Config Configs Adconfig CSV/SensitiveWords VERBATIM)
add_dependencies(content baked_content)

# Sounds: each is made from its own description.
pkg_check_modules(VORBIS REQUIRED IMPORTED_TARGET vorbisenc vorbis ogg)
tool(sounds PkgConfig::VORBIS)
target_sources(tools_sounds PRIVATE ${PROJECT_SOURCE_DIR}/tools/bake/Source.cpp)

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
file(GLOB leftovers ${CMAKE_BINARY_DIR}/content/Audio/*)
list(REMOVE_ITEM leftovers ${audio})
if(leftovers) # their descriptions are gone
  file(REMOVE ${leftovers})
endif()
add_dependencies(content sound_content)

# Configuration tables. A rule that does not hold stops the build and names table, line and rule.
tool(tables)
target_sources(tools_tables PRIVATE ${PROJECT_SOURCE_DIR}/src/config/RewardText.cpp
  ${PROJECT_SOURCE_DIR}/src/engine/core/Enum.cpp ${PROJECT_SOURCE_DIR}/tools/bake/Source.cpp)
target_compile_definitions(tools_tables INTERFACE TABLE_SOURCES="${PROJECT_SOURCE_DIR}/content/Tables")

set(tables ${PROJECT_SOURCE_DIR}/content/Tables)
file(GLOB_RECURSE table_sources CONFIGURE_DEPENDS ${tables}/*.csv ${tables}/*.json)
set(tables_listed ${CMAKE_BINARY_DIR}/tables.txt) # changes when one is added, renamed or deleted
file(CONFIGURE OUTPUT ${tables_listed} CONTENT "${table_sources}")
set(tables_made ${CMAKE_BINARY_DIR}/content/CSV/made) # goes with the folder
add_custom_command(OUTPUT ${tables_made}
  COMMAND tables ${tables} ${CMAKE_BINARY_DIR}/content/CSV
  COMMAND ${CMAKE_COMMAND} -E touch ${tables_made}
  DEPENDS tables ${table_sources} ${tables_listed} VERBATIM)
add_custom_target(table_content DEPENDS ${tables_made})
add_dependencies(content table_content)
