# The program is made of modules: one folder under src/, built by itself, with the modules that it stands on. A program
# that uses a module gets its objects whole, so that classes which register themselves are never left out.

find_package(PkgConfig REQUIRED)
pkg_check_modules(LIBRARIES REQUIRED IMPORTED_TARGET
  sdl2 SDL2_image SDL2_mixer freetype2 harfbuzz pugixml fmt sqlite3 libcurl libcrypto)

# Headers that nearly every file reads are compiled once.
add_library(common_headers OBJECT ${PROJECT_SOURCE_DIR}/cmake/Common.cpp)
target_link_libraries(common_headers PRIVATE PkgConfig::LIBRARIES)
target_precompile_headers(common_headers PRIVATE
  <algorithm> <functional> <map> <memory> <string> <string_view> <vector> <fmt/format.h> <nlohmann/json.hpp>)

# module(engine/core USES engine/base ...)
function(module folder)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${folder}/*.cpp)
  add_library(${name} INTERFACE)
  target_include_directories(${name} INTERFACE ${PROJECT_SOURCE_DIR}/src)
  target_link_libraries(${name} INTERFACE PkgConfig::LIBRARIES)
  foreach(used ${ARG_USES})
    string(REPLACE "/" "_" used ${used})
    target_link_libraries(${name} INTERFACE ${used})
  endforeach()
  if(sources)
    add_library(${name}_objects OBJECT ${sources})
    target_include_directories(${name}_objects PRIVATE ${PROJECT_SOURCE_DIR}/src)
    target_link_libraries(${name}_objects PRIVATE PkgConfig::LIBRARIES)
    target_precompile_headers(${name}_objects REUSE_FROM common_headers)
    target_sources(${name} INTERFACE $<TARGET_OBJECTS:${name}_objects>)
  endif()
endfunction()

# program(drive tests/drive/main.cpp USES game ...)
function(program name)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  add_executable(${name} ${ARG_UNPARSED_ARGUMENTS})
  target_precompile_headers(${name} REUSE_FROM common_headers)
  target_link_libraries(${name} PRIVATE PkgConfig::LIBRARIES)
  foreach(used ${ARG_USES})
    string(REPLACE "/" "_" used ${used})
    target_link_libraries(${name} PRIVATE ${used})
  endforeach()
endfunction()

# tests(engine/core USES ...): the tests under tests/<folder>, as one program
function(tests folder)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${folder}/*.cpp)
  if(NOT sources)
    return()
  endif()
  program(test_${name} ${sources} USES ${folder} ${ARG_USES})
  target_include_directories(test_${name} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
  target_link_libraries(test_${name} PRIVATE gtest gtest_main)
  add_test(NAME ${folder} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_BINARY_DIR})
  set_tests_properties(${folder} PROPERTIES TIMEOUT 300)
endfunction()

# bench(foundation USES ...): the measurements under bench/<folder>, as one program
function(bench folder)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/bench/${folder}/*.cpp)
  program(bench_${name} ${sources} USES ${folder} ${ARG_USES})
  target_link_libraries(bench_${name} PRIVATE benchmark benchmark_main)
endfunction()
