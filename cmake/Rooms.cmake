# How a room of the house is built: one static library each, linked whole, because components and
# messages register themselves and would be dropped by a linker that only takes what is called.

find_program(CCACHE ccache)
if(CCACHE)
  # Paths below the source folder are hashed relative to it, so a fresh clone finds what another one compiled.
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
      CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 ${CCACHE})
endif()
add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}=. -fdiagnostics-color=always)

# 32-bit integers wrap and floats stay floats, on every machine alike.
add_compile_options(-fwrapv -ffp-contract=off)
add_link_options(-fuse-ld=lld)

set(VARNO_SANITIZERS -fsanitize=address,undefined,float-cast-overflow -fno-sanitize=signed-integer-overflow
    -fno-sanitize-recover=all -fno-omit-frame-pointer)
if(VARNO_CHECKED)
  add_compile_options(-O1 -gline-tables-only)
  add_link_options(-fsanitize=address,undefined)
else()
  add_compile_options(-O2 -gline-tables-only)
endif()

# What our own code is held to. Generated code is not: it links varno_generated instead.
add_library(varno_own INTERFACE)
target_compile_options(varno_own INTERFACE -Wall -Wextra -Werror -Wno-unused-parameter -Wnon-virtual-dtor
    -Woverloaded-virtual -Wimplicit-fallthrough -Wno-missing-designated-field-initializers)
# Fields start with a value, vectors and rotations too.
target_compile_definitions(varno_own INTERFACE GLM_FORCE_CTOR_INIT)
target_include_directories(varno_own INTERFACE ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
if(VARNO_CHECKED)
  target_compile_options(varno_own INTERFACE ${VARNO_SANITIZERS})
endif()

# varno_units(RESULT FILES files... [SIZE n]): the files of each folder, compiled as one unit or a few, because
# reading the headers takes longer than most files do. CMake's own unity files name their sources by absolute paths,
# and ccache would not know them again in another clone.
function(varno_units result)
  cmake_parse_arguments(UNITS "" "SIZE" "FILES" ${ARGN})
  if(NOT VARNO_UNITS)
    set(${result} ${UNITS_FILES} PARENT_SCOPE)
    return()
  endif()
  set(units)
  foreach(file ${UNITS_FILES})
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${file})
    get_filename_component(folder ${path} DIRECTORY)
    string(REPLACE "/" "_" folder ${folder})
    list(APPEND in_${folder} ${path})
    list(APPEND folders ${folder})
  endforeach()
  list(REMOVE_DUPLICATES folders)
  foreach(folder ${folders})
    list(LENGTH in_${folder} count)
    math(EXPR parts "(${count} + ${UNITS_SIZE} - 1) / ${UNITS_SIZE}")
    math(EXPR size "(${count} + ${parts} - 1) / ${parts}")
    foreach(part RANGE 1 ${parts})
      math(EXPR first "(${part} - 1) * ${size}")
      list(SUBLIST in_${folder} ${first} ${size} paths)
      list(TRANSFORM paths REPLACE ".+" "#include \"\\0\"\n")
      list(JOIN paths "" text)
      set(unit ${CMAKE_BINARY_DIR}/units/${folder}_${part}.cpp)
      file(CONFIGURE OUTPUT ${unit} CONTENT "${text}")
      list(APPEND units ${unit})
    endforeach()
  endforeach()
  set(${result} ${units} PARENT_SCOPE)
endfunction()

# varno_room(NAME [USES lower rooms...] [LINKS libraries...] [APART files...] [WITH folders...])
# Takes every .cpp below the calling folder, but leaves main.cpp to the program: tests have their own. Files named
# APART are compiled by themselves. Rooms that share a floor call each other, and so are one library: WITH names them.
function(varno_room name)
  cmake_parse_arguments(ROOM "" "" "USES;LINKS;APART;WITH" ${ARGN})
  list(TRANSFORM ROOM_WITH REPLACE ".+" "${CMAKE_SOURCE_DIR}/src/\\0/*.cpp")
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp ${ROOM_WITH})
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  list(TRANSFORM ROOM_APART PREPEND ${CMAKE_CURRENT_SOURCE_DIR}/)
  list(REMOVE_ITEM sources ${ROOM_APART})
  varno_units(units FILES ${sources} SIZE 10)
  add_library(varno_${name} STATIC ${units} ${ROOM_APART})
  target_link_libraries(varno_${name} PRIVATE varno_own PUBLIC ${ROOM_LINKS})
  foreach(used ${ROOM_USES})
    target_link_libraries(varno_${name} PUBLIC $<LINK_LIBRARY:WHOLE_ARCHIVE,varno_${used}>)
  endforeach()
