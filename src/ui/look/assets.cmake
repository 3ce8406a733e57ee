# What the game's look takes from packages: the icons that icons.txt names, and the fonts with their licences.
set(icons ${CMAKE_BINARY_DIR}/icons)
set(iconSet ${CMAKE_SOURCE_DIR}/node_modules/@iconify-json/game-icons/icons.json)
set(iconTable ${CMAKE_CURRENT_LIST_DIR}/icons.txt)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${iconTable} ${CMAKE_CURRENT_LIST_DIR}/takeIcons.mjs)
if(NOT EXISTS ${iconSet})
    execute_process(COMMAND npm ci WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMAND_ERROR_IS_FATAL ANY)
endif()
execute_process(COMMAND node ${CMAKE_CURRENT_LIST_DIR}/takeIcons.mjs ${iconTable} ${iconSet} ${icons}
    COMMAND_ERROR_IS_FATAL ANY)
file(GLOB drawn ${icons}/*.svg ${CMAKE_CURRENT_LIST_DIR}/strokes/*.svg)

set(fonts /usr/share/fonts/truetype)
set(texts /usr/share/doc)
set(files ${iconTable} ${drawn})
foreach(file ${files})
    get_filename_component(name ${file} NAME)
    set_source_files_properties(${file} PROPERTIES QT_RESOURCE_ALIAS ${name})
endforeach()
qt_add_resources(ui icons PREFIX /icons FILES ${files})

set(files "")
foreach(font lato/Lato-Regular lato/Lato-Medium lato/Lato-Bold lato/Lato-Black
             vollkorn/Vollkorn-Bold vollkorn/Vollkorn-Black)
    get_filename_component(name ${font} NAME)
    set_source_files_properties(${fonts}/${font}.ttf PROPERTIES QT_RESOURCE_ALIAS ${name}.ttf)
    list(APPEND files ${fonts}/${font}.ttf)
endforeach()
foreach(family lato vollkorn)
    set_source_files_properties(${texts}/fonts-${family}/copyright PROPERTIES QT_RESOURCE_ALIAS ${family}-licence.txt)
    list(APPEND files ${texts}/fonts-${family}/copyright)
endforeach()
# Uncompressed, so that they are read from the program file as it is mapped, without a copy in memory.
qt_add_resources(ui fonts PREFIX /fonts FILES ${files} OPTIONS --no-compress)
