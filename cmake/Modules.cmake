# The program is made of modules: one folder under src/, built by itself, with the modules that it stands on. A program
# that uses a module gets its objects whole, so that classes which register themselves are never left out.

find_package(PkgConfig REQUIRED)
pkg_check_modules(LIBRARIES REQUIRED IMPORTED_TARGET
  sdl2 SDL2_image SDL2_mixer freetype2 harfbuzz pugixml fmt sqlite3 libcurl libcrypto)

# precompile(common_headers Common.h): what a header of this folder includes, compiled once for all targets made while
# PRECOMPILED names it. Warnings in it count as anywhere else.
set(CMAKE_PCH_PROLOGUE "")
function(precompile name header)
  set(header ${PROJECT_SOURCE_DIR}/cmake/${header})
  add_library(${name} OBJECT EXCLUDE_FROM_ALL ${PROJECT_SOURCE_DIR}/cmake/Empty.cpp)
  target_include_directories(${name} PRIVATE ${PROJECT_SOURCE_DIR}/src)
  target_link_libraries(${name} PRIVATE PkgConfig::LIBRARIES)
  target_precompile_headers(${name} PRIVATE ${header})
  # The result holds the name of its folder, so ccache compares what it was made of. It keeps no such result: it takes
  # two headers for one when only their comments differ, and the compiler refuses that.
  set_target_properties(${name} PROPERTIES CXX_COMPILER_LAUNCHER "")
  set(sum CMakeFiles/${name}.dir/cmake_pch.hxx.pch.sum)
  add_custom_command(OUTPUT ${sum} DEPENDS ${header} DEPFILE ${sum}.d
    COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 "-I$<JOIN:$<TARGET_PROPERTY:${name},INCLUDE_DIRECTORIES>,;-I>"
      -Wno-pragma-once-outside-header -E -P -dD -x c++ ${header} -o ${sum} -MD -MF ${sum}.d -MT ${sum}
    COMMAND_EXPAND_LISTS VERBATIM)
  add_custom_target(${name}_sum DEPENDS ${sum})
  add_dependencies(${name} ${name}_sum)
endfunction()
precompile(common_headers Common.h)
precompile(game_headers Game.h)
precompile(gtest_headers Tests.h)
target_compile_options(gtest_headers PRIVATE -O0) # tests themselves take no time to run, only to compile

# Compiles the sources of a library that gives its objects to whoever uses it.
function(sources_of name)
  add_library(${name}_objects OBJECT ${ARGN})
  target_include_directories(${name}_objects PRIVATE ${PROJECT_SOURCE_DIR}/src ${PROJECT_SOURCE_DIR}/tools)
  target_link_libraries(${name}_objects PRIVATE PkgConfig::LIBRARIES)
  target_precompile_headers(${name}_objects REUSE_FROM ${PRECOMPILED})
  target_sources(${name} INTERFACE $<TARGET_OBJECTS:${name}_objects>)
endfunction()

# module(engine/draw USES engine/services ...)
function(module folder)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/src/${folder}/*.cpp)
  add_library(${name} INTERFACE)
  target_include_directories(${name} INTERFACE ${PROJECT_SOURCE_DIR}/src)
  string(REPLACE "/" "_" used "${ARG_USES}")
  target_link_libraries(${name} INTERFACE PkgConfig::LIBRARIES ${used})
  if(sources)
    sources_of(${name} ${sources})
  endif()
endfunction()

# program(drive tests/drive/main.cpp USES game ...)
function(program name)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  add_executable(${name} ${ARG_UNPARSED_ARGUMENTS})
  target_precompile_headers(${name} REUSE_FROM ${PRECOMPILED})
  string(REPLACE "/" "_" used "${ARG_USES}")
  target_link_libraries(${name} PRIVATE PkgConfig::LIBRARIES ${used})
endfunction()

# tests(engine/core USES ...): the tests under tests/<folder>, as one program, of the module of that name if there is one.
# They run in the sanitised build; elsewhere they are built only by name. PLAIN tests run in the ordinary build instead,
# and may count allocations. What takes long starts first, in PARTS that run at the same time.
function(tests folder)
  cmake_parse_arguments(ARG "PLAIN" "PARTS" "USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/${folder}/*.cpp)
  if(NOT sources OR (ARG_PLAIN AND SANITIZE))
    return()
  endif()
  if(ARG_PLAIN)
    list(APPEND sources ${PROJECT_SOURCE_DIR}/tests/engine/Allocations.cpp)
  else()
    set(PRECOMPILED gtest_headers)
  endif()
  if(TARGET ${name})
    list(PREPEND ARG_USES ${folder})
  endif()
  program(test_${name} ${sources} USES ${ARG_USES})
  target_include_directories(test_${name} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
  target_link_libraries(test_${name} PRIVATE gtest gtest_main)
  if(PRECOMPILED STREQUAL gtest_headers)
    target_compile_options(test_${name} PRIVATE -O0)
  endif()
  if(NOT ARG_PLAIN AND NOT SANITIZE)
    set_target_properties(test_${name} PROPERTIES EXCLUDE_FROM_ALL ON)
    return()
  endif()
  if(NOT ARG_PARTS)
    add_test(NAME ${folder} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_BINARY_DIR})
    set_tests_properties(${folder} PROPERTIES TIMEOUT 300)
    return()
  endif()
  foreach(part RANGE 1 ${ARG_PARTS})
    math(EXPR index "${part} - 1")
    add_test(NAME ${folder}/${part} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_BINARY_DIR})
    set_tests_properties(${folder}/${part} PROPERTIES TIMEOUT 300 COST 1
      ENVIRONMENT "GTEST_TOTAL_SHARDS=${ARG_PARTS};GTEST_SHARD_INDEX=${index}")
  endforeach()
endfunction()

# bench(foundation USES ...): the measurements under bench/<folder>, as one program
function(bench folder)
  if(SANITIZE)
    return()
  endif()
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  file(GLOB sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/bench/${folder}/*.cpp)
  program(bench_${name} ${sources} ${PROJECT_SOURCE_DIR}/tests/engine/Allocations.cpp USES ${folder} ${ARG_USES})
  target_include_directories(bench_${name} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
  target_link_libraries(bench_${name} PRIVATE benchmark benchmark_main)
endfunction()