endfunction()

# varno_program(NAME ROOMS rooms... [SOURCES files...] [LINKS libraries...])
function(varno_program name)
  cmake_parse_arguments(PROGRAM "" "" "ROOMS;SOURCES;LINKS" ${ARGN})
  add_executable(${name} ${PROGRAM_SOURCES})
  target_link_libraries(${name} PRIVATE varno_own ${PROGRAM_LINKS})
  foreach(room ${PROGRAM_ROOMS})
    target_link_libraries(${name} PRIVATE $<LINK_LIBRARY:WHOLE_ARCHIVE,varno_${room}>)
  endforeach()
endfunction()

# varno_tests(ROOM [FOLDER folder]): every .cpp of the folder, ROOM unless named, each case in a process of its own.
function(varno_tests room)
  cmake_parse_arguments(TESTS "" "FOLDER" "ROOMS;LINKS" ${ARGN})
  if(NOT TESTS_FOLDER)
    set(TESTS_FOLDER ${room})
  endif()
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${TESTS_FOLDER}/*.cpp)
  set_property(DIRECTORY APPEND PROPERTY VARNO_COMPILED ${sources})
  foreach(used ${TESTS_ROOMS})
    if(NOT TARGET varno_${used})
      return()
    endif()
  endforeach()
  if(NOT sources)
    return()
  endif()
  string(REPLACE "/" "_" name ${room})
  varno_program(${name}_tests ROOMS ${TESTS_ROOMS} SOURCES ${sources} LINKS test_support ${TESTS_LINKS})
  target_compile_options(${name}_tests PRIVATE -O0) # a case runs once: optimising it takes longer than it saves
  if(NOT room MATCHES "^(house|engine|core|protocol)$") # the floors that stand below the data
    add_dependencies(${name}_tests content)
  endif()
  gtest_discover_tests(${name}_tests DISCOVERY_MODE PRE_TEST TEST_PREFIX "${room}: "
      WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} PROPERTIES TIMEOUT 120)
endfunction()

# varno_no_test_forgotten(): stops at a .cpp below the calling folder that no varno_tests() has taken, nor FOLDERS.
function(varno_no_test_forgotten)
  cmake_parse_arguments(OTHER "" "" "FOLDERS" ${ARGN})
  file(GLOB_RECURSE forgotten CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
  get_property(compiled DIRECTORY PROPERTY VARNO_COMPILED)
  list(REMOVE_ITEM forgotten ${compiled})
  foreach(folder ${OTHER_FOLDERS})
    list(FILTER forgotten EXCLUDE REGEX "^${CMAKE_CURRENT_SOURCE_DIR}/${folder}/")
  endforeach()
  if(forgotten)
    list(JOIN forgotten "\n  " forgotten)
    message(FATAL_ERROR "Nothing compiles these tests, because their folder is named after no room:\n  ${forgotten}")
  endif()
endfunction()

# varno_journeys(PROGRAM FOLDER PREFIX): the program plays every script of the folder, each as a test.
function(varno_journeys program folder prefix)
  file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/*.play)
  foreach(script ${scripts})
    get_filename_component(name ${script} NAME_WE)
    add_test(NAME "${prefix}: ${name}" COMMAND ${program} --headless --script ${script})
    set_tests_properties("${prefix}: ${name}" PROPERTIES TIMEOUT 600 ENVIRONMENT_MODIFICATION
        "ASAN_OPTIONS=string_prepend:detect_stack_use_after_return=1:strict_init_order=1:;UBSAN_OPTIONS=string_prepend:print_stacktrace=1:")
  endforeach()
endfunction()
