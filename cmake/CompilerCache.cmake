# One ccache serves every checkout below the same folder.
find_program(CCACHE ccache)
if(NOT CCACHE)
  return()
endif()

cmake_path(GET CMAKE_SOURCE_DIR PARENT_PATH checkouts)
# The cache overlooks a changed comment, but GCC knows the files of a precompiled header by their bytes: with an old
# one from the cache it would read Math.h a second time and fail. So these files count byte by byte.
list(JOIN prefix_headers ":" exact_files)
set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env
    CCACHE_BASEDIR=${checkouts} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1 CCACHE_EXTRAFILES=${exact_files}
    CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
