# What the game reads besides assets/: fonts and converted pictures, in build/assets for all presets.

# The game brings its fonts along: texts measure the same on every machine.
foreach(font truetype/play/Play truetype/noto/NotoSans truetype/noto/NotoSansThai truetype/noto/NotoSansHebrew
        truetype/noto/NotoSansArabic opentype/noto/NotoSansCJK)
  foreach(style Regular Bold)
    file(GLOB font_file /usr/share/fonts/${font}-${style}.tt[cf])
    if(NOT font_file)
      message(FATAL_ERROR "Font ${font}-${style} is missing: install fonts-play, fonts-noto-core and fonts-noto-cjk")
    endif()
    file(COPY ${font_file} DESTINATION ${PROJECT_SOURCE_DIR}/build/assets/fonts)
  endforeach()
endforeach()
foreach(package fonts-play fonts-noto-core fonts-noto-cjk)
  set(licence /usr/share/doc/${package}/copyright)
  if(EXISTS ${licence})
    configure_file(${licence} ${PROJECT_SOURCE_DIR}/build/assets/fonts/LICENSE-${package}.txt COPYONLY)
  else()
    message(WARNING "${licence} is missing: do not pass the fonts on without it")
  endif()
endforeach()

find_program(RSVG rsvg-convert)
find_package(Python3 COMPONENTS Interpreter)
if(NOT RSVG OR NOT Python3_FOUND)
  message(FATAL_ERROR "The pictures cannot be converted: install librsvg2-bin and python3")
endif()
file(GLOB_RECURSE drawings CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/assets/vector/*.svg)
set(pictures_done ${PROJECT_SOURCE_DIR}/build/assets/pictures.done)
add_custom_command(OUTPUT ${pictures_done} COMMENT "Converting pictures"
  COMMAND ${Python3_EXECUTABLE} -B ${PROJECT_SOURCE_DIR}/tools/pictures.py
  COMMAND ${CMAKE_COMMAND} -E touch ${pictures_done}
  DEPENDS ${drawings} ${PROJECT_SOURCE_DIR}/tools/pictures.py)
add_custom_target(pictures DEPENDS ${pictures_done})
