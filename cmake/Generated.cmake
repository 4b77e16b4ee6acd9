# Code made from schemas at build time: libraries of their own, without sanitizers and without our warnings,
# because they are large and never edited. Include their headers in .cpp files only.

# varno_protobuf(TARGET FILES a.proto...): .cpp files include "a.pb.h", headers make do with "a.fwd.h".
function(varno_protobuf target)
  cmake_parse_arguments(PB "" "" "FILES" ${ARGN})
  find_package(Protobuf REQUIRED)
  set(out ${CMAKE_CURRENT_BINARY_DIR}/${target})
  file(MAKE_DIRECTORY ${out})
  set(sources)
  foreach(file ${PB_FILES})
    get_filename_component(name ${file} NAME_WE)
    get_filename_component(path ${CMAKE_CURRENT_SOURCE_DIR}/${file} ABSOLUTE)
    get_filename_component(folder ${path} DIRECTORY)
    add_custom_command(OUTPUT ${out}/${name}.pb.cc ${out}/${name}.pb.h
        COMMAND protobuf::protoc --cpp_out=${out} --dependency_out=${out}/${name}.d --proto_path=${folder} ${path}
        DEPENDS ${path} DEPFILE ${out}/${name}.d VERBATIM)
    list(APPEND sources ${out}/${name}.pb.cc)
    varno_forward_header(${path} ${out}/${name}.fwd.h)
  endforeach()
  add_library(${target} STATIC ${sources})
  target_include_directories(${target} SYSTEM PUBLIC ${out})
  target_link_libraries(${target} PUBLIC protobuf::libprotobuf)
endfunction()

# Declares every message, table and enumeration of a schema, nested messages by their generated names.
function(varno_forward_header schema header)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${schema})
  file(STRINGS ${schema} lines REGEX "^(package|namespace|message|table|enum|    message) ")
  set(text "#pragma once\n")
  foreach(line ${lines})
    string(REGEX MATCH "^( *)([a-z]+) ([A-Za-z0-9_.]+)( : ([a-z]+))?" _ "${line}")
    if(CMAKE_MATCH_2 STREQUAL package OR CMAKE_MATCH_2 STREQUAL namespace)
      string(REPLACE . :: package ${CMAKE_MATCH_3})
      string(APPEND text "namespace ${package} {\n")
    elseif(CMAKE_MATCH_2 STREQUAL table)
      string(APPEND text "struct ${CMAKE_MATCH_3};\n")
    elseif(CMAKE_MATCH_5) # the integer type of a FlatBuffers enumeration
      string(REPLACE byte "signed char" type ${CMAKE_MATCH_5})
      string(APPEND text "enum class ${CMAKE_MATCH_3} : ${type};\n")
    elseif(CMAKE_MATCH_2 STREQUAL enum)
      string(APPEND text "enum ${CMAKE_MATCH_3} : int;\n")
    elseif(CMAKE_MATCH_1 STREQUAL "")
      set(outer ${CMAKE_MATCH_3})
      string(APPEND text "class ${outer};\n")
    else()
      string(APPEND text "class ${outer}_${CMAKE_MATCH_3};\n")
    endif()
  endforeach()
  file(CONFIGURE OUTPUT ${header} CONTENT "${text}}\n" @ONLY)
endfunction()

# varno_flatbuffers(TARGET FILES a.fbs... [OPTIONS flatc options...]): .cpp files include "a_generated.h", headers make
# do with "a.fwd.h".
function(varno_flatbuffers target)
  cmake_parse_arguments(FB "" "" "FILES;OPTIONS" ${ARGN})
  set(out ${CMAKE_CURRENT_BINARY_DIR}/${target})
  file(MAKE_DIRECTORY ${out})
  set(schemas)
  foreach(file ${FB_FILES})
    list(APPEND schemas ${CMAKE_CURRENT_SOURCE_DIR}/${file})
  endforeach()
  # All of it is inline, so it would be compiled with sanitizers over and over.
  set(unchecked "#pragma clang attribute push(__attribute__((no_sanitize(\"address\", \"undefined\"))), apply_to = function)")
  set(headers)
  foreach(file ${FB_FILES})
    get_filename_component(name ${file} NAME_WE)
    add_custom_command(OUTPUT ${out}/${name}_generated.h
        COMMAND flatc --cpp ${FB_OPTIONS} -o ${out} ${CMAKE_CURRENT_SOURCE_DIR}/${file}
        COMMAND sed -i -e "0,/^namespace/s/^namespace/${unchecked}\\n&/" -e "s/^#endif.*GENERATED.*/#pragma clang attribute pop\\n&/"
            ${out}/${name}_generated.h
        DEPENDS ${schemas} VERBATIM)
    list(APPEND headers ${out}/${name}_generated.h)
    varno_forward_header(${CMAKE_CURRENT_SOURCE_DIR}/${file} ${out}/${name}.fwd.h)
  endforeach()
  add_custom_target(${target}_headers DEPENDS ${headers})
  add_library(${target} INTERFACE)
  add_dependencies(${target} ${target}_headers)
  target_include_directories(${target} SYSTEM INTERFACE ${out})
endfunction()
