# Precompiles headers for a target. A precompiled header holds the paths of its checkout, so the compiler cache would
# never share files between checkouts: it is told to look at this sum of what the headers say instead.
set(prefix_headers ${CMAKE_SOURCE_DIR}/src/platform/base/Prefix.h ${CMAKE_SOURCE_DIR}/src/platform/base/Math.h)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${prefix_headers})

function(precompile_headers target)
  target_precompile_headers(${target} PRIVATE ${ARGN})
  set(sum "${ARGN} ${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_BUILD_TYPE} ${CMAKE_CXX_FLAGS} ${SANITIZE}")
  foreach(header ${prefix_headers})
    file(SHA256 ${header} header_sum)
    string(APPEND sum " ${header_sum}")
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${target}.dir/cmake_pch.hxx.gch.sum CONTENT "${sum}")
endfunction()
