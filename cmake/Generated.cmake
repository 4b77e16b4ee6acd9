# Code made from schemas at build time: libraries of their own, without sanitizers and without our warnings,
# because they are large and never edited. Include their headers in .cpp files only.

# varno_protobuf(TARGET FILES a.proto...): headers are included as "a.pb.h".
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
        COMMAND protobuf::protoc --cpp_out=${out} --proto_path=${folder} ${path}
        DEPENDS ${path} VERBATIM)
    list(APPEND sources ${out}/${name}.pb.cc)
  endforeach()
  add_library(${target} STATIC ${sources})
  target_include_directories(${target} SYSTEM PUBLIC ${out})
  target_link_libraries(${target} PUBLIC protobuf::libprotobuf)
endfunction()

# varno_flatbuffers(TARGET FILES a.fbs... [OPTIONS flatc options...]): headers are included as "a_generated.h".
function(varno_flatbuffers target)
  cmake_parse_arguments(FB "" "" "FILES;OPTIONS" ${ARGN})
  set(out ${CMAKE_CURRENT_BINARY_DIR}/${target})
  file(MAKE_DIRECTORY ${out})
  set(schemas)
  foreach(file ${FB_FILES})
    list(APPEND schemas ${CMAKE_CURRENT_SOURCE_DIR}/${file})
  endforeach()
  set(headers)
  foreach(file ${FB_FILES})
    get_filename_component(name ${file} NAME_WE)
    add_custom_command(OUTPUT ${out}/${name}_generated.h
        COMMAND flatc --cpp ${FB_OPTIONS} -o ${out} ${CMAKE_CURRENT_SOURCE_DIR}/${file}
        DEPENDS ${schemas} VERBATIM)
    list(APPEND headers ${out}/${name}_generated.h)
  endforeach()
  add_custom_target(${target}_headers DEPENDS ${headers})
  add_library(${target} INTERFACE)
  add_dependencies(${target} ${target}_headers)
  target_include_directories(${target} SYSTEM INTERFACE ${out})
endfunction()
